#pragma once

#include <optional>

#include "data/records/racing_single_contest_data.h"
#include "data/records/racing_total_data.h"
#include "data/tables/racing_config.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The races: how many may be started, which one is on offer, and the one that runs.
//
// A race is a list of drive events. Each one hands in how well the player has timed it, and ranks everybody
// anew. With the last one the race counts: the rewards are paid, one start is used up and the car needs repair,
// whatever becomes of the windows that show it. Left before, it has never happened.
class RacingContestSvr : public RecordSvr<RacingContestData> {
 public:
  static constexpr Instance<RacingContestSvr> INSTANCE{};
  RacingContestSvr() : RecordSvr(StorageKeyConfig::RACING_CONTEST) {}
  void PostInit() override;

  // Races that may be started now. One comes back every four hours, until there are as many as open cars and
  // one more; advertisements add some beyond that.
  int GetRemainContestNum() const { return data.remainContestNum; }
  int GetTotalContestNum() const;
  bool IsRemainContestNumReachMax() const { return data.remainContestNum >= GetTotalContestNum(); }
  bool NotHaveRemainContestNum() const { return data.remainContestNum <= 0; }
  std::int64_t GetContestNumRecoverCountdownTimeTimeMs() const { return contestNumRecoverCountdownTimeMs; }
  void OnEachRefresh(int ms);
  void AdAddContestNum(int num);
  void CheatAddContestNum(int num);

  // The race on offer stays the same until one has been run, or an advertisement draws another, if there is one.
  // Both draws answer its id, or -1 when no race can be offered.
  bool NeedRandomContestId() const { return data.currentRandomContestId <= 0; }
  int GetCurrentRandomContestId() const { return data.currentRandomContestId; }
  int RefreshContest();
  std::vector<const RacingContestConfig*> GetContestsToDraw() const;  // open, and not won too often
  int AdRefreshContest();
  bool HasOtherContestToDraw() const { return !GetOtherContestsToDraw().empty(); }
  int GetLastUseRacingCarId() const { return data.lastUseRacingCarId; }
  bool HadWonContestFirst(int contestId) const;
  const std::vector<int>& GetAllUnlockContestIdList() const { return data.unlockContestIdList; }
  void UnlockContests();  // those that need a trophy of a star that the player has by now

  // Start a race with a car that is ready; the time is what everybody needs to the first drive event. False,
  // with nothing changed, when that can't be. A start for an advertisement needs and uses none of the races
  // left.
  bool StartRacing(int racingCarId, int contestId, int reachFirstEventCostTime);
  bool AdStartRacing(int racingCarId, int contestId, int reachFirstEventCostTime);
  // Nothing when no race runs or all its events are done.
  std::optional<RacingHandleDriveEventResult> HandleDriveEvent(float accuracy);
  // Ends a race that has come to its last event. Its entrants and rewards are gone then.
  bool FinishContest();
  void LeaveContest() { contest.reset(); }  // at any time

  // The time in which a car would run that race from the first drive event on, each of them timed that well.
  int CalRacingTime(int contestId, int racingCarId, float accuracy) const;
  int GetQuickestReadyCarId(int contestId) const;  // 0 when all are in repair

  // The race that runs, or has run until FinishContest: null, 0 or empty without one.
  using PlayerPtr = std::shared_ptr<RacingPlayerData>;
  int GetCurrentContestId() const { return contest ? contest->contestId : 0; }
  int GetCurrentContestRacingCarId() const { return contest ? contest->racingCarId : 0; }
  PlayerPtr GetCurrentContestMyPlayerData() const { return contest ? contest->myData : nullptr; }
  PlayerPtr GetCurrentContestNpcPlayerData(int playerId) const;
  std::vector<PlayerPtr> GetAllCurrentContestPlayerData() const;  // by rank, after the first event
  RacingDriveEventTypeEnum GetCurrentContestDriveEventType() const;
  std::vector<ItemConfig> GetCurrentContestRewardList() const;  // already paid

 private:
  using StartTypeEnum = RacingSingleContestData::StartTypeEnum;

  void CreateData() override;
  void AfterLoad() override;
  void RecoverContestNum();
  std::vector<const RacingContestConfig*> GetOtherContestsToDraw() const;
  int Offer(const RacingContestConfig* drawn);
  bool Start(StartTypeEnum type, int racingCarId, int contestId, int beginTime);
  const RacingContestConfig* GetConfig() const;
  bool HasFinishedEvents() const;
  void RankPlayers();
  void SettleContestReward();
  void UseUpStart();

  std::int64_t contestNumRecoverCountdownTimeMs = 0;
  std::optional<RacingSingleContestData> contest;
};

}  // namespace Tamber
