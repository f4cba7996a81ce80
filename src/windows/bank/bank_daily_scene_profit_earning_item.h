#pragma once

#include "windows/bank/bank_item.h"

namespace Tamber {

// What all showrooms earn in some hours, at once. A few times a day, and dearer each time.
class BankDailySceneProfitEarningItem : public BankItem {
 public:
  Ref<LocalizationText> itemNumText, descText;
  Ref<Label> coins, buyCostNumText;
  COMPONENT(BankDailySceneProfitEarningItem, BankItem, itemNumText, descText, coins, buyCostNumText)

 private:
  void RefreshView() override;
  void OnBuyBtnClick() override;
};

}  // namespace Tamber
