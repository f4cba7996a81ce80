#pragma once

#include "data/records/ad_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// Says which advertisements may be shown now.
class AdControlSvr : public RecordSvr<AdControlTotalData> {
 public:
  static constexpr Instance<AdControlSvr> INSTANCE{};
  AdControlSvr() : RecordSvr(StorageKeyConfig::AD_CONTROL) {}

  bool CannotWatchRewardAd(const std::string& /*adName*/) { return false; }
  bool CannotWatchExploreReviveAd(int /*exploreReviveNum*/) { return false; }
  void AddRewardAdCount(const std::string& /*rewardAdName*/) {}
  bool CheckCanShowBannerAd(const std::string& /*bannerAdControlName*/) { return false; }
  bool CheckCanShowFullScreenAd(const std::string& /*fullScreenAdControlName*/) { return false; }
  void AddFullScreenAdCount(const std::string& /*fullScreenAdName*/) {}
  void CheatSetRewardAdNotLimit() {}
  bool notLimitWatchRewardAd() { return false; }
};

}  // namespace Tamber::inline Service
