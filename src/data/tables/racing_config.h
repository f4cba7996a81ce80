#pragma once

#include <string>
#include <vector>

#include "data/enums/racing_enums.h"
#include "framework/big_number.h"

// The racing garage. Every name is the end of a language key.
namespace Tamber {

struct RacingCarData;

struct RacingCarConfig {
  int acceleration = 0;
  int accelerationLimit = 0;
  int iconId = 0;
  int id = 0;
  std::string nameId;
  union {  // the road that the car likes best; a table may use either name
    RacingRoadTypeEnum prefabRoadType{}, preferRoadType;
  };
  int speed = 0;
  int speedLimit = 0;
  int strikePower = 0;
  int strikePowerLimit = 0;
  RacingCarUnlockConditionEnum unlockCondition = RacingCarUnlockConditionEnum::NONE;
  int unlockRequireId = 0;     // the star of the trophies that count
  int unlockRequireValue = 0;  // trophies or advertisements
  int wheel = 0;
  int wheelLimit = 0;
  FIELDS(RacingCarConfig, acceleration, accelerationLimit, iconId, id, nameId, prefabRoadType, preferRoadType,
         speed, speedLimit, strikePower, strikePowerLimit, unlockCondition, unlockRequireId,
         unlockRequireValue, wheel, wheelLimit)

  std::string GetName() const { return "car_name_" + nameId; }
  bool CheckUpgradeReachMax(const RacingCarData& data) const;
  // What is still missing, for the player to read. Passed are the trophies or advertisements so far.
  std::string GetRacingCarUnlockTips(int curUnlockConditionReachValue) const;
};

struct RacingContestConfig {
  int id = 0;
  int trophyId = 0;
  int iconId = 0;
  int difficulty = 0;
  RacingRoadTypeEnum roadType{};
  int trophyNumLimit = 0;        // with so many of its trophies won, it is offered no more
  int unlockNeedTrophyStar = 0;  // any trophy of that star; 0 is open from the start
  int standardTime = 0;          // milliseconds, for a car of the standard attribute
  int standardAttribute = 0;
  int rewardCoinEarningMinute = 0;
  int rewardDiamond = 0;
  int rewardCarPartNum = 0;
  std::vector<RacingDriveEventTypeEnum> driveEventList;
  std::vector<int> playerIdList;
  FIELDS(RacingContestConfig, id, trophyId, iconId, difficulty, roadType, trophyNumLimit,
         unlockNeedTrophyStar, standardTime, standardAttribute, rewardCoinEarningMinute, rewardDiamond,
         rewardCarPartNum, driveEventList, playerIdList)
};

struct RacingCarDriveEventConfig {
  RacingDriveEventTypeEnum type = RacingDriveEventTypeEnum::NONE;
  int operatorBtnIconId = 0;
  std::string nameId;
  FIELDS(RacingCarDriveEventConfig, type, operatorBtnIconId, nameId)

  std::string GetTipsWord() const { return "racing_contest_drive_event_tip_" + nameId; }
};

struct RacingTrophyConfig {
  int id = 0;
  int iconId = 0;
  int star = 0;
  std::string nameId;
  FIELDS(RacingTrophyConfig, id, iconId, star, nameId)

  std::string GetName() const { return "racing_trophy_name_" + nameId; }
};

struct RacingTrophyUpgradeConfig {
  int level = 0;
  int num = 0;  // trophies of a kind, ever won, for the next level
  FIELDS(RacingTrophyUpgradeConfig, level, num)
};

struct RacingCarPartConfig {
  RacingCarPartIdEnum id{};
  int iconId = 0;
  std::string nameId;
  RacingAttributeTypeEnum growAttributeType{};
  FIELDS(RacingCarPartConfig, id, iconId, nameId, growAttributeType)

  std::string GetName() const { return "racing_car_part_name_" + nameId; }
};

struct RacingPlayerConfig {
  int id = 0;
  int iconId = 0;
  int carId = 0;
  int carSkinId = 0;
  std::vector<float> costTimeRateList;  // by drive event
  std::string nameId;
  FIELDS(RacingPlayerConfig, id, iconId, carId, carSkinId, costTimeRateList, nameId)

  std::string GetName() const { return "racing_player_name_" + nameId; }
  bool HasCarSkin() const { return carSkinId > 0; }
};

struct RacingCarUpgradeCostConfig {
  int startAttributeVal = 0;  // up to the next entry's
  BigNumber costCoin;
  FIELDS(RacingCarUpgradeCostConfig, startAttributeVal, costCoin)
};

struct RacingCarTotalConfig {
  std::vector<RacingCarConfig> carConfigList;
  std::vector<RacingContestConfig> contestConfigList;
  std::vector<RacingCarDriveEventConfig> driveEventConfigList;
  std::vector<RacingTrophyConfig> trophyConfigList;
  std::vector<RacingTrophyUpgradeConfig> trophyUpgradeConfigList;
  std::vector<RacingCarPartConfig> carPartConfigList;
  std::vector<RacingPlayerConfig> playerConfigList;
  std::vector<RacingCarUpgradeCostConfig> carPartUpgradeCostConfigList;
  FIELDS(RacingCarTotalConfig, carConfigList, contestConfigList, driveEventConfigList, trophyConfigList,
         trophyUpgradeConfigList, carPartConfigList, playerConfigList, carPartUpgradeCostConfigList)
};

}  // namespace Tamber
