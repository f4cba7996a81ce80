#pragma once

#include "framework/game_obj_util.h"
#include "framework/plugins/i_ad_mgr.h"

namespace Tamber {

// Answers as if the player had watched every rewarded advertisement, after a moment. For a platform without a
// native side, and for tests: AdMgr::adMgr = MockAdMgr::GetInstance().
class MockAdMgr : public ComponentSingleton<MockAdMgr, IAdMgr> {
 public:
  using Base = ComponentSingleton<MockAdMgr, IAdMgr>;
  COMPONENT(MockAdMgr, Base)

  void Init(const std::function<void()>& complete) override { complete(); }
  void LoadBannerAd(const std::string&) override {}
  void LoadFullScreenAd(const std::string&) override {}
  void LoadRewardAd(const std::string&) override {}
  void ShowBannerAd(const std::string&, AdCallback) override {}
  void ShowFullScreenAd(const std::string&, AdCallback) override {}
  void ShowRewardAd(const std::string& adPosition, AdCallback callback) override;
  void HideBannerAd(const std::string&) override {}

  void OnNativeBannerAdCallback(const std::string&) override {}
  void OnNativeFullScreenAdCallback(const std::string&) override {}
  void OnNativeRewardAdCallback(const std::string&) override {}

 private:
  void DelayPlaySuccessCallback();

  AdCallback rewardAdCallback;
};

}  // namespace Tamber
