#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "app/player_facts.h"
#include "framework/names.h"

namespace Tamber::inline Manager {

// What the application asks of the game above it. The services and windows fill these in when they are set
// up; what is still empty does nothing.
struct GameRules {
  std::vector<std::function<void(int ms)>> onEachRefresh;  // the clocked services, in their order
  std::vector<std::function<void(int ms)>> onEachCountDownRefresh;
  std::function<void()> stampPause;           // the start of the time away
  std::function<void()> saveAll;              // every record, now
  std::function<void()> offerOfflineEarning;  // after a return from the background
  std::function<PlayerFacts()> describePlayer = [] { return PlayerFacts(); };
};

inline GameRules gameRules;

}  // namespace Tamber::inline Manager
