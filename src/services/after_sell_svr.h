#pragma once

#include <functional>

#include "data/records/after_sell_total_data.h"
#include "data/tables/after_sell_config.h"
#include "services/daily_record_svr.h"

namespace Tamber {

// The lanes where sold cars are washed and repaired. A guest drives in, the player takes his order and hands
// over what the car needs; then the lane works by itself, also while the game is closed, and the guest pays.
//
// Views may hold the records that this service answers: it changes them in place, and tells it by the events
// of AfterSellEventHolder.
class AfterSellSvr : public DailyRecordSvr<AfterSellTotalData> {
 public:
  static constexpr Instance<AfterSellSvr> INSTANCE{};
  AfterSellSvr() : DailyRecordSvr(StorageKeyConfig::AFTER_SELL) {}

  using LanePtr = std::shared_ptr<AfterSellTotalData::LaneData>;
  using GuestPtr = std::shared_ptr<AfterSellTotalData::GuestData>;

  void PostInit() override;
  void OnEachRefresh(int ms);

  LanePtr GetLaneData(int laneId);  // made when it is first asked for; null for a lane that no table knows
  GuestPtr GetGuestData(int laneId) const;  // null while the lane is empty
  bool CheckNeedNotice() const;             // a guest waits for the player
  bool IsDoneForToday(int laneId);          // the lane has had all the guests of a day

  // Answer true when the lane is open afterwards.
  bool CheckUserLevelCanUnlock(int laneId) const;
  bool UnlockLaneByCoin(int laneId, bool reduceCoin);
  bool UnlockLaneByAd(int laneId);  // the advertisement has been watched

  void CheatCallGuest(int laneId, int carId, std::vector<ItemConfig> demands);

  // ---- One order, in its order ----

  bool AcceptGuest(int laneId);
  // Hands the thing to the first lane whose guest still needs one.
  void PickProp(const ItemConfig& pickItem, const std::function<void(int laneId)>& success,
                const std::function<void()>& fail = {});
  bool CheckGuestDemandItemState(int laneId, const ItemConfig& demandItem) const;  // he has got it
  float GetLaneWorkSpeedRatio(int laneId);
  // What he pays, by the present earnings; to be asked before the reward is received.
  std::vector<ItemConfig> CreateGuestReward(int laneId);
  void ReceiveGuestOrderReward(int laneId, const std::function<void(const std::vector<ItemConfig>&)>& success,
                               const std::function<void()>& fail = {});

 private:
  using LaneConfig = AfterSellConfig::LaneConfig;

  void AfterLoad() override;
  void ResetDailyData() override;
  void RestoreTimers();

  void ReceiveGuests(int ms);
  void CreateGuest(const LaneConfig& lane);
  void Welcome(int laneId, int characterId, int carId, std::vector<ItemConfig> demands);
  void Work(int ms);
  void StartWork(AfterSellTotalData::GuestData& guest);
  bool Unlock(int laneId, AfterSellLaneUnlockTypeEnum way, const std::function<bool()>& pay);
  void Open(AfterSellTotalData::LaneData& lane);

  bool hasLoggedMissingGuest = false;
};

}  // namespace Tamber
