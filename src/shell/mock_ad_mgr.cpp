#include "shell/mock_ad_mgr.h"

#include "framework/random_util.h"
#include "shell/window_mgr.h"

namespace Tamber {

void MockAdMgr::ShowRewardAd(const std::string& /*adPosition*/, AdCallback callback) {
  constexpr float SHORTEST = 0.5f, LONGEST = 2;  // seconds
  rewardAdCallback = std::move(callback);
  CallLater(RandomUtil::RandomInclude(SHORTEST, LONGEST), [this] { DelayPlaySuccessCallback(); });
  WindowMgr::instance->ShowNormalToast("tips_ad_mock_playing", true);
}

void MockAdMgr::DelayPlaySuccessCallback() {
  WindowMgr::instance->ShowNormalToast("tips_ad_mock_success", true);
  const AdCallback callback = rewardAdCallback;  // which may ask for the next one
  if (!callback) return;
  callback(AdResultEnum::PLAY_SUCCESS, "Editor test");
  callback(AdResultEnum::CLOSE, "Editor test");
}

}  // namespace Tamber
