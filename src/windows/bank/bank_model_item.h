#pragma once

#include "windows/bank/bank_item.h"

namespace Tamber {

// The car model of the day; who it is, nobody knows before.
class BankModelItem : public BankItem {
 public:
  Ref<LocalizationText> descText;
  Ref<Label> buyCostNumText;
  COMPONENT(BankModelItem, BankItem, descText, buyCostNumText)

 private:
  void RefreshView() override;
  void OnBuyBtnClick() override;
  static void GetCarModelAndShowWindow();
};

}  // namespace Tamber
