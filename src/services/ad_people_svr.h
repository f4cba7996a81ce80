#pragma once

#include "data/records/ad_total_data.h"
#include "data/records/item_config.h"
#include "services/abstract_svr.h"

namespace Tamber {
inline namespace Model {
struct AdPeopleConfig;
}

inline namespace Service {

// The merchant who pays for watching an advertisement.
class AdPeopleSvr : public RecordSvr<AdPeopleTotalData> {
 public:
  static constexpr Instance<AdPeopleSvr> INSTANCE{};
  AdPeopleSvr() : RecordSvr(StorageKeyConfig::AD_PEOPLE) {}

  bool ShouldShowAdPeople(const AdPeopleConfig& /*adPeopleConfig*/) { return false; }
  void AddTodayComeGuestCount() {}
  void AddTodayLeaveGuestCount() {}
  void AddShowingAdPeopleCount(const AdPeopleConfig& /*adPeopleConfig*/) {}
  void ReduceShowingPeopleCount(const AdPeopleConfig& /*adPeopleConfig*/) {}
  void AddGetRewardCount() {}
  ItemConfig GetAcceptRewardConfig(const AdPeopleConfig& /*adPeopleConfig*/) { return {}; }
  ItemConfig GetRejectRewardConfig(const AdPeopleConfig& /*adPeopleConfig*/) { return {}; }
  int GetRewardCoinLevel() { return 0; }
  bool CheckRewardCoinLevelReachMax() { return false; }
  bool UpgradeRewardCoinLevel() { return false; }
  void ResetFirstShowAdPeople() {}
};

}  // namespace Service
}  // namespace Tamber
