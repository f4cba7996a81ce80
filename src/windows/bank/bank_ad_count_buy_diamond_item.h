#pragma once

#include "windows/bank/bank_item.h"

namespace Tamber {

// Diamonds for advertisements that were watched anywhere in the game.
class BankAdCountBuyDiamondItem : public BankItem {
 public:
  Ref<LocalizationText> itemNumText, desc;
  Ref<Object> redDotImg;
  COMPONENT(BankAdCountBuyDiamondItem, BankItem, itemNumText, desc, redDotImg)

 private:
  void RefreshView() override;
  void OnBuyBtnClick() override;
};

}  // namespace Tamber
