#pragma once

#include "data/tables/bank_config.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "kit/price_button.h"

namespace Tamber {

// A pack of coins: what the showrooms earn in some time.
class BuyCoinItem : public Component {
 public:
  Ref<Image> coinImg;
  Ref<Label> coins;
  Ref<LocalizationText> desc;
  Ref<PriceButton> needDiamond;
  COMPONENT(BuyCoinItem, Component, coinImg, coins, desc, needDiamond)
  METHODS(BuyCoinItem, DiamondBtnClick)

  void Init(const BankCoinConfig& config);
  void DiamondBtnClick();

 private:
  void ShowCoins();  // those that he would get now

  const BankCoinConfig* pack = nullptr;
};

}  // namespace Tamber
