#pragma once

#include "data/records/guest_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// How fast guests come to each showroom, who they are, and how many rich ones were served.
class GuestSvr : public RecordSvr<GuestTotalData> {
 public:
  static constexpr Instance<GuestSvr> INSTANCE{};
  GuestSvr() : RecordSvr(StorageKeyConfig::GUEST) {}

  float GetGuestRefreshTimeSec(int /*sceneId*/) { return 10; }
  std::shared_ptr<GuestAttributeData> GetGuestAttributeData(int /*sceneId*/, GuestAttributeIdEnum /*id*/) {
    return {};
  }
  int GetCanUpgradeLevelNumberBySceneId(int /*sceneId*/) { return 0; }
  int GetAllUnlockSceneCanUpgradeLevelNumber() { return 0; }
  bool IsGuestReachMaxLevelBySceneId(int /*sceneId*/) { return false; }
  bool UpgradeGuest(int /*sceneId*/, GuestAttributeIdEnum /*id*/) { return false; }
  bool HasFirstSceneCanUpgradeGuest() { return false; }
  bool CheckSceneDecoratePartUnlock(int /*sceneId*/, SceneDecoratePartEnum /*decoratePart*/) { return false; }
  std::shared_ptr<SmallDishGuestData> CreateSmallDishGuest(int /*sceneId*/) {
    return std::make_shared<SmallDishGuestData>();
  }
  int GetRanOldSceneId(int /*sceneId*/) { return 1; }
  void SmallDishGuestRemove(int /*sceneId*/, const std::shared_ptr<GuestData>& /*guestData*/) {}
  bool GetBigStomachKingServeFree() { return false; }
  int GetAllKingTotalServeNum() { return 0; }
  int GetCountDownKingTotalServeNum() { return 0; }
  int GetBuyKingTotalServeNum() { return 0; }
  int GetCountDownKingTodayServeNum() { return 0; }
  int GetBuyKingTodayServeNum() { return 0; }
  int GetCountDownKingGenSpaceMs() { return 0; }
  int GetCountDownKingTodayRemainNum() { return 0; }
  int GetBuyKingTodayRemainNum() { return 0; }
  int GetBuyCostDiamond() { return 0; }
  void AddBigStomachKingServeNum(BigStomachKingAppearReasonEnum /*appearReasonEnum*/) {}
  void ResetCountDownKingTodayServeNumForCheat() {}
};

}  // namespace Tamber::inline Service
