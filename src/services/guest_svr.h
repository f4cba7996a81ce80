#pragma once

#include "data/enums/showroom_enums.h"
#include "services/attribute_svr.h"

namespace Tamber {

// How fast guests come to each showroom and who they are, and how many rich ones were served.
class GuestSvr : public AttributeSvr<GuestTotalData, GuestAttributeIdEnum> {
 public:
  static constexpr Instance<GuestSvr> INSTANCE{};
  GuestSvr()
      : AttributeSvr(StorageKeyConfig::GUEST, CoinReduceReasonEnum::UPGRADE_GUEST,
                     {GuestAttributeIdEnum::WELCOME_SPEED}) {}

  void PostInit() override;

  float GetGuestRefreshTimeSec(int sceneId);  // between two guests
  AttributePtr GetGuestAttributeData(int sceneId, GuestAttributeIdEnum id) {
    return GetAttribute(sceneId, id);
  }
  bool IsGuestReachMaxLevelBySceneId(int sceneId) { return ReachMaxLevel(sceneId); }
  bool UpgradeGuest(int sceneId, GuestAttributeIdEnum id) { return Upgrade(sceneId, id); }
  bool HasFirstSceneCanUpgradeGuest() { return CanPayFirstSceneUpgrade(); }
  bool CheckSceneDecoratePartUnlock(int sceneId, SceneDecoratePartEnum decoratePart);

  // The higher the showroom, the more guests come over from older ones.
  std::shared_ptr<SmallDishGuestData> CreateSmallDishGuest(int sceneId);
  int GetRanOldSceneId(int sceneId);
  void SmallDishGuestRemove(int sceneId, const std::shared_ptr<GuestData>& guestData);

  // Rich guests come by themselves, less and less often in a day, or are called.
  bool GetBigStomachKingServeFree() const { return GetAllKingTotalServeNum() == 0; }  // the very first one
  int GetAllKingTotalServeNum() const { return data.countDownKingTotalServeNum + data.buyKingTotalServeNum; }
  int GetCountDownKingTotalServeNum() const { return data.countDownKingTotalServeNum; }
  int GetBuyKingTotalServeNum() const { return data.buyKingTotalServeNum; }
  int GetCountDownKingTodayServeNum() const { return data.countDownKingTodayServeNum; }
  int GetBuyKingTodayServeNum() const { return data.buyKingTodayServeNum; }
  int GetCountDownKingGenSpaceMs() const { return nextCountDownKingGenSpaceMs; }  // before the next one
  int GetCountDownKingTodayRemainNum() const;
  int GetBuyKingTodayRemainNum() const;
  int GetBuyCostDiamond() const;
  // What the one at the door has cost. It is the player's again unless he lets him in.
  void SetKingPledge(int diamonds);
  int TakeKingPledge();
  // What the one who was let in has yet to pay. He owes it even if the game is killed before he has.
  void SetKingDebt(BigNumber coins);
  BigNumber TakeKingDebt();
  void AddBigStomachKingServeNum(BigStomachKingAppearReasonEnum appearReasonEnum);
  void ResetCountDownKingTodayServeNumForCheat();

 private:
  void AfterLoad() override;
  const AttributeTables<GuestAttributeIdEnum>& GetTables() const override;
  void AfterUpgrade(const GuestAttributeData& attribute) override;
  void CheckToday();
  void OnDayChange();
  void RefreshGenSpace();

  int nextCountDownKingGenSpaceMs = 0;
};

}  // namespace Tamber
