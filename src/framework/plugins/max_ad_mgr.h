#pragma once

#include "framework/game_obj_util.h"
#include "framework/plugins/i_ad_mgr.h"

namespace Quillon {

// The native advertisements, which answer with messages to the object "MaxAdMgr". Only rewarded videos are
// there, and load by themselves; banners and full-screen pictures never answer.
class MaxAdMgr : public ComponentSingleton<MaxAdMgr, IAdMgr> {
 public:
  // The ids of the kinds at the mediator.
  static constexpr const char* DEFAULT_BANNER_AD_ID = "";
  static constexpr const char* DEFAULT_FULL_SCREEN_AD_ID = "";
  static constexpr const char* DEFAULT_REWARD_AD_ID = "0000000000000000";
  // All places show the same.
  static std::string GetBannerAdId(const std::string& /*adPosition*/) { return DEFAULT_BANNER_AD_ID; }
  static std::string GetFullScreenAdId(const std::string& /*adPosition*/) {
    return DEFAULT_FULL_SCREEN_AD_ID;
  }
  static std::string GetRewardAdId(const std::string& /*adPosition*/) { return DEFAULT_REWARD_AD_ID; }

  using Base = ComponentSingleton<MaxAdMgr, IAdMgr>;
  COMPONENT(MaxAdMgr, Base)
  METHODS(MaxAdMgr, OnNativeBannerAdCallback, OnNativeFullScreenAdCallback, OnNativeRewardAdCallback)

  void Init(const std::function<void()>& complete) override { complete(); }
  void LoadBannerAd(const std::string&) override {}
  void LoadFullScreenAd(const std::string&) override {}
  void LoadRewardAd(const std::string&) override {}
  void ShowBannerAd(const std::string&, AdCallback callback) override {
    bannerAdCallback = std::move(callback);
  }
  void ShowFullScreenAd(const std::string&, AdCallback callback) override {
    fullScreenAdCallback = std::move(callback);
  }
  void ShowRewardAd(const std::string& adPosition, AdCallback callback) override;
  void HideBannerAd(const std::string&) override {}

  void OnNativeBannerAdCallback(const std::string& paramsStr) override;
  void OnNativeFullScreenAdCallback(const std::string& paramsStr) override;
  void OnNativeRewardAdCallback(const std::string& paramsStr) override;

 private:
  AdCallback bannerAdCallback, fullScreenAdCallback, rewardAdCallback;
};

}  // namespace Quillon
