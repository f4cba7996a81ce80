#include "windows/bank/bank_model_item.h"

#include "app/analysis_mgr.h"
#include "data/tables/bank_config.h"
#include "services/bank_svr.h"
#include "services/car_model_svr.h"
#include "services/user_svr.h"
#include "shell/window_mgr.h"
#include "windows/reward/get_reward_window.h"

namespace Tamber {

namespace {

constexpr int UNLOCK_SCENE_ID = BankConfigAccessor::DAILY_MODEL_UNLOCK_SCENE_ID;
constexpr int LIMIT = BankConfigAccessor::DAILY_MODEL_ITEM_COST_DIAMOND_LIST.size();

// One more model would be worth nothing.
bool HasAllStars() {
  constexpr auto BANK = CarModelObtainMethodEnum::BANK_BUY;
  return CarModelSvr::INSTANCE->GetAllCarModelRestNumberGroupByCarModelGroupId(BANK).empty();
}

}  // namespace

void BankModelItem::RefreshView() {
  const int bought = BankSvr::INSTANCE->GetDailyModelBuyCount();
  const int cost = BankConfigAccessor::INSTANCE->GetDailyModelCostDiamondNum(bought);
  const bool hasAllStars = HasAllStars();
  const bool canHave = !IsLocked(UNLOCK_SCENE_ID) && bought < LIMIT && !hasAllStars;
  buyCostNumText->SetText(std::to_string(cost));
  hasAllStars ? descText->SetKeyWithParam("bank_model_item_all_stars")
              : ShowRest(*descText, LIMIT - bought, LIMIT, canHave);
  lockImg->SetActive(IsLocked(UNLOCK_SCENE_ID));
  SetCanBuy(canHave && UserSvr::INSTANCE->GetDiamond() >= cost);
}

// The price is the one of this moment: midnight may have passed since the row was drawn.
void BankModelItem::OnBuyBtnClick() {
  const int bought = BankSvr::INSTANCE->GetDailyModelBuyCount();
  const int cost = BankConfigAccessor::INSTANCE->GetDailyModelCostDiamondNum(bought);
  AnalysisMgr::SendUserBehaviorEvent("BankBuyCarModel", {{"num", bought}});
  if (ExplainLock(UNLOCK_SCENE_ID, "bank_model_item_unlock_tip")) return;
  if (HasAllStars()) return WindowMgr::instance->ShowNormalToast("bank_model_item_all_stars_tip", true, 2);
  if (bought >= LIMIT || UserSvr::INSTANCE->GetDiamond() < cost) return ShakeHead();
  GetCarModelAndShowWindow();
  UserSvr::INSTANCE->ReduceDiamond(cost);
  BankSvr::INSTANCE->AddBuyModelCount();
  CloseBank();
}

void BankModelItem::GetCarModelAndShowWindow() {
  const ItemConfig model = CarModelSvr::INSTANCE->RandomCarModelItemConfig();
  WindowMgr::instance->Show<GetRewardWindow>(1)->InitWithNoAdBtn({model}, true, true);
}

}  // namespace Tamber
