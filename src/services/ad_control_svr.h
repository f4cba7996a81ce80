#pragma once

#include "data/records/ad_total_data.h"
#include "services/daily_record_svr.h"

namespace Tamber {

// Says which advertisements may be shown now. Places are named by the constants of ad_names.h.
class AdControlSvr : public DailyRecordSvr<AdControlTotalData> {
 public:
  static constexpr Instance<AdControlSvr> INSTANCE{};
  AdControlSvr() : DailyRecordSvr(StorageKeyConfig::AD_CONTROL) {}

  // Most places share one allowance a day; some have a few advertisements of their own on top.
  bool CannotWatchRewardAd(const std::string& adName) const;
  bool CannotWatchExploreReviveAd(int exploreReviveNum) const;  // only the first revival is limited
  void AddRewardAdCount(const std::string& rewardAdName);       // by who pays the reward, when it was earned
  int GetRewardAdCount(const std::string& rewardAdName) const;  // today

  bool CheckCanShowBannerAd(const std::string& bannerAdControlName) const;
  bool CheckCanShowFullScreenAd(const std::string& fullScreenAdControlName) const;
  void AddFullScreenAdCount(const std::string& fullScreenAdName);

  // A switch of developers.
  void CheatSetRewardAdNotLimit();
  bool notLimitWatchRewardAd() const { return isRewardAdUnlimited; }

 private:
  void AfterLoad() override;
  void ResetDailyData() override;

  std::int64_t lastPlayRewardAdMillisecond = 0;  // in this run
  std::int64_t lastPlayFullScreenAdMillisecond = 0;
  bool isRewardAdUnlimited = false;
};

}  // namespace Tamber
