#include "home/opening_steps.h"

#include "app/analysis_mgr.h"
#include "app/game_views.h"
#include "data/constants/application_module_config.h"
#include "engine/platform/network.h"
#include "framework/platform.h"
#include "framework/plugins/analysis_event_token_config.h"
#include "home/waiter_tips/waiter_head_tips_mgr.h"
#include "scene/trouble/harass_guest_mgr.h"
#include "scene/trouble/rights_protection_mgr.h"
#include "services/activity_sign_in_svr.h"
#include "services/car_svr.h"
#include "services/return_reward_svr.h"
#include "services/sign_in_svr.h"
#include "services/time_filter_svr.h"
#include "shell/main_manager.h"
#include "shell/share_mgr.h"
#include "shell/storage_watch.h"
#include "shell/window_mgr.h"

namespace Tamber::OpeningSteps {

using Token = AnalysisEventTokenConfig;

namespace {

// Goes on with the queue when the window is closed, or at once when there was nothing to show.
void GoOnAfter(WindowBase* window, const char* event, Complete complete, AnalysisMgr::Data report = {}) {
  report["type"] = window ? "show" : "skip";
  AfterClose(window, [event, report, complete = std::move(complete)] {
    AnalysisMgr::SendGameLoadEvent(event, report);
    complete();
  });
}

WindowBase* OpenSignInWhenDue() {
  if (!SignInSvr::INSTANCE->HasRewardForToday()) return nullptr;
  AnalysisMgr::SendGameEvent("ShowSignInWindow");
  return Open("SevenSignInRewardWindow");
}

WindowBase* OpenRocketLaunchRewardWhenDue() {
  const int stage = CarSvr::INSTANCE->GetLaunchRocketReturnStage();
  return stage > 0 ? Open<int>("RocketLaunchRewardWindow", stage) : nullptr;
}

// Goes on when nothing flies any more and no other window is open.
Complete OnceSeen(Complete complete) {
  const auto whenFree = WindowMgr::instance->CreateWaitUntilCanShowAction(true, 0);
  return [=] { whenFree(complete); };
}

}  // namespace

void InitShare(Complete complete) {
  ShareMgr::Init([complete = std::move(complete)] {
    AnalysisMgr::SendGameLoadEvent("ShareSdkInitFinish");
    ShareMgr::InitShareConfig(MainManager::instance->serverShareConfig);
    AnalysisMgr::SendGameLoadEvent("ShareInfoInitFinish");
    complete();
  });
}

void TellWhatWasLost(Complete complete) { StorageWatch::instance->TellOfLoss(std::move(complete)); }

void TellOpeningStory(Complete complete) {
  Open<std::function<void()>>("OpenSceneAnimation", [complete = std::move(complete)] {
    AnalysisMgr::SendGameLoadEvent("OpenSceneActionFinish");
    complete();
  });
}

void LearnToSell(Complete complete) {
  gameViews.showBeginnerTutorial([complete = std::move(complete)] {
    AnalysisMgr::LogEventToken(Token::GL_NU_TUTORIAL_BEGINNER_ACTION_FINISH);
    AnalysisMgr::SendGameLoadEvent("TutorialBeginnerActionFinish");
    complete();
  });
}

// What was earned is seen to arrive before the next window opens.
void OfferOfflineEarning(Complete complete) {
  WindowBase* window = gameViews.offerOfflineEarning();
  GoOnAfter(window, "OfflineEarnWinActionFinish",
            window ? OnceSeen(std::move(complete)) : std::move(complete));
}

void OfferActivitySignIn(Complete complete) {
  GoOnAfter(ActivitySignInSvr::INSTANCE->HasRewardForToday() ? Open("ActivitySignInWindow") : nullptr,
            "ActivitySignInWinActionFinish", std::move(complete));
}

// The calendar leaves before a car model or the contents of a bag have been seen.
void OfferSignIn(Complete complete) {
  WindowBase* window = OpenSignInWhenDue();
  GoOnAfter(window, "SignInWinActionFinish", window ? OnceSeen(std::move(complete)) : std::move(complete));
}

void WelcomeBack(Complete complete) {
  const ReturnRewardSvr& svr = *ReturnRewardSvr::INSTANCE;
  GoOnAfter(svr.HasReturnReward() ? Open("ReturnRewardWindow") : nullptr, "ReturnRewardWinActionFinish",
            std::move(complete), {{"returnNum", svr.GetReturnNum()}});
}

void OfferRocketLaunchReward(Complete complete) {
  GoOnAfter(OpenRocketLaunchRewardWhenDue(), "RocketLaunchRewardWinActionFinish", std::move(complete));
}

// Only some devices have settings to go to; developers see the window everywhere.
void CheckNetwork(Complete complete) {
  const auto goOn = [complete = std::move(complete)](const char* type) {
    AnalysisMgr::SendGameLoadEvent("NetworkSettingWinActionFinish", {{"type", type}});
    complete();
  };
  if (IsNetworkReachable()) return goOn("networkReachable");
  WindowMgr::instance->ShowTipsToast("tips_net_error", true);
  const bool hasSettings =
      Platform::IsIOS() || ApplicationModuleConfig::CUR_ENVIRONMENT == EnvironmentEnum::DEV;
  if (!hasSettings) return goOn("networkNotReachableAndSkip");
  AfterClose(Open("NetworkSettingWindow"), [goOn] { goOn("networkNotReachable"); });
}

void LetTipsAndGuestsCome(Complete complete) {
  WaiterHeadTipsMgr::SafeGetIns([](WaiterHeadTipsMgr& mgr) { mgr.Init(); }, "HomeCtrl.InitWaiterHeadTips");
  RightsProtectionMgr::instance->Init();
  HarassGuestMgr::instance->Init();
  AnalysisMgr::SendGameLoadEvent("WaiterTipActionFinish");
  complete();
}

void LetUserOperate(Complete complete) {
  LogMilestone(Token::GL_NU_USER_CAN_OPERATION, Token::GL_OU_USER_CAN_OPERATION);
  AnalysisMgr::SendGameLoadEvent("UserCanOperation");
  complete();
}

std::vector<ActionQueue::Action> ForNewDay() {
  constexpr float CHECK_SECONDS = 0.5f;
  const auto offer = [](WindowBase* (*openWhenDue)()) {
    return [=](Complete complete) { AfterClose(openWhenDue(), std::move(complete)); };
  };
  const auto openFestival = [] {
    return ActivitySignInSvr::INSTANCE->CheckActivitySignInOpen() ? Open("ActivitySignInWindow") : nullptr;
  };
  const auto onceFree = WindowMgr::instance->CreateWaitUntilCanShowAction(false, CHECK_SECONDS);
  const auto afterFever = WindowMgr::instance->CreateWaitUntilCanShowAction(true, CHECK_SECONDS);
  std::vector<ActionQueue::Action> steps = {onceFree, offer(openFestival)};
  // The calendar may stay open past another midnight, at which a rocket comes back.
  for (const auto open : {OpenRocketLaunchRewardWhenDue, OpenSignInWhenDue, OpenRocketLaunchRewardWhenDue}) {
    steps.insert(steps.end(), {afterFever, offer(open)});
  }
  return steps;
}

void LogMilestone(const char* newUserToken, const char* oldUserToken) {
  AnalysisMgr::LogEventToken(TimeFilterSvr::INSTANCE->IsFirstTimePlay() ? newUserToken : oldUserToken);
}

}  // namespace Tamber::OpeningSteps
