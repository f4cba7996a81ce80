#pragma once

#include "windows/bank/bank_item.h"

namespace Tamber {

// Calls the rich guest into the newest showroom. The first calls of a day are free.
class BankBuyBigStomachKingItem : public BankItem {
 public:
  Ref<Label> buyCostNumTxt;
  Ref<Object> freeObj, diamondObj;  // what he costs
  COMPONENT(BankBuyBigStomachKingItem, BankItem, buyCostNumTxt, freeObj, diamondObj)

 private:
  void RefreshView() override;
  void OnBuyBtnClick() override;
};

}  // namespace Tamber
