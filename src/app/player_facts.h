#pragma once

#include <cstdint>
#include <string>

#include "framework/names.h"

namespace Tamber {

// What reports and analytics tell about the player and this run of the game. Times are milliseconds.
struct PlayerFacts {
  bool isKnown = false;  // false until the services are up; everything else is then as good as nothing
  std::string gameId;    // of the saved user
  int level = 0;
  int highestSceneId = 0;  // of the showrooms that are open
  bool hadAnyVip = false;

  std::int64_t firstLoginTimeMs = 0;
  bool isFirstTimePlay = false;  // this is the first run
  bool duringNewUserRegisterDay = false;
  std::int64_t onlineTimeMs = 0;  // today
  std::int64_t totalOnlineTimeMs = 0;

  std::string loginId;      // of this run
  int curLoginAdCount = 0;  // rewarded advertisements watched in this run, today and ever
  int todayAdCount = 0;
  int totalAdCount = 0;
};

}  // namespace Tamber
