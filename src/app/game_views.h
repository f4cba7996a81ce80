#pragma once

#include <functional>
#include <string>

#include "engine/types/geometry.h"
#include "framework/plugins/share_platform_enum.h"
#include "framework/window_base.h"

namespace Tamber {

ENUMERATION(FirstTapEnum, LEVEL_UP, HOT_SELL)

// What lower layers ask of the windows and scenes, and no window answers by itself (that is for Open in
// shell/window_mgr.h). Each is filled in by the source file that can answer, when the program is loaded:
//   const bool isKnown = (gameViews.haveEffect = [] {...}) != nullptr;
// What is still empty does nothing.
struct GameViews {
  // In a window, or adds it to the one that is open; null when there is nothing to take.
  std::function<WindowBase*()> offerOfflineEarning;

  // Opens the window in which the player chooses where to share the game; it calls one of the two.
  std::function<void(Vec2 originUiPos, std::function<void(SharePlatformEnum)> select,
                     std::function<void()> cancel)>
      selectSharePlatform = [](Vec2, const auto&, const auto& cancel) { cancel(); };

  // What decides whether a window may pop up.
  std::function<bool()> isHotSellComplete = [] { return true; };  // no fever, nor its end, is on screen
  std::function<bool()> haveEffect = [] { return false; };        // an effect is running
  std::function<bool()> isInHardTutorial = [] { return false; };
  std::function<bool()> isOpeningShowroom = [] { return false; };  // the windows around a new one

  // ---- Tutorials ----
  std::function<void()> watchForTutorials;  // that begin when the player comes to something new
  std::function<void(std::function<void()> complete)> showBeginnerTutorial;
  std::function<void()> startFingerHints;
  std::function<void()> welcomeCarModel = [] {};  // one was won and has come to its place
  // Points at a button that can be used for the first time; with null, points no more.
  std::function<void(FirstTapEnum which, Object* button)> pointAt = [](FirstTapEnum, Object*) {};
  std::function<bool()> isPointing = [] { return false; };  // at such a button
  // Puts the finger of the hints at a place in the world of the user interface, and holds it down if that is
  // what helps there. Without a place it goes away.
  std::function<void(std::function<Vec2()> place, bool isHeld)> pointForHint = [](const auto&, bool) {};

  std::function<bool()> isMockAdOn = [] { return false; };  // the developers' switch that skips all videos
};

inline GameViews gameViews;

}  // namespace Tamber
