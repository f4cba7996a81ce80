#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

// Five places in a row, and stars on some of them:
//   <Use template="Prefab/Window/Common/Stars" name="stars"/>
//   stars->Show(3.5f);
class StarRow : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  std::vector<Ref<Image>> lit;  // above their empty places
  COMPONENT(StarRow, Component, lit)

  void Show(float stars);
  // One more comes down from above. Null when all places are taken.
  Image* Land();

 private:
  std::size_t number = 0;
};

}  // namespace Tamber
