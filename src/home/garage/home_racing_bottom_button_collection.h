#pragma once

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// The three buttons at the foot of the garage: races, parts, trophies.
class HomeRacingBottomButtonCollection : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<HomeRacingBottomButtonCollection> instance;
  COMPONENT(HomeRacingBottomButtonCollection, Component)

  void Init();
  // Whether something in the garage waits for the player.
  bool GetIsAnyRedStateExist() const;

  void OnCreate() override { instance = this; }

 private:
  void Refresh();
};

}  // namespace Tamber
