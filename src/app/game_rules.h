#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "app/player_facts.h"
#include "app/server/server_results.h"
#include "engine/types/geometry.h"
#include "framework/big_number.h"
#include "framework/language_enum.h"
#include "framework/plugins/share_platform_enum.h"

namespace Tamber::inline Manager {

class AudioSettings;

using VersionInfo = std::shared_ptr<LatestVersionDTO::VersionInfoDTO>;

// What the application asks of the game above it. The services and windows fill these in when they are set
// up; what is still empty does nothing.
struct GameRules {
  std::vector<std::function<void(int ms)>> onEachRefresh;  // the clocked services, in their order
  std::vector<std::function<void(int ms)>> onEachCountDownRefresh;
  std::function<void()> beforeQuit;  // the player closes the game; all is saved afterwards
  std::function<void(std::int64_t pauseMs)> stampPause;  // the start of the time away
  std::function<void()> saveAll;                         // every record, now
  std::function<BigNumber()> countTimeAway;   // after a return from the background: what was earned meanwhile
  std::function<void()> offerOfflineEarning;  // in a window, or adds it to the one that is open
  std::function<PlayerFacts()> describePlayer = [] { return PlayerFacts(); };
  AudioSettings* audioSettings = nullptr;  // the player's choices about sound

  std::function<LanguageEnum()> getLanguage = [] { return LanguageEnumUtil::GetSystemLanguage(); };
  std::function<void(LanguageEnum)> switchLanguage;  // and remembers it

  // What decides whether a window may pop up, and which.
  std::function<bool()> isHotSellComplete = [] { return true; };  // no fever, nor its end, is on screen
  std::function<bool()> haveEffect = [] { return false; };        // an effect is running
  std::function<bool()> isInHardTutorial = [] { return false; };
  std::function<bool()> hasFinishedBeginnerTutorial = [] { return true; };
  std::function<bool(const std::string& adName)> cannotWatchRewardAd = [](const std::string&) {
    return true;
  };
  std::function<void(BigNumber totalNeedCoin)> showCoinNotEnoughWindow;
  std::function<void()> showActivitySignInWindow;
  std::function<void(const VersionInfo& version, std::function<void()> removed)> showVersionUpgradeWindow;

  // Advertisements, counted and allowed by their position.
  using AdPermission = std::function<bool(const std::string& position)>;
  std::function<void()> onAdClick = [] {};  // a rewarded one: asked for, begun, watched to the end
  std::function<void()> onAdShow = [] {};
  std::function<void()> onAdWatched = [] {};
  AdPermission canShowBannerAd = [](const std::string&) { return false; };
  AdPermission canShowFullScreenAd = [](const std::string&) { return false; };
  std::function<void(const std::string& position)> onFullScreenAdShow = [](const std::string&) {};
  std::function<bool()> isMockAdOn = [] { return false; };  // the developers' switch that skips them all

  // Opens the window in which the player chooses where to share the game; it calls one of the two.
  std::function<void(Vec2 originUiPos, std::function<void(SharePlatformEnum)> select,
                     std::function<void()> cancel)>
      selectSharePlatform = [](Vec2, const auto&, const auto& cancel) { cancel(); };
};

inline GameRules gameRules;

}  // namespace Tamber::inline Manager
