#pragma once

#include <vector>

#include "engine/armature/armature.h"
#include "framework/names.h"

namespace Tamber {

// Car models on a carpet. A few stand there and jump for joy; a crowd hops past in a row without end.
class CarModelParade : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;
  COMPONENT(CarModelParade, Component)

  void Show(const std::vector<int>& carModelIds);

  void OnFrame() override;

 private:
  std::vector<Ref<Armature>> figures;  // only as many as find room; they change when they come round again
  std::vector<int> ids;
  std::size_t next = 0;  // who comes in next
  bool isMarching = false;
};

}  // namespace Tamber
