#pragma once

#include "data/constants/reward_coin_module_config.h"
#include "data/enums/feature_enums.h"
#include "data/records/explore_data.h"
#include "services/car_model_svr.h"
#include "services/daily_record_svr.h"

namespace Tamber {

// The walk through strange places. At every stop the player turns one of the cards that lie face down: it
// adds to what he has won so far, or it is a bomb, which takes everything unless an advertisement gives him a
// second life. From stop to stop he may go on or go home.
//
// A walk costs a chance, or one of those that the day's advertisements open, once it is over. It is never saved: the
// player who closes the game on the way keeps his chance and has won nothing.
class ExploreSvr : public DailyRecordSvr<ExploreTotalData> {
 public:
  static constexpr Instance<ExploreSvr> INSTANCE{};
  ExploreSvr() : DailyRecordSvr(StorageKeyConfig::EXPLORE) {}

  void PostInit() override;
  void OnEachRefresh(int /*ms*/) {}

  // ---- Chances: two are held, and a missing one comes back after four hours ----

  bool CanStartExplore() const;
  bool CanStartAdExplore() const;
  int GetCanExploreCount() const { return data.nowCanExploreCount; }
  int GetCanAdExploreCount() const { return data.canAdExploreCount; }
  bool IsMaxExploreCount() const {
    return data.nowCanExploreCount >= ExploreModuleConfig::MAX_CAN_EXPLORE_COUNT;
  }
  bool GetNowCanExploreCountIsMax() const { return IsMaxExploreCount(); }
  // Milliseconds until the next chance. Chances come back only when somebody asks, so whoever shows them asks
  // once a second.
  std::int64_t GetNowAddExploreCountNeedTime();

  // Only to be shown: nothing is refused because of them.
  int GetTodayRestExploreNum() const;
  bool ReachMaxExploreNumToday() const { return GetTodayRestExploreNum() <= 0; }
  std::int64_t GetNeedOnlineTimeMs() const;

  // ---- The walk ----

  // Both answer false when there is no chance left.
  bool StartExplore();
  bool StartAdExplore();
  // Turns a card, whichever the player has tapped. Null when no card waits to be turned.
  std::shared_ptr<const ExploreOneResult> ExploreOneRound();
  // Goes on after a bomb; the advertisement for it has been watched.
  bool Revive();
  // Ends the walk and pays what was won, or nothing after a bomb. False when there is no walk.
  bool FinishExplore();
  // Pays the latest walk a second time, and never a third; the advertisement for it has been watched.
  bool DoubleReward();

  bool IsExploreFinish() const { return curExploreState == ExploreStateEnum::FINISH; }
  bool CanRevive() const { return curExploreState == ExploreStateEnum::WAITING_REVIVE; }
  int GetCurReviveNum() const { return curExploreData ? curExploreData->reviveNum : 0; }
  int GetRestReviveNum() const;
  std::vector<ItemConfig> GetCurRewardList() const;
  // Stops, from 0, where a car model lies under one of the cards.
  std::vector<int> GetBigRewardRoundList() const;
  // Cards on the way that are still ahead.
  int GetRestCoinCardNum() const { return Rest(&ExploreData::restCoinCardNum); }
  int GetRestDiamondCardNum() const { return Rest(&ExploreData::restDiamondCardNum); }
  int GetRestCarModelCardNum() const { return Rest(&ExploreData::restCarModelCardNum); }
  int GetRestBombCardNum() const { return Rest(&ExploreData::restBombCardNum); }

  // ---- The worth of coin cards, which diamonds raise ----

  int GetRewardCoinLevel() const { return data.rewardCoinLevel; }
  bool CheckRewardCoinLevelReachMax() const {
    return ExploreModuleConfig::CheckRewardCoinLevelReachMax(data.rewardCoinLevel);
  }
  bool UpgradeRewardCoinLevel();

  // ---- For developers ----

  void CheatSetCanExplore();
  void CheatSwitchExploreMustSuccess();
  void CheatSwitchExploreMustGetCarModel();
  void CheatSwitchExploreMustFail() { mustFail = !mustFail; }
  bool IsMustSuccess() const { return mustSuccess; }
  bool IsMustGetCarModel() const { return mustGetCarModel; }

 private:
  void CreateData() override;
  void AfterLoad() override;
  void ResetDailyData() override;
  void Start(bool isAd);
  void SpendChance();
  int Rest(int ExploreData::*count) const { return curExploreData ? (*curExploreData).*count : 0; }

  // Dealing, in explore_svr_deal.cpp.
  void InitExploreData();
  std::vector<RoundData> GenerateExploreRoundData(int coinCardNum, bool includeExtraCarModel);
  std::vector<std::vector<ItemConfig>> DealCardByRound(int roundNum, int coinCardNum,
                                                       bool includeExtraCarModel);
  std::vector<ItemConfig> RandomCardRewardItemList(int coinCardNum) const;
  std::vector<ItemConfig> RandomCoinRewardList(int number) const;
  ItemConfig RandomCarModelReward();
  ItemConfig RandomExploreResult();
  std::size_t ChooseCard(const RoundData& round) const;

  ExploreStateEnum curExploreState = ExploreStateEnum::WAITING_ONLINE_TIME;
  std::unique_ptr<ExploreData> curExploreData;
  CarModelSvr::Pool starToCarModelRestNumDict;  // the car models that this walk can still deal
  std::vector<ItemConfig> paidRewardList;       // by the latest walk
  bool isAdExplore = false;
  bool mustSuccess = false;
  bool mustFail = false;
  bool mustGetCarModel = false;
};

}  // namespace Tamber
