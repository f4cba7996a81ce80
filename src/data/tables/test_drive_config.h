/*
 * Describes the table of the test drive feature and the state of the guest who is here for one.
 * The table is a single struct with nested records for timing, rewards, roads, props and what
 * guests demand. The accessor owns the loaded copy and gives out values, references and pointers
 * into it. The guest's data points at one of its demand groups, so it depends on the table staying
 * loaded as it is.
 */
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "data/enums/feature_enums.h"
#include "data/records/item_config.h"
#include "data/tables/abstract_config_accessor.h"

namespace Tamber {

// Guests who want to drive a car before they buy one. Times are milliseconds.
struct TestDriveConfig {
  // The bounds of a random time, for one drive of the day. The lookup falls back on the last entry
  // of the list, so the entry with the highest number belongs at the end.
  struct IntervalTimeConfig {
    int testDriveNum = 0;  // of the day, from 1
    int minRandTimeMs = 0;
    int maxRandTimeMs = 0;
    FIELDS(IntervalTimeConfig, testDriveNum, minRandTimeMs, maxRandTimeMs)
  };
  struct CoinRewardConfig {
    float baseRatio = 0;
    float guestHappyRatio = 0;  // for all demands together
    int sceneProfitSec = 0;
    FIELDS(CoinRewardConfig, baseRatio, guestHappyRatio, sceneProfitSec)
  };
  struct RoadConfig {
    int id = 0;
    FIELDS(RoadConfig, id)
  };
  struct PropConfig {
    int id = 0;
    FIELDS(PropConfig, id)
  };
  // The type and the id have to be read together: the number alone doesn't tell whether a car, a
  // car model, a road or a prop is meant.
  struct DemandConfig {
    ItemTypeEnum itemType{};  // a car, car model, road or prop
    int itemId = 0;
    int carStageLevel = 0;   // of a car; 0 is any
    std::string demandDesc;  // language keys
    std::string happyReply;
    std::string angryReply;
    FIELDS(DemandConfig, itemType, itemId, carStageLevel, demandDesc, happyReply, angryReply)
  };
  // The id singles out one group, while the guest's name may occur in several; the accessor
  // therefore gives one pointer for an id and a list for a name.
  struct DemandGroupConfig {
    int id = 0;
    std::string guestNameId;
    std::vector<DemandConfig> demandList;
    FIELDS(DemandGroupConfig, id, guestNameId, demandList)
  };

  int maxDailyTestDriveNum = 0;
  std::vector<IntervalTimeConfig> appearIntervalTimeList;
  CoinRewardConfig coinRewardConfig;
  int coinRewardSec = 0;  // of earning
  int diamondRewardNum = 0;
  std::vector<RoadConfig> roadList;
  std::vector<PropConfig> propList;
  std::vector<DemandGroupConfig> demandGroupList;
  std::vector<std::string> guestHappyTalkContentList;  // language keys
  std::vector<std::string> guestAngryTalkContentList;
  FIELDS(TestDriveConfig, maxDailyTestDriveNum, appearIntervalTimeList, coinRewardConfig, coinRewardSec,
         diamondRewardNum, roadList, propList, demandGroupList, guestHappyTalkContentList,
         guestAngryTalkContentList)
};

// The guest who is here for a test drive; never saved.
struct TestDriveGuestData {
  // Has 64 bits because an int full of milliseconds would overflow after less than 25 days.
  std::int64_t createTimestampMs = 0;
  TestDriveGuestStateEnum state = TestDriveGuestStateEnum::NONE;
  // Borrowed from the accessor's table and not owned here; null as long as no group has been set.
  const TestDriveConfig::DemandGroupConfig* demandGroupConfig = nullptr;
  int finishDemandNum = 0;
  int happyNum = 0;  // demands answered to the guest's pleasure
  std::vector<ItemConfig> rewardList;
};

// Callers must not keep its pointers and references past another Init. A lookup of a single record
// by id gives null when the table has no such id, so the result needs a test.
class TestDriveConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<TestDriveConfigAccessor> INSTANCE{};
  void Init() override;

  // These are 120 seconds, or two minutes. The limit is fixed in code, while the number of drives
  // a day comes from the table.
  static constexpr int MAX_GUEST_WAIT_TIME_MS = 120000;
  // The size of the array follows from the list, but GetAllCarModel spells out a size of 4: with a
  // fifth id here that return type has to change too, or the code won't compile.
  static constexpr std::array CAR_MODEL_ID_LIST{1213, 1214, 1215, 1216};

  int GetMaxGuestWaitTimeMs() const { return MAX_GUEST_WAIT_TIME_MS; }
  const std::array<int, 4>& GetAllCarModel() const { return CAR_MODEL_ID_LIST; }
  int GetMaxDailyTestDriveNum() const { return testDriveConfig.maxDailyTestDriveNum; }
  // Takes how many drives are finished today, not the number of the coming one; 0 gives the timing
  // of the first.
  const TestDriveConfig::IntervalTimeConfig* GetAppearIntervalTimeConfig(int todayFinishNum) const;
  const TestDriveConfig::CoinRewardConfig& GetCoinRewardConfig() const {
    return testDriveConfig.coinRewardConfig;
  }
  int GetCoinRewardSec() const { return testDriveConfig.coinRewardSec; }
  int GetDiamondRewardNum() const { return testDriveConfig.diamondRewardNum; }
  const TestDriveConfig::RoadConfig* GetRoadConfig(int roadId) const;
  const std::vector<TestDriveConfig::RoadConfig>& GetAllRoadConfig() const {
    return testDriveConfig.roadList;
  }
  const TestDriveConfig::PropConfig* GetPropConfig(int propId) const;
  const std::vector<TestDriveConfig::PropConfig>& GetAllPropConfig() const {
    return testDriveConfig.propList;
  }
  const std::vector<TestDriveConfig::DemandGroupConfig>& GetAllDemandGroupConfig() const {
    return testDriveConfig.demandGroupList;
  }
  std::vector<const TestDriveConfig::DemandGroupConfig*> GetDemandGroupConfigByGuestNameId(
      const std::string& guestNameId) const;
  const TestDriveConfig::DemandGroupConfig* GetDemandGroupConfigById(int id) const;
  std::optional<std::string> RandomGuestHappyTalkContent() const;  // language keys
  std::optional<std::string> RandomGuestAngryTalkContent() const;

 private:
  // Until Init has run this holds the defaults: no drives a day and empty lists, in which no id is
  // found.
  TestDriveConfig testDriveConfig;
};

}  // namespace Tamber
