#pragma once

#include "framework/game_obj_util.h"
#include "framework/plugins/ad_result_enum.h"

namespace Quillon {

// The native advertisements, which answer with messages to the object "MaxAdMgr". Only rewarded videos are
// there; banners and full-screen pictures never answer. Each kind answers the latest who asked.
class MaxAdMgr : public ComponentSingleton<MaxAdMgr> {
 public:
  using AdCallback = std::function<void(AdResultEnum adResult, const std::string& message)>;
  // The rewarded video's id at the mediator.
  static constexpr const char* DEFAULT_REWARD_AD_ID = "0000000000000000";

  COMPONENT(MaxAdMgr, ComponentSingleton<MaxAdMgr>)
  METHODS(MaxAdMgr, OnNativeBannerAdCallback, OnNativeFullScreenAdCallback, OnNativeRewardAdCallback)

  void ShowBannerAd(AdCallback callback) { bannerAdCallback = std::move(callback); }
  void ShowFullScreenAd(AdCallback callback) { fullScreenAdCallback = std::move(callback); }
  void ShowRewardAd(AdCallback callback);

  // The name of a result, and after a "*" perhaps a message.
  void OnNativeBannerAdCallback(const std::string& paramsStr);
  void OnNativeFullScreenAdCallback(const std::string& paramsStr);
  void OnNativeRewardAdCallback(const std::string& paramsStr);

 private:
  AdCallback bannerAdCallback, fullScreenAdCallback, rewardAdCallback;
};

}  // namespace Quillon
