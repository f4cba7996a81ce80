#pragma once

#include "framework/window_base.h"

namespace Tamber {

// Where diamonds become worth something. Each row of the template is an offer that looks after itself.
class BankWindow : public WindowBase, public IHasCloseBtn {
 public:
  COMPONENT(BankWindow, WindowBase)
  METHODS(BankWindow, OnCloseBtnClick)

  void OnStart() override;
  void OnCloseBtnClick() override;
  void Remove() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
};

}  // namespace Tamber
