#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "app/player_facts.h"
#include "framework/big_number.h"

namespace Tamber {

// Callbacks with which the clock and the server ask the game's rules, which lie above them. The services fill this in
// when they start, and what is needed earlier in their answers.cpp; what is still empty does nothing.
struct GameRules {
  std::vector<std::function<void(int ms)>> onEachRefresh;  // the clocked services, in their order
  std::vector<std::function<void(int ms)>> onEachCountDownRefresh;
  std::function<void()> beforeQuit;  // the player closes the game; all is saved afterwards
  std::function<void(std::int64_t pauseMs)> stampPause;  // the start of the time away
  std::function<void()> saveAll;                         // every record, now
  std::function<BigNumber()> countTimeAway;  // after a return from the background: what was earned meanwhile
  std::function<bool()> hasFinishedBeginnerTutorial = [] { return true; };
  std::function<std::string()> getSavedGameId = [] { return std::string(); };  // also before the services run
  std::function<PlayerFacts()> describePlayer = [] { return PlayerFacts(); };
};

inline GameRules gameRules;

}  // namespace Tamber
