#pragma once

#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

// Leads to the trophies. Its dot tells of one that can be raised, until the player has looked.
class HomeRacingTrophyButton : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<HomeRacingTrophyButton> instance;
  Ref<Object> redDot;
  COMPONENT(HomeRacingTrophyButton, Component, redDot)
  METHODS(HomeRacingTrophyButton, OnClick)

  void Init();
  void OnClick();
  bool GetRedDotState() const { return redDotState; }

  void OnCreate() override { instance = this; }

 private:
  void Refresh();
  void SetRedDotState(bool state);

  bool redDotState = false;
};

}  // namespace Tamber
