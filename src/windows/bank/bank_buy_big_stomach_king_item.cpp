#include "windows/bank/bank_buy_big_stomach_king_item.h"

#include "app/analysis_mgr.h"
#include "data/constants/special_guest_module_config.h"
#include "scene/king/special_guest_mgr.h"
#include "services/guest_svr.h"
#include "services/user_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

constexpr int UNLOCK_SCENE_ID = BigStomachKingModuleConfig::BUY_KING_UNLOCK_SCENE_ID;

bool CanPay() { return UserSvr::INSTANCE->GetDiamond() >= GuestSvr::INSTANCE->GetBuyCostDiamond(); }
bool IsTiredToday() { return GuestSvr::INSTANCE->GetBuyKingTodayRemainNum() <= 0; }

}  // namespace

void BankBuyBigStomachKingItem::RefreshView() {
  const int cost = GuestSvr::INSTANCE->GetBuyCostDiamond();
  freeObj->SetActive(cost <= 0);
  diamondObj->SetActive(cost > 0);
  buyCostNumTxt->SetText(std::to_string(cost));
  lockImg->SetActive(IsLocked(UNLOCK_SCENE_ID));
  SetCanBuy(CanPay() && !IsTiredToday() && !IsLocked(UNLOCK_SCENE_ID));
}

void BankBuyBigStomachKingItem::OnBuyBtnClick() {
  AnalysisMgr::SendUserBehaviorEvent("BankCallBigStomachKing");
  if (ExplainLock(UNLOCK_SCENE_ID, "bank_big_stomach_king_item_unlock_tip")) return;
  WindowMgr& windows = *WindowMgr::instance;
  if (!CanPay()) return windows.ShowDiamondNotEnoughToast();
  if (IsTiredToday()) return windows.ShowNormalToast("bank_big_stomach_king_item_not_rest_num_tip", true);
  const int cost = GuestSvr::INSTANCE->GetBuyCostDiamond();
  const auto result = SpecialGuestMgr::INSTANCE->GenBigStomachKingBecauseBuy(cost);
  windows.ShowNormalToast(BigStomachKingGenResultEnumUtil::GetShowStr(result));
  if (result != BigStomachKingGenResultEnum::SUCCESS) return;
  if (cost > 0) UserSvr::INSTANCE->ReduceDiamond(cost);
  CloseBank();
}

}  // namespace Tamber
