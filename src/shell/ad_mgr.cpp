/*
 * Leads requests for advertisements past the check for mock mode to the backend, and turns the
 * results into pauses, rewards, counts and reports. A rewarded video leaves its caller's three
 * actions in one shared pool, which ShowRewardAd fills and RunRewardAction empties, so that one
 * request is pending at a time. Banners and full-screen pictures both go through ShowPlainAd,
 * which takes their differences from a PlainKind and answers the caller directly.
 */
#include "shell/ad_mgr.h"

#include <map>

#include "app/analysis_mgr.h"
#include "app/game_views.h"
#include "app/refresh_mgr.h"
#include "data/constants/application_module_config.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "framework/json_util.h"
#include "framework/plugins/max_ad_mgr.h"
#include "framework/plugins/quillon_sdk_native_bridge.h"
#include "services/ad_control_svr.h"
#include "services/ad_platform_svr.h"
#include "services/ad_svr.h"
#include "services/main_svr.h"
#include "services/mall_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

// These results settle a request. In a run of SHOW, PLAY_SUCCESS, CLOSE only the second reaches
// the pool; the other two leave it as it is.
constexpr AdResultEnum CARE_AD_RESULT_ENUM_LIST[] = {AdResultEnum::PLAY_SUCCESS, AdResultEnum::SKIP,
                                                     AdResultEnum::PLAY_FAILED};

// What the latest caller wants to be done for each of these results. It is emptied once one of them has come.
struct RewardActions : std::map<AdResultEnum, AdMgr::Action> {};
constexpr Instance<RewardActions> REWARD_SHOW_RESULT_ACTION_POOL;

void RunRewardAction(AdResultEnum result) {
  if (std::ranges::find(CARE_AD_RESULT_ENUM_LIST, result) == std::end(CARE_AD_RESULT_ENUM_LIST)) return;
  // The pool is emptied before the action runs, because the action may call ShowRewardAd and fill
  // it again. Clearing it afterwards would throw away the new request.
  const RewardActions actions = std::exchange(*REWARD_SHOW_RESULT_ACTION_POOL, {});
  if (actions.empty()) {
    // A second settling result for the same request finds nothing left, so it is reported and no
    // reward is given twice.
    AnalysisMgr::SendSdkRewardAdEvent("AD_RewardRepeatCB", NameOf(result));
  } else if (const AdMgr::Action& action = actions.at(result)) {
    action();  // which may ask for the next advertisement
  }
}

// Its reward follows at once.
void OnAdWatched() {
  AdPlatformSvr::INSTANCE->AddAdCount();
  AdSvr::INSTANCE->PlayAdSuccess();
  // Both callers run the reward's action only after this returns.
  MainSvr::INSTANCE->SaveBeforeDrawing();
}

void PauseForAd() {
  // This name is a reference to RefreshMgr's own variable, so the time is seen there without a
  // call. It stays set until ResumeAfterAd writes 0.
  AdMgr::lastPauseAppAdShowTimeMs = DateUtil::GetCurMillisecond();
  RefreshMgr::instance->PauseTheGame(GamePauseEnum::ENGINE);
  AudioMgr::instance->StopBgm();
  LogInfo("lastPauseAppAdShowTimeMs = {0}", AdMgr::lastPauseAppAdShowTimeMs);
}

void ResumeAfterAd() {
  AdMgr::lastPauseAppAdShowTimeMs = 0;
  // StopBgm has kept the place in the showroom's music, and it goes on from there. With music
  // switched off this does nothing.
  AudioMgr::instance->PlayBgm(1);
  RefreshMgr::instance->ResumeTheGame(GamePauseEnum::AD);
}

