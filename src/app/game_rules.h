#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "app/player_facts.h"
#include "app/server/server_results.h"
#include "framework/big_number.h"
#include "framework/language_enum.h"
#include "framework/names.h"

namespace Tamber::inline Manager {

class AudioSettings;

using VersionInfo = std::shared_ptr<LatestVersionDTO::VersionInfoDTO>;

// What the application asks of the game above it. The services and windows fill these in when they are set
// up; what is still empty does nothing.
struct GameRules {
  std::vector<std::function<void(int ms)>> onEachRefresh;  // the clocked services, in their order
  std::vector<std::function<void(int ms)>> onEachCountDownRefresh;
  std::function<void()> beforeQuit;           // the player closes the game; all is saved afterwards
  std::function<void()> stampPause;           // the start of the time away
  std::function<void()> saveAll;              // every record, now
  std::function<void()> countTimeAway;        // after a return from the background: what was earned meanwhile
  std::function<void()> offerOfflineEarning;  // shows it to the player
  std::function<PlayerFacts()> describePlayer = [] { return PlayerFacts(); };
  AudioSettings* audioSettings = nullptr;  // the player's choices about sound

  std::function<LanguageEnum()> getLanguage = [] { return LanguageEnumUtil::GetSystemLanguage(); };
  std::function<void(LanguageEnum)> switchLanguage;  // and remembers it

  // What decides whether a window may pop up, and which.
  std::function<bool()> isHotSellComplete = [] { return true; };  // no fever, nor its end, is on screen
  std::function<bool()> haveEffect = [] { return false; };        // an effect is running
  std::function<bool()> isInHardTutorial = [] { return false; };
  std::function<bool(const std::string& adName)> cannotWatchRewardAd = [](const std::string&) {
    return true;
  };
  std::function<void(BigNumber totalNeedCoin)> showCoinNotEnoughWindow;
  std::function<void(const VersionInfo& version, std::function<void()> removed)> showVersionUpgradeWindow;
};

inline GameRules gameRules;

}  // namespace Tamber::inline Manager
