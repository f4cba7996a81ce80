#pragma once

#include "data/records/ad_total_data.h"
#include "data/records/item_config.h"
#include "services/daily_record_svr.h"

namespace Tamber {
struct AdPeopleConfig;

// Decides when a guest turns out to be a merchant who pays for watching an advertisement, and what he pays.
// Merchants only come to the newest showroom.
class AdPeopleSvr : public DailyRecordSvr<AdPeopleTotalData> {
 public:
  static constexpr Instance<AdPeopleSvr> INSTANCE{};
  AdPeopleSvr() : DailyRecordSvr(StorageKeyConfig::AD_PEOPLE) {}

  void PostInit() override;

  // Whether the guest at the desk is a merchant. A yes counts him as come, so ask once for each guest.
  bool ShouldShowAdPeople(const AdPeopleConfig& adPeopleConfig);
  void AddTodayComeGuestCount();
  void AddTodayLeaveGuestCount();
  void AddShowingAdPeopleCount(const AdPeopleConfig& adPeopleConfig);
  void ReduceShowingPeopleCount(const AdPeopleConfig& adPeopleConfig);

  void AddGetRewardCount();
  ItemConfig GetAcceptRewardConfig(const AdPeopleConfig& adPeopleConfig) const;
  ItemConfig GetRejectRewardConfig(const AdPeopleConfig& adPeopleConfig) const;

  // Diamonds raise the coins that merchants pay.
  int GetRewardCoinLevel() const { return data.rewardCoinLevel; }
  bool CheckRewardCoinLevelReachMax() const;
  bool UpgradeRewardCoinLevel();

  void ResetFirstShowAdPeople();  // for developers: the next guest is the first merchant of the day

 private:
  void CreateData() override { data.lastRefreshTimestampMs = DateUtil::GetCurMillisecond(); }
  void AfterLoad() override;
  void ResetDailyData() override;
  void OnSceneUnlock();
  bool CanShow(const AdPeopleConfig& adPeopleConfig) const;
  ItemConfig ComputeReward(const ItemConfig& reward) const;

  int showingAdPeopleCount = 0;
  int showingAdPeopleRewardDiamondCount = 0;  // of those
  bool isAfterSceneUnlock = false;            // the guests after it are being counted
  int comeGuestCountAfterSceneUnlock = 0;
  int needShowPeopleNumber = 0;  // still to come because of it
};

}  // namespace Tamber