void OnRewardAdResult(const std::string& adPosition, const std::string& adEventName, AdResultEnum result,
                      const std::string& message) {
  LogInfo("ShowRewardAd result = {0}", NameOf(result));
  switch (result) {
    case AdResultEnum::SHOW:
      AdSvr::INSTANCE->ShowAd();
      PauseForAd();
      break;
    case AdResultEnum::PLAY_SUCCESS:
      OnAdWatched();
      break;
    // Neither a watched nor a skipped video resumes the game here; that waits for CLOSE.
    case AdResultEnum::SKIP:
      WindowMgr::instance->ShowTipsToast("tips_ad_skipped", true);
      break;
    case AdResultEnum::PLAY_FAILED:
      WindowMgr::instance->ShowTipsToast("tips_ad_error", true);
      // A failure can come after SHOW, so the game is resumed here without waiting for CLOSE.
      ResumeAfterAd();
      break;
    case AdResultEnum::CLOSE:
      ResumeAfterAd();
      AdMgr::adMgr->LoadRewardAd(adPosition);
      break;
    default:
      break;
  }
  AnalysisMgr::SendRewardAdResultEvent(adEventName, result);
  AnalysisMgr::SendSdkRewardAdResultEvent(result, message);
  // Comes last, since the action may start the next advertisement, whose events would otherwise be
  // reported before this one's.
  RunRewardAction(result);
}

// Where banners and full-screen pictures differ.
struct PlainKind {
  // Goes into the log lines only; the three member pointers below make the real difference.
  const char* name;
  bool (AdControlSvr::*canShow)(const std::string&) const;
  void (IAdMgr::*show)(const std::string&, IAdMgr::AdCallback);
  void (IAdMgr::*load)(const std::string&);
};
constexpr PlainKind BANNER{"Banner", &AdControlSvr::CheckCanShowBannerAd, &IAdMgr::ShowBannerAd,
                           &IAdMgr::LoadBannerAd};
constexpr PlainKind FULL_SCREEN{"FullScreen", &AdControlSvr::CheckCanShowFullScreenAd,
                                &IAdMgr::ShowFullScreenAd, &IAdMgr::LoadFullScreenAd};

// Backend is private to AdMgr, so its methods hand it over as a pointer. It is called only once an
// advertisement may be shown, which means that a mock or refused request never sets the backend
// up.
void ShowPlainAd(IAdMgr& (*findBackend)(), const PlainKind& kind, const std::string& adPosition,
                 IAdMgr::AdCallback onResult, AdMgr::Callback callback) {
  const auto answer = [callback = std::move(callback)](AdResultEnum result) {
    if (callback) callback(result);
  };
  const bool isMock = AdMgr::CheckMockAd();
  LogInfo("Show{0}Ad, mock?{1}", kind.name, isMock);
  // Answers before this function returns and without onResult, so a mock picture is neither
  // counted nor reported to the SDK's statistics.
  if (isMock) return answer(AdResultEnum::PLAY_SUCCESS);
  const bool isAllowed = (*AdControlSvr::INSTANCE.*kind.canShow)(adPosition);
  LogInfo("CheckCanShow{0}Ad. pos:{1}, canShow?{2}", kind.name, adPosition, isAllowed);
  // A refusal looks to the caller like a failed advertisement, and it too arrives before this
  // function returns.
  if (!isAllowed) return answer(AdResultEnum::PLAY_FAILED);
  IAdMgr& backend = findBackend();
  (backend.*kind.show)(adPosition, [=, &backend](AdResultEnum result, const std::string& message) {
    LogInfo("Show{0}Ad result = {1}", kind.name, NameOf(result));
    // Counting and reporting come before the caller's answer, which may do anything, even ask for
    // another advertisement.
    onResult(result, message);
    answer(result);
    if (result == AdResultEnum::CLOSE) (backend.*kind.load)(adPosition);
  });
}

}  // namespace

void AdMgr::Init(const Action& complete) {
  adMgr = MaxAdMgr::GetInstance();
  adMgr->Init(complete);
}

IAdMgr& AdMgr::Backend() {
  // Sets the backend up on first use if Init has not run, and leaves alone one that was put there
  // earlier.
  if (!adMgr) Init([] {});
  return *adMgr;
}

