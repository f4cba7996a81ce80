#pragma once

#include "engine/ui/canvas.h"
#include "framework/names.h"

namespace Tamber {

// A bomb, and no second life is left: all that remains is the way home.
class ExploreFail : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  std::vector<Ref<CanvasGroup>> parts;  // one appears after another
  Ref<Object> giveUpBtn;
  COMPONENT(ExploreFail, Component, parts, giveUpBtn)
  METHODS(ExploreFail, GiveUpBtnClick)

  void GiveUpBtnClick();

  void OnStart() override;
};

}  // namespace Tamber
