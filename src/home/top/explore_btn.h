#pragma once

#include "home/left_menu/left_menu_button.h"
#include "kit/count_down_text.h"

namespace Tamber {

// The way to the card game, with the time until it can be played again.
class ExploreBtn : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<ExploreBtn> instance;
  Ref<LeftMenuButton> exploreBtn;
  Ref<CountDownText> exploreTime;
  COMPONENT(ExploreBtn, Component, exploreBtn, exploreTime)
  METHODS(ExploreBtn, ExploreBtnClick)

  void Init();
  void ExploreBtnClick();

  void OnCreate() override { instance = this; }

 private:
  void Refresh();
};

}  // namespace Tamber