void AdMgr::ShowRewardAd(const std::string& adPosition, const std::string& adEventName, Action success,
                         Action skip, Action failed) {
  // Something left here means that the previous request was never settled. That is reported, and
  // its actions are replaced without having run.
  if (!REWARD_SHOW_RESULT_ACTION_POOL->empty()) AnalysisMgr::SendSdkRewardAdEvent("AD_RewardRepeatShow");
  *REWARD_SHOW_RESULT_ACTION_POOL = {{{AdResultEnum::PLAY_SUCCESS, std::move(success)},
                                      {AdResultEnum::SKIP, std::move(skip)},
                                      {AdResultEnum::PLAY_FAILED, std::move(failed)}}};
  const bool isMock = CheckMockAd();
  LogInfo("ShowRewardAd, mock?{0}", isMock);
  // Counted for mock requests as well, as it stands before the branch.
  AdSvr::INSTANCE->ClickAd();
  if (isMock) {
    LogInfo("mock reward ad");
    // Does what a real PLAY_SUCCESS does for counts and reward, but nothing is paused, as no SHOW
    // comes.
    OnAdWatched();
    RunRewardAction(AdResultEnum::PLAY_SUCCESS);
    WindowMgr::instance->ShowNormalToast("tips_ad_mock", true);
  } else {
    // The result arrives later, so the lambda holds copies of both strings and not the caller's
    // references.
    Backend().ShowRewardAd(adPosition, [=](AdResultEnum result, const std::string& message) {
      OnRewardAdResult(adPosition, adEventName, result, message);
    });
  }
}

void AdMgr::WatchForReward(const RewardAd& ad, Action watched, Action skipped, Action failed) {
  // With place "a" and reportedAs "b", the tap and the results are reported under "b", while the
  // advertisement is requested and counted under "a".
  const std::string& name = ad.reportedAs.empty() ? ad.place : ad.reportedAs;
  AnalysisMgr::SendClickAdRewardBtnEvent(name, ad.details);
  // Wraps the caller's action so that the count is raised before the reward is given. `watched`
  // must hold a function, as the test for a missing action sees only this wrapper.
  const auto count = [place = ad.place, isCounted = ad.isCounted, watched = std::move(watched)] {
    if (isCounted) AdControlSvr::INSTANCE->AddRewardAdCount(place);
    watched();
  };
  ShowRewardAd(ad.place, name, count, std::move(skipped), std::move(failed));
}

void AdMgr::ShowBannerAd(const std::string& adPosition, Callback callback) {
  ShowPlainAd(&Backend, BANNER, adPosition, AnalysisMgr::SendSdkBannerAdResultEvent, std::move(callback));
}

void AdMgr::HideBannerAd(const std::string& adPosition) {
  // Asks adMgr and not Backend(), so that hiding a banner does not set the backend up.
  if (adMgr) adMgr->HideBannerAd(adPosition);
}

void AdMgr::ShowFullScreenAd(const std::string& adPosition, Callback callback) {
  const auto onResult = [adPosition](AdResultEnum result, const std::string& message) {
    // Counted when the picture appears, not when it closes, so refused and mock ones do not add to
    // the number.
    if (result == AdResultEnum::SHOW) AdControlSvr::INSTANCE->AddFullScreenAdCount(adPosition);
    AnalysisMgr::SendSdkFullScreenAdResultEvent(result, message);
  };
  ShowPlainAd(&Backend, FULL_SCREEN, adPosition, onResult, std::move(callback));
}

bool AdMgr::CheckMockAd() {
  // Any VIP gets rewards without watching. The developers' switch counts only in a build for
  // developers.
  return MallSvr::INSTANCE->CheckHadAnyVip() ||
         (ApplicationModuleConfig::IsForDevelopers() && gameViews.isMockAdOn());
}

void AdMgr::NativeUpdateSplashAdConfig(const std::string& splashAdConfigJson) {
  // Parsed only as a test: the text is stored as it came, and text that cannot be parsed leaves
  // the stored one unchanged.
  if (JsonUtil::ToObject<SplashAdConfig>(splashAdConfigJson)) {
    QuillonSdkNativeBridge::NativeStorageSet(AdControlModuleConfig::SPLASH_AD_CONFIG_NATIVE_STORAGE_KEY,
                                             splashAdConfigJson);
  } else {
    LogError("error splashAdConfig:{0}", splashAdConfigJson);
  }
}

}  // namespace Tamber
