#include "windows/shopping_mall/shopping_mall.h"

#include "app/analysis_mgr.h"
#include "engine/objects/template.h"

namespace Tamber {

void ShoppingMall::Init() {
  AnalysisMgr::SendUserBehaviorEvent("ShowShoppingMallPage");
  for (const BankCoinConfig& pack : BankConfigAccessor::INSTANCE->GetAllBankCoinConfig()) {
    Object* made = InstantiateLike(&buyCoinItem->GetObject(), buyCoinItemList);
    made->SetActive(true);
    made->Get<BuyCoinItem>()->Init(pack);
  }
}

}  // namespace Tamber
