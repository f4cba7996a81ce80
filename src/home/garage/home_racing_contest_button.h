#pragma once

#include "engine/objects/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/names.h"
#include "kit/count_down_text.h"

namespace Tamber {

// Leads to the next race. Says how many may be started, and when the next one comes back.
class HomeRacingContestButton : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<HomeRacingContestButton> instance;
  Ref<Image> bgImg;
  Ref<Label> contestNumText;
  Ref<CountDownText> remainTimeText;  // until there is one more
  Ref<Object> redDotObj;
  COMPONENT(HomeRacingContestButton, Component, bgImg, contestNumText, remainTimeText, redDotObj)
  METHODS(HomeRacingContestButton, OnClick)

  void Init();
  void OnClick();
  bool GetRedDotState() const { return redDotState; }
  // Where the button is, for those who point at it, and the room that it takes with the time above it.
  Vec2 GetUICameraWorldPos() const;
  Vec2 GetBtnSize() const;

  void OnCreate() override { instance = this; }

 private:
  void Refresh();

  bool redDotState = false;
};

}  // namespace Tamber
