#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/enums/racing_enums.h"

// What the player has in the racing garage. Each record is saved under its own key.
namespace Tamber {

struct RacingCarData {
  int id = 0;
  RacingCarStateEnum state = RacingCarStateEnum::LOCK;
  int speed = 0;
  int acceleration = 0;
  int wheel = 0;
  int strikePower = 0;
  std::int64_t nextRepairFinishTimeMs = 0;
  std::int64_t remainRepairTimeMs = 0;
  bool upgradeReachMax = false;  // all four attributes
  FIELDS(RacingCarData, id, state, speed, acceleration, wheel, strikePower, nextRepairFinishTimeMs,
         remainRepairTimeMs, upgradeReachMax)

  // A fully upgraded car is a little better than its attributes say.
  double GetAttributeAdditionMultiple() const;
  double CalSpeed() const { return Calculate(speed); }
  double CalAcceleration() const { return Calculate(acceleration); }
  double CalWheel() const { return Calculate(wheel); }
  double CalStrikePower() const { return Calculate(strikePower); }
  std::string ToString() const;

 private:
  double Calculate(int attribute) const {
    return upgradeReachMax ? attribute * GetAttributeAdditionMultiple() : attribute;
  }
};

struct RacingCarPartData {
  RacingCarPartIdEnum id{};
  int num = 0;
  FIELDS(RacingCarPartData, id, num)
};

struct RacingTrophyData {
  int id = 0;
  int totalNum = 0;  // ever won
  int remainNum = 0;
  int level = 0;
  FIELDS(RacingTrophyData, id, totalNum, remainNum, level)
};

struct RacingContestData {
  int lastUseRacingCarId = 0;
  std::vector<int> hasWinFirstContestIdList;
  int remainContestNum = 0;  // that can still be started
  std::int64_t lastRecoverRemainContestNumTimeMs = 0;
  std::vector<int> unlockContestIdList;
  int currentRandomContestId = 0;  // the one on offer; -1 is none
  FIELDS(RacingContestData, lastUseRacingCarId, hasWinFirstContestIdList, remainContestNum,
         lastRecoverRemainContestNumTimeMs, unlockContestIdList, currentRandomContestId)
};

// Gifts of parts.
struct RacingSupportData {
  int normalSupportNum = 0;
  std::int64_t lastNormalReceiveTimeMs = 0;
  int specialSupportNum = 0;
  RacingCarPartIdEnum specialSupportDefaultSelectId{};
  FIELDS(RacingSupportData, normalSupportNum, lastNormalReceiveTimeMs, specialSupportNum,
         specialSupportDefaultSelectId)
};

}  // namespace Tamber
