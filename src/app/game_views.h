#pragma once

#include <functional>
#include <optional>
#include <string>

#include "data/enums/item_enums.h"
#include "data/enums/person_enums.h"
#include "engine/types/geometry.h"
#include "framework/big_number.h"
#include "framework/plugins/share_platform_enum.h"
#include "framework/window_base.h"

namespace Tamber {

ENUMERATION(FirstTapEnum, LEVEL_UP, HOT_SELL)

// A rich guest stands outside. The player looks at him, and lets him in or not.
struct BigStomachKingOffer {
  BigStomachKingAppearReasonEnum reason{};
  std::function<void()> considered, accepted, refused;
};

// Callbacks for all that lower layers ask of higher ones that show something, but for opening a window (Open in
// shell/window_mgr.h). Each layer that answers does so in its answers.cpp. What nobody answers has the plain
// outcome that stands here, so that a showroom also lives without home screen, windows and tutorials.
//
// Places are those of the user interface's world, the trophy desk's that of the showrooms.
struct GameViews {
  using Action = std::function<void()>;

  // ---- Windows ----
  // In a window, or adds it to the one that is open; null when there is nothing to take.
  std::function<WindowBase*()> offerOfflineEarning = [] { return nullptr; };
  // Opens the window in which the player chooses where to share the game; it calls one of the two.
  std::function<void(Vec2 originUiPos, std::function<void(SharePlatformEnum)> select, Action cancel)>
      selectSharePlatform = [](Vec2, const auto&, const auto& cancel) { cancel(); };

  // ---- Whether a window may pop up ----
  std::function<bool()> isHotSellComplete = [] { return true; };  // no fever, nor its end, is on screen
  std::function<bool()> haveEffect = [] { return false; };        // an effect is running
  std::function<bool()> isInHardTutorial = [] { return false; };
  std::function<bool()> isOpeningShowroom = [] { return false; };  // the windows around a new one

  // ---- Where the player is ----
  std::function<bool()> isPlayerThere = [] { return true; };     // or has left the game open, and gone away
  std::function<bool()> showsStoreScenes = [] { return true; };  // and not the garage
  // Brings the camera back from the garage and then calls the action; never while the camera is locked.
  std::function<void(Action)> goToStoreScenes = [](const Action& action) { action(); };
  // All buttons fade away, for whoever needs the whole screen for a while.
  std::function<void(bool state)> showHud = [](bool) {};
  std::function<void(float units)> liftCamera = [](float) {};  // above the showroom

  // ---- Where things fly to, and who is told that they have arrived ----
  std::function<Vec2(ItemTypeEnum)> getItemPoint = [](ItemTypeEnum) { return Vec2(); };  // in the top bar
  std::function<void(ItemTypeEnum)> greetItem = [](ItemTypeEnum) {};
  std::function<Vec2()> getEasterEggBtnPos = [] { return Vec2(); };
  std::function<void()> greetEasterEggBtn = [] {};
  std::function<std::optional<Vec2>(int trophyId)> getTrophyPos = [](int) { return std::nullopt; };
  std::function<void(int trophyId)> showTrophy = [](int) {};
  std::function<Vec2()> getCarModelBtnPos = [] { return Vec2(); };
  std::function<Vec2()> getReputationIconPos = [] { return Vec2(); };
  std::function<Vec2()> getGuestUpgradeBtnPos = [] { return Vec2(); };
  std::function<void(Vec2 from)> playHotSellCoinFly = [](Vec2) {};  // a buyer pays in a fever

  // ---- The buttons of the home screen ----
  // Do what a tap on the car's button does: unlock or upgrade it if the player can pay; or for an advertisement.
  std::function<void(int carId)> clickCarButton = [](int) {};
  std::function<void(int carId)> clickCarButtonByAd = [](int) {};
  std::function<bool(Vec2 scenePos)> isBlockByLeftMenu = [](Vec2) { return false; };
  std::function<void()> showNoviceBtn = [] {};

  // ---- Fevers ----
  std::function<void(Vec2 pos)> tryCreateHotSellStar = [](Vec2) {};  // a buyer leaves one there
  std::function<void(BigNumber coin)> increaseHotSellRealEarn = [](BigNumber) {};

  // ---- Guests who want something of the player ----
  std::function<void(const BigStomachKingOffer&)> offerBigStomachKing = [](const BigStomachKingOffer& offer) {
    offer.considered();
    offer.accepted();
  };
  std::function<bool()> isBigStomachKingOffered = [] { return false; };  // and not yet answered
  std::function<void()> onGuestAngryLeave = [] {};
  std::function<bool()> isWaiterTipsShowing = [] { return false; };

  // ---- Tutorials ----
  std::function<void()> watchForTutorials = [] {};  // that begin when the player comes to something new
  std::function<void(Action complete)> showBeginnerTutorial = [](const Action& complete) { complete(); };
  std::function<void()> startFingerHints = [] {};
  std::function<void()> welcomeCarModel = [] {};  // one was won and has come to its place
  // Points at a button that can be used for the first time; with null, points no more.
  std::function<void(FirstTapEnum which, Object* button)> pointAt = [](FirstTapEnum, Object*) {};
  std::function<bool()> isPointing = [] { return false; };  // at such a button
  // Puts the finger of the hints at a place in the world of the user interface, and holds it down if that is
  // what helps there. Without a place it goes away.
  std::function<void(std::function<Vec2()> place, bool isHeld)> pointForHint = [](const auto&, bool) {};

  // Whether the window at the end of the game takes over from whoever asks.
  std::function<bool()> tryFinishGame = [] { return false; };

  std::function<bool()> isMockAdOn = [] { return false; };  // the developers' switch that skips all videos
};

inline GameViews gameViews;

// What one layer answers, from the moment at which the program is loaded:
//   const Answers answers([](GameViews& views) { views.haveEffect = [] {...}; });
struct Answers {
  explicit Answers(void (*give)(GameViews&)) { give(gameViews); }
};

}  // namespace Tamber
