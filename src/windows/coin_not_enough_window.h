#pragma once

#include "engine/ui/label.h"
#include "framework/big_number.h"
#include "framework/window_base.h"

namespace Tamber {

// The player can't pay a price. A sponsor helps out if not too much is missing; if it is, there are other
// ways to money.
class CoinNotEnoughWindow : public WindowBase, public Takes<BigNumber> {
 public:
  Ref<Object> canGetLayout, canNotGetLayout;
  Ref<Label> coinText;
  Ref<Object> goToBankBtn, goToDoubleEarningBtn;
  Ref<Object> flyCoinStartTrans;
  COMPONENT(CoinNotEnoughWindow, WindowBase, canGetLayout, canNotGetLayout, coinText, goToBankBtn,
            goToDoubleEarningBtn, flyCoinStartTrans)
  METHODS(CoinNotEnoughWindow, ReceiveCoin, OnClickGoToBankBtn, OnClickGoToDoubleEarningBtn)

  void Init(BigNumber totalNeedCoin) override;

 private:
  void Refresh();      // the offer follows what the showrooms earn now
  void ReceiveCoin();  // the sponsor's advertisement was watched
  void OnClickGoToBankBtn();
  void OnClickGoToDoubleEarningBtn();

  BigNumber price;
};

}  // namespace Tamber
