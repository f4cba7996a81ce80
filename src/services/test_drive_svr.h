#pragma once

#include <optional>
#include <vector>

#include "data/records/feature_total_data.h"
#include "data/tables/test_drive_config.h"
#include "services/daily_record_svr.h"

namespace Tamber {

// The guest who wants to be taken along before he buys. A few times a day one comes to the newest showroom,
// waits beside the desk while his patience lasts, and then has a list of wishes for the ride; each is
// answered by choosing one of three things. There is one guest at a time, and he is forgotten when the game
// ends.
class TestDriveSvr : public DailyRecordSvr<TestDriveTotalData> {
 public:
  static constexpr Instance<TestDriveSvr> INSTANCE{};
  TestDriveSvr() : DailyRecordSvr(StorageKeyConfig::TEST_DRIVE) {}

  void PostInit() override;
  void OnEachRefresh(int ms);

  // ---- In the showroom ----
  // Each of these steps counts only where it follows on the one before.
  bool CanCreateNewGuest() const { return IsIn({State::NONE}); }
  int GetGuestId() const;  // -1 when there is none
  void GuestWaitInQueue() { Switch({State::NONE}, State::WAIT_IN_QUEUE); }
  void GuestWaitTestDrive();         // he stands beside the desk, or the window with his request has closed
  void GuestWaitReceiveTestDrive();  // that window is open
  void GuestLeave();
  void GuestLost();  // his showroom has closed around him: another may come at once
  void HoldPatience(bool isHeld) { isPatienceHeld = isHeld; }  // while the showrooms stand still
  std::int64_t GetGuestLeaveCountdownTimeMs() const { return guestLeaveCountdownTimeMs; }

  // ---- On the road ----
  void GuestStartTestDrive();
  const std::vector<TestDriveConfig::DemandConfig>* GetGuestDemandList() const;  // null without a guest
  // Up to so many other things of that kind, to be offered beside the one that he wants.
  std::vector<ItemConfig> RandomRestItem(ItemTypeEnum type, int id, int randomNum) const;
  // Whether that is what he wanted. The last answer pays for the ride.
  bool ChooseItem(ItemTypeEnum type, int id);
  bool IsGuestFinishTestDrive() const { return IsIn({State::FINISH_TEST_DRIVE}); }
  float GetGuestSatisfactionValue() const;  // 0 to 1
  int GetGuestAngryNum() const;             // answers that he didn't like; -1 without a guest
  std::vector<ItemConfig> GetCurrentRewardList() const;
  // Says goodbye to him, and pays the same again for an advertisement.
  bool ReceiveReward(bool doubleReward);

  int GetTodayFinishNum() const { return data.todayFinishNum; }
  int GetTodayRemainNum() const;

  // ---- For developers ----
  void CheatSetGuestRefreshFinish() { refreshGuestCountdownTimeMs = 0; }
  void CheatRestSetGuestRefreshNum();
  void CheatSwitchSpecificGuest();  // always the same wishes, and the same two cars beside the right one
  bool IsSetSpecificGuest() const { return appearSpecificGuestAndCar; }

 private:
  using State = TestDriveGuestStateEnum;
  using DemandGroup = TestDriveConfig::DemandGroupConfig;

  void CreateData() override { data.lastRefreshTimestampMs = DateUtil::GetCurMillisecond(); }
  void AfterLoad() override;
  void ResetDailyData() override;
  void ResumeCountdown();
  void StartNextCountdown();
  void DrawWait();

  void CreateGuest();
  const DemandGroup* RandomDemandGroup() const;
  std::optional<int> RandomItem(ItemTypeEnum type, const std::vector<int>& excluded) const;
  void PayReward();

  bool IsIn(std::initializer_list<State> states) const;
  bool Switch(std::initializer_list<State> from, State to);

  std::optional<TestDriveGuestData> guestData;
  std::int64_t refreshGuestCountdownTimeMs = 0;  // until the next guest
  std::int64_t guestLeaveCountdownTimeMs = 0;    // what is left of his patience
  bool isPatienceHeld = false;
  bool hasToldOfNoDemand = false;

  bool appearSpecificGuestAndCar = false;
  const DemandGroup* specificDemandGroup = nullptr;
  std::vector<ItemConfig> specificCarItemList;
};

}  // namespace Tamber
