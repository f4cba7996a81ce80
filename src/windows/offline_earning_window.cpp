#include "windows/offline_earning_window.h"

#include <cmath>

#include "app/analysis_mgr.h"
#include "app/game_views.h"
#include "app/refresh_mgr.h"
#include "data/constants/ad_names.h"
#include "data/constants/offline_earning_module_config.h"
#include "effects/effect_mgr.h"
#include "engine/platform/log.h"
#include "framework/date_util.h"
#include "services/offline_earning_compute_svr.h"
#include "services/offline_earning_svr.h"
#include "services/user_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using Config = OfflineEarningModuleConfig;

namespace {

// With a race and what he wins there, with the film of a launch, a lesson or an advertisement.
bool IsPlayerBusy() {
  const auto isOpen = [](const Ref<WindowBase>& window) { return window && !window->IsClosing(); };
  return std::ranges::any_of(WindowMgr::instance->GetShowingWindowList(), isOpen) ||
         EffectMgr::instance->HaveEffectCount() || gameViews.isInHardTutorial() ||
         RefreshMgr::instance->IsGamePause();
}

}  // namespace

void OfflineEarningWindow::OnCreate() {
  instance = this;
  WindowBase::OnCreate();
  AdMgr::ShowBannerAd(BannerAdControlName::OFFLINE_EARNING);
}

// The next one may be open already.
void OfflineEarningWindow::OnDestroy() {
  if (instance == this) AdMgr::HideBannerAd(BannerAdControlName::OFFLINE_EARNING);
}

void OfflineEarningWindow::Init(AbstractOfflineEarningComputeSvr* computeSvrParam) {
  LogInfo("OfflineEarningWindow:{0}", computeSvrParam->GetOfflineEarning().GetShowString());
  computeSvr = computeSvrParam;
  diamondBtnText->SetNonLocalizationParam({std::to_string(Config::DIAMOND_REWARD_MULTIPLE)});
  rewardAdButton->SetMultiple(Config::AD_REWARD_MULTIPLE);
  Refresh();
  const bool isLacking = UserSvr::INSTANCE->GetDiamond() < costDiamondNum;
  AnalysisMgr::SendUserBehaviorEvent(
      "ShowOfflineEarnWindow",
      {{"offlineHour", realEffectHour}, {"lackDiamond", isLacking ? "lack" : "enough"}});
}

void OfflineEarningWindow::Refresh() {
  const std::int64_t paidTime = computeSvr->GetEffectOfflineTimeMs();  // of several absences, maybe
  const std::int64_t maxEffectTime =
      Config::GetOfflineMaxEffectMs(OfflineEarningSvr::INSTANCE->GetOfflineMaxEffectTimeLevel());
  constexpr double HOUR_MS = 3600000;
  realEffectHour = static_cast<int>(std::ceil(static_cast<double>(paidTime) / HOUR_MS));
  costDiamondNum = realEffectHour * Config::DIAMOND_COST_PER_EFFECT_HOUR;

  offlineGetCoinText->SetText("+" + computeSvr->GetOfflineEarning().GetShowString(5));
  totalOfflineTimeDescTxt->SetText(DateUtil::ConvertMilliSecondToHourMinute(paidTime));
  effectOfflineTimeDescTxt->SetNonLocalizationParam(
      {DateUtil::ConvertMilliSecondToHourMinute(maxEffectTime)});
  drawer->fillAmount = std::min(1.0f, static_cast<float>(paidTime) / static_cast<float>(maxEffectTime));
  effectOfflineTimeDescTxt->GetObject().SetActive(paidTime < maxEffectTime);
  const bool isMissingSome = computeSvr->GetTotalOfflineTimeMs() > paidTime;
  reachMaxEffectTipTxt->SetActive(isMissingSome);
  awayText->SetActive(!isMissingSome);
  diamondBtn->SetPrice(ItemTypeEnum::DIAMOND, costDiamondNum);
}

void OfflineEarningWindow::TakeOnce() {
  if (IsClosing()) return;
  AnalysisMgr::SendUserBehaviorEvent("ClickOfflineEarnWinCloseBtn", {{"offlineHour", realEffectHour}});
  Take(1);
}

void OfflineEarningWindow::TakeTwice() {
  if (!diamondBtn->CanPay()) return WindowMgr::instance->ShowDiamondNotEnoughToast();
  if (IsClosing()) return;
  AnalysisMgr::SendUserBehaviorEvent("ClickOfflineEarnWinDiamondBtn", {{"offlineHour", realEffectHour}});
  if (UserSvr::INSTANCE->ReduceDiamond(costDiamondNum)) Take(Config::DIAMOND_REWARD_MULTIPLE);
}

void OfflineEarningWindow::TakeThreeTimes() { Take(Config::AD_REWARD_MULTIPLE); }

void OfflineEarningWindow::Take(int multiple) {
  OfflineEarningSvr::INSTANCE->AcceptMultipleOfflineEarning(computeSvr, computeSvr->GetOfflineEarning(),
                                                            multiple);
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, AudioMgr::DEFAULT_VOLUME);
  Close();
}

// The game is touched again as soon as the body is gone. The dark lifts slowly, and the window goes when the
// coins have landed.
void OfflineEarningWindow::Close() {
  if (!BeginClose()) return;
  TransOut([this] { windowCanvas->touchable = false; });
  const auto land = [self = Ref(this)] {
    if (self) self->Remove();
  };
  EffectMgr::instance->PlaySomeCoinFlyFx(0, land, moneyIcon->Position());
}

WindowBase* OfflineEarningWindow::Offer() {
  if (!EffectMgr::instance) return nullptr;  // the home screen offers it when it opens
  if (CheckWindowExist()) {
    LogError("OfflineEarningWindow already exist!");
    instance->Refresh();
    return instance;
  }
  if (IsPlayerBusy()) {
    WindowMgr::instance->CreateWaitUntilCanShowAction(false, 0.5f)([] { Offer(); });
    return nullptr;
  }
  AbstractOfflineEarningComputeSvr* untaken = OfflineEarningComputeSvrForLogin::INSTANCE;
  if (untaken->GetOfflineEarning() <= BigNumber::ZERO) return nullptr;
  auto* window = WindowMgr::instance->Show<OfflineEarningWindow>(1);
  window->Init(untaken);
  return window;
}

}  // namespace Tamber
