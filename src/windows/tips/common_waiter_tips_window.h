#pragma once

#include <functional>

#include "framework/localization_text.h"
#include "framework/wants_answer.h"
#include "framework/window_base.h"

namespace Tamber {

// A waiter proposes something, and the player says yes or no. The hints of the home screen wait meanwhile.
class CommonWaiterTipsWindow : public WindowBase, public WantsAnswer {
 public:
  Ref<LocalizationText> descTxt;
  COMPONENT(CommonWaiterTipsWindow, WindowBase, descTxt)
  METHODS(CommonWaiterTipsWindow, OnAcceptBtnClick, OnRefuseBtnClick)

  using Action = std::function<void()>;
  void Init(const std::string& descKey, Action accept, Action refuse);  // each may be empty

 protected:
  void Close() override;
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  void OnAcceptBtnClick() { Answer(acceptCb); }
  void OnRefuseBtnClick() { Answer(refuseCb); }
  void Answer(const Action& action);

  Action acceptCb, refuseCb;
  bool hasPausedHints = false;
};

}  // namespace Tamber
