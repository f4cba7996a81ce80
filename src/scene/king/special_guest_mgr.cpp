#include "scene/king/special_guest_mgr.h"

#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "app/game_views.h"
#include "data/constants/ad_names.h"
#include "effects/effect_mgr.h"
#include "engine/types/make_instance.h"
#include "framework/localization_mgr.h"
#include "scene/king/big_stomach_king_in_scene_mgr.h"
#include "scene/store_scene_mgr.h"
#include "services/ad_control_svr.h"
#include "services/guest_svr.h"
#include "services/user_svr.h"
#include "shell/window_mgr.h"

template class engine::Instance<Tamber::SpecialGuestMgr>;

namespace Tamber {

using enum BigStomachKingGenResultEnum;
using Reason = BigStomachKingAppearReasonEnum;

namespace {

bool CanPayWithAd() {
  return !AdControlSvr::INSTANCE->CannotWatchRewardAd(RewardAdControlName::BIG_STOMACH_KING);
}

}  // namespace

void SpecialGuestMgr::Init() {
  accumulationMs = 0;
  allotEnable = true;
  // The game was closed while one stood at the door.
  UserSvr::INSTANCE->IncreaseDiamond(GuestSvr::INSTANCE->TakeKingPledge());
  // It was killed while one was being served.
  UserSvr::INSTANCE->Earn(GuestSvr::INSTANCE->TakeKingDebt(),
                          CoinIncreaseReasonEnum::FINISH_BIG_STOMACH_KING_ORDER);
  RefreshEventHolder::ON_MAIN_REFRESH_DATA.RemoveListeners(this);
  RefreshEventHolder::ON_MAIN_REFRESH_DATA.AddListener(this, &SpecialGuestMgr::OnMainRefresh);
  SpecialGuestEventHolder::BIG_STOMACH_KING_LEAVE.RemoveListeners(this);
  SpecialGuestEventHolder::BIG_STOMACH_KING_LEAVE.AddListener(this, &SpecialGuestMgr::OnBigStomachKingLeave);
}

// ---- By himself ----

void SpecialGuestMgr::OnMainRefresh(int ms) {
  if (!countDownEnable) return;
  if (!CheckHadBigStomachKing(-1)) accumulationMs += ms;
  CheckIsGenBigStomachKing();
}

void SpecialGuestMgr::CheckIsGenBigStomachKing() {
  const GuestSvr& guests = *GuestSvr::INSTANCE.Get();
  if (!allotEnable || !gameViews.isPlayerThere() || guests.GetCountDownKingTodayRemainNum() < 1) return;
  if (accumulationMs < guests.GetCountDownKingGenSpaceMs()) return;
  if (CheckHadBigStomachKing(-1) || gameViews.isBigStomachKingOffered()) return;
  if (gameViews.isWaiterTipsShowing() || !CanPayWithAd()) return;
  if (GenBigStomachKing(Reason::COUNT_DOWN)) accumulationMs = 0;
}

void SpecialGuestMgr::SetAccumulationMsReachForCheat() {
  accumulationMs = GuestSvr::INSTANCE->GetCountDownKingGenSpaceMs();
}

// ---- Called by the player ----

BigStomachKingGenResultEnum SpecialGuestMgr::GenBigStomachKingBecauseBuy(int diamonds) {
  if (!allotEnable) return FAIL_STORE_SCENE_PAUSE;
  if (CheckHadBigStomachKing(-1) || gameViews.isBigStomachKingOffered()) return FAIL_ALREADY_HAS;
  if (gameViews.isWaiterTipsShowing()) return FAIL_HAS_WAITER_TIPS;
  if (!CanPayWithAd()) return FAIL_NO_AD;
  if (!GenBigStomachKing(Reason::BUY)) return FAIL_CREATE_FAIL;
  GuestSvr::INSTANCE->SetKingPledge(diamonds);
  return SUCCESS;
}

// ---- While he is here ----

bool SpecialGuestMgr::GenBigStomachKing(Reason reason) {
  const StoreSceneInner* newest = StoreSceneMgr::instance->GetNewestInner();
  const StoreSceneFacade* facade = newest ? newest->GetFacade() : nullptr;
  if (!facade || !facade->bigStomachKingInSceneMgr) {
    LogError("HomeCtrl newestFacade:{0}", "null");
    return false;
  }
  curSceneId = newest->SceneId();
  curBigStomachKing = facade->bigStomachKingInSceneMgr->TryToGenOneBigStomachKing(reason);
  return curBigStomachKing != nullptr;
}

bool SpecialGuestMgr::CheckHadBigStomachKing(int sceneId) const {
  return (sceneId == -1 || sceneId == curSceneId) && curBigStomachKing;
}

void SpecialGuestMgr::OnBigStomachKingLeave() {
  accumulationMs = 0;
  LetShowroomGo();
}

void SpecialGuestMgr::OnBigStomachKingRefused() {
  GiveDiamondsBack();
  LetShowroomGo();
}

void SpecialGuestMgr::GiveDiamondsBack() {
  const int diamonds = GuestSvr::INSTANCE->TakeKingPledge();
  if (diamonds <= 0) return;
  UserSvr::INSTANCE->IncreaseDiamond(diamonds);
  EffectMgr::instance->PlayDiamondFlyFx(EffectEnum::LITTLE, {});
  if (!WindowMgr::instance) return;
  WindowMgr::instance->ShowNormalToast(
      LocalizationMgr::INSTANCE->Format("big_stomachking_refund", std::to_string(diamonds)), false, 2);
}

// Lets go of the showroom that was kept alive for him, however far the player is.
void SpecialGuestMgr::LetShowroomGo() {
  curBigStomachKing = nullptr;
  StoreSceneInner* showroom = StoreSceneMgr::instance->GetAimSceneInner(std::exchange(curSceneId, -1));
  if (showroom) showroom->StoreSceneRunStateRestore();
}

}  // namespace Tamber
