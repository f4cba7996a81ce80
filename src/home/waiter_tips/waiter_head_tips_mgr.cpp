#include "home/waiter_tips/waiter_head_tips_mgr.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "engine/platform/log.h"
#include "home/home_camera_mgr.h"
#include "home/waiter_tips/waiter_tips.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/home_screen.h"
#include "scene/order/order_mgr.h"
#include "scene/store_scene_facade.h"
#include "scene/store_scene_mgr.h"
#include "services/buff_svr.h"
#include "services/global_buff_svr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"

namespace Tamber::inline Scene::inline Home {

using enum WaiterHeadTipsEnum;

constexpr int TARGET_CD_TIME_MS = 60000;
constexpr int EXPERIENCED_LEVEL = 20;  // from which nobody needs hints

bool WaiterHeadTipsMgr::SafeGetIns(const std::function<void(WaiterHeadTipsMgr&)>& fun,
                                   const std::string& fromPos) {
  if (!instance) {
    LogError("WaiterHeadTipsMgr is null!!! fromPos:{0}", fromPos);
    AnalysisMgr::SendGameErrorEvent("WaiterHeadTipsMgrNull", {{"fromPos", fromPos}});
    return false;
  }
  if (fun) fun(*instance);
  return true;
}

void WaiterHeadTipsMgr::Init() {
  WaiterTips::setHintsEnable = [](bool canShow) {
    SafeGetIns([=](WaiterHeadTipsMgr& mgr) { mgr.SetCanShow(canShow); }, "");
  };
  WaiterTips::ON_HIDE_TIPS.AddListener(this, [this] { curHeadTipsType = NONE; });
  if (UserSvr::INSTANCE->GetLevel() >= EXPERIENCED_LEVEL) return;
  RefreshEventHolder::ON_MAIN_REFRESH_DATA.AddListener(this, &WaiterHeadTipsMgr::Refresh);
  ListenForTheEnd();
}

// A hint goes away when the player does what it says.
void WaiterHeadTipsMgr::ListenForTheEnd() {
  const auto ends = [this](WaiterHeadTipsEnum type, Way way) {
    return [=, this](auto&&...) { EndHint(type, way); };
  };
  WaiterEvent::WAITER_SPEED_UPGRADE_EVENT.AddListener(this, ends(WAITER_LEVEL_UP, BUY));
  WaiterEvent::WAITER_NUM_UPGRADE_EVENT.AddListener(this, ends(WAITER_LEVEL_UP, BUY));
  ChefEventHolder::CHEF_SPEED_UPGRADE_EVENT.AddListener(this, ends(CHEF_LEVEL_UP, BUY));
  ChefEventHolder::CHEF_NUM_UPGRADE_EVENT.AddListener(this, ends(CHEF_LEVEL_UP, BUY));
  ChefEventHolder::CHEF_START_CLICK_TO_SPEED_UP_EVENT.AddListener(this, ends(CHEF_LEVEL_UP, HELP));
  GuestEventHolder::ON_GUEST_UPGRADE.AddListener(this, ends(GUEST_LINE_UP_LEVEL_UP, BUY));
  GuestLineUpEventHolder::ON_LINE_UP_GET_CLICK.AddListener(this, ends(GUEST_LINE_UP_LEVEL_UP, HELP));
  GuestEventHolder::ON_GUEST_STATE_CHANGE.AddListener(this, [this](Guest* who, GuestStateEnum state) {
    const bool isServed = state == GuestStateEnum::WAIT_COOK_DISH || state == GuestStateEnum::LEAVE;
    if (who == tutorialGuest.Get() && isServed) EndHint(WAITER_LEVEL_UP, HELP);
  });
}

void WaiterHeadTipsMgr::EndHint(WaiterHeadTipsEnum type, Way way) {
  if (curHeadTipsType != type || curIndex != way) return;
  curHeadTipsType = NONE;
  WaiterTips::instance->HideTips();
}

void WaiterHeadTipsMgr::Refresh(int ms) {
  if (curCdTimeAccumulationMs >= TARGET_CD_TIME_MS) {
    TryShowTips();
  } else {
    curCdTimeAccumulationMs += ms;
  }
}

bool WaiterHeadTipsMgr::CanShow() const {
  const StoreSceneInner* shown = StoreSceneMgr::instance->GetCurInner();
  return canShowNumVal > 0 && HomeCameraMgr::instance->GetCurSceneType() == SceneTypeEnum::STORE_SCENE &&
         shown && shown->IsUnlock() && !HomeScreen::Current().IsBigStomachKingOffered();
}

void WaiterHeadTipsMgr::TryShowTips() {
  const GuestMgr* guests = CanShow() ? StoreSceneMgr::GetCurInnerGuestMgr() : nullptr;
  if (!guests) return;
  if (guests->CheckShowWaiterUpgradeTips()) {
    Show(waiter);
  } else if (guests->CheckShowChefUpgradeTips()) {
    Show(chef);
  } else if (guests->CheckShowGuestUpgradeTips()) {
    Show(guest);
  }
}

// The two pieces of advice take turns, but nobody is told to buy what he can't pay.
void WaiterHeadTipsMgr::Show(Advice& advice) {
  const auto& upgrade = BottomUpgradeBtnDataHolder::Of(advice.staff);
  advice.index = advice.index == BUY ? HELP : BUY;
  if (upgrade.ReachMaxLevel() || UserSvr::INSTANCE->GetCoin() < upgrade.GetCurCostCoin()) advice.index = HELP;
  if (&advice == &waiter && advice.index == HELP) {
    tutorialGuest =
        StoreSceneMgr::instance->GetNewestInner()->GetFacade()->orderMgr->GetLastWaitForPlaceOrderGuest();
    if (!tutorialGuest) return;
  }
  curCdTimeAccumulationMs = 0;
  if (&advice == &chef && BuffSvr::INSTANCE->CheckChefSpeedUpBuff(-1)) return;
  if (UserSvr::INSTANCE->GetLevel() >= EXPERIENCED_LEVEL) return;
  curHeadTipsType = advice.type;
  curIndex = advice.index;
  WaiterTips::instance->ShowTips(advice.keys[advice.index], advice.offsets[advice.index], true, advice.type);
}

void WaiterHeadTipsMgr::OnGuestAngryLeave() {
  constexpr int MAX_OFFERS = 3, FIRST_LEAVES = 1, LATER_LEAVES = 14;
  if (!StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::SECRETARY)) return;
  ++guestAngryLeaveNum;
  if (showSecretaryAdTipsNum >= MAX_OFFERS) return;
  if (GlobalBuffSvr::INSTANCE->CheckBuffEnable(GlobalBuffTypeEnum::SECRETARY)) return;
  if (guestAngryLeaveNum <= (showSecretaryAdTipsNum == 0 ? FIRST_LEAVES : LATER_LEAVES) || !CanShow()) return;
  curHeadTipsType = SECRETARY_AD;
  WaiterTips::instance->ShowTipsAd("waiter_tips_secretary_ad", SECRETARY_AD, 2, true);
  ++showSecretaryAdTipsNum;
  guestAngryLeaveNum = 0;
}

}  // namespace Tamber::inline Scene::inline Home
