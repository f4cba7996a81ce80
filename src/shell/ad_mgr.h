#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "app/analysis_mgr.h"
#include "app/refresh_mgr.h"
#include "framework/plugins/i_ad_mgr.h"

namespace Tamber {

// What is offered for watching an advertisement to its end.
struct RewardAd {
  std::string place;            // whose advertisements are counted together
  std::string reportedAs{};     // if that is another name
  AnalysisMgr::Data details{};  // reported with a tap
  bool isCounted = true;
};

// The way of the whole game to advertisements. A position names the place that asks for one.
class AdMgr {
 public:
  using Action = std::function<void()>;
  using Callback = std::function<void(AdResultEnum adResult)>;

  // When the rewarded advertisement on screen began, or 0. A return to the game just after that is no return
  // from the background.
  static inline std::int64_t& lastPauseAppAdShowTimeMs = RefreshMgr::lastPauseAppAdShowTimeMs;

  // What shows them: the native side, unless a test has put something else here.
  inline static Ref<IAdMgr> adMgr;
  static void Init(const Action& complete);

  // The whole way to a reward, from the tap: reports it, counts what was watched, and then runs `watched`.
  static void WatchForReward(const RewardAd& ad, Action watched, Action skipped = nullptr,
                             Action failed = nullptr);
  // A video that earns a reward when it is watched to its end. Game and music stand still meanwhile. At most
  // one of the actions runs, for what happens first; each may be missing.
  static void ShowRewardAd(const std::string& adPosition, const std::string& adEventName, Action success,
                           Action skip = nullptr, Action failed = nullptr);
  static void ShowBannerAd(const std::string& adPosition, Callback callback = nullptr);
  static void HideBannerAd(const std::string& adPosition);
  static void ShowFullScreenAd(const std::string& adPosition, Callback callback = nullptr);

  // Whether every advertisement counts as watched without being shown.
  static bool CheckMockAd();

  // Keeps the server's wish for the picture at the start where the native side reads it.
  static void NativeUpdateSplashAdConfig(const std::string& splashAdConfigJson);

 private:
  static IAdMgr& Backend();
};

}  // namespace Tamber
