#pragma once

#include "engine/ui/canvas.h"
#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// A bomb, and no second life is left: all that remains is the way home.
class ExploreFail : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<CanvasGroup> title, bgLight, boss, textPart;  // one appears after another
  Ref<Label> reviveTimeText;                        // how many second lives are left
  Ref<Object> giveUpBtn;
  COMPONENT(ExploreFail, Component, title, bgLight, boss, textPart, reviveTimeText, giveUpBtn)
  METHODS(ExploreFail, GiveUpBtnClick)

  void GiveUpBtnClick();

  void OnStart() override;

 private:
  void Appear();
};

}  // namespace Tamber
