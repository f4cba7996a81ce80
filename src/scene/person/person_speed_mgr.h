#pragma once

#include "engine/types/fields.h"
#include "engine/types/instance.h"
#include "framework/names.h"

namespace Tamber {

// What gets better when a showroom has all its upgrades.
ENUMERATION(SkillTypeEnum, CHEF_COOK_TIME, WAITER_MOVE_SPEED, GUEST_MOVE_SPEED, GUEST_LINE_UP_TIME)

// How fast people walk, cars are built and guests arrive, in a fever, in a showroom with all upgrades, and on
// any other day.
class PersonSpeedMgr {
 public:
  static constexpr Instance<PersonSpeedMgr> INSTANCE{};

  float GetGuestMoveSpeed(int sceneId) const;  // units a second
  float GetGuestAniSpeed(float moveSpeed) const { return moveSpeed * 0.5f; }
  float GetWaiterMoveSpeed(int sceneId) const;
  float GetWaiterAniSpeed(float moveSpeed) const { return moveSpeed; }
  float GetChefCookTime(int sceneId) const;  // seconds for a car
  float GetChefAnimTimeScale() const;
  int GetLineUpGuestGenTimeSpace(int sceneId) const;  // milliseconds between two guests

  static float GetFullLevelValue(SkillTypeEnum skill);

 private:
  bool CheckFullLevel(int sceneId) const;
};

}  // namespace Tamber
