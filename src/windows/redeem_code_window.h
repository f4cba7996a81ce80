#pragma once

#include "engine/ui/button.h"
#include "engine/ui/text_input.h"
#include "framework/window_base.h"

namespace Tamber {

// Turns the codes that we give away into presents. It stays open, as there may be several.
class RedeemCodeWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<TextInput> redeemCodeInputField;
  Ref<Button> exchangeBtn;
  COMPONENT(RedeemCodeWindow, WindowBase, redeemCodeInputField, exchangeBtn)
  METHODS(RedeemCodeWindow, OnExchangeRedeemCodeBtnClick, OnCloseBtnClick)

  void OnStart() override { redeemCodeInputField->Focus(); }
  void OnCloseBtnClick() override { Close(); }

 private:
  void OnExchangeRedeemCodeBtnClick();
};

}  // namespace Tamber
