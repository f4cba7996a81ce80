#pragma once

#include <functional>
#include <optional>

#include "data/enums/item_enums.h"
#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Tamber {

// Where things fly to. Whoever owns a place fills it in when he comes alive; until then it is the middle of
// the screen. Places are those of the user interface's world, the trophy desk's that of the showrooms.
struct HomePlaces {
  std::function<Vec2(ItemTypeEnum)> getItemPoint = [](ItemTypeEnum) { return Vec2(); };  // in the top bar
  std::function<void(ItemTypeEnum)> greetItem = [](ItemTypeEnum) {};  // the last icon has arrived there
  std::function<Vec2()> getCarModelBtnPos = [] { return Vec2(); };    // in the left menu
  std::function<Vec2()> getEasterEggBtnPos = [] { return Vec2(); };   // in the top bar
  std::function<void()> greetEasterEggBtn = [] {};                    // a clue has arrived there
  std::function<Vec2()> getReputationIconPos = [] { return Vec2(); };
  std::function<Vec2()> getGuestUpgradeBtnPos = [] { return Vec2(); };
  std::function<std::optional<Vec2>(int trophyId)> getTrophyPos = [](int) { return std::nullopt; };
  std::function<void(int trophyId)> showTrophy = [](int) {};     // it has reached the desk
  std::function<int()> getStayedSceneId = [] { return 1; };      // the showroom in view
  std::function<bool()> showsStoreScenes = [] { return true; };  // and not the garage
  // Brings the camera back from the garage and then calls the action; never while the camera is locked.
  std::function<void(std::function<void()>)> goToStoreScenes = [](const auto& action) { action(); };
};

inline HomePlaces homePlaces;

}  // namespace Tamber
