#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "shell/object_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {
namespace {

// The managers of a showroom are parts of its layout.
bool IsPartOfLayout(const std::string& path) { return path.starts_with("Prefab/StoreScene/StoreSceneMgr/"); }

// What the lists name for phones, or for nobody: these have no class here.
const std::set<std::string> NOT_HERE = {"GamePauseWindow",
                                        "NetWarmingWindow",
                                        "NetLoadingWindow",
                                        "GameVersionUpgradeWindow",
                                        "CarModelDispatchSuccessWindow",
                                        "SceneEffectMgr",
                                        "CommonUpgradeFx",
                                        "BottomBtnClickEffect",
                                        "CoinDropItem",
                                        "ManyDiamondRemoveFx",
                                        "FeatureDishGuestGetCoinEffect",
                                        "StoreSceneDarkEffect"};

TEST(RegisteredTemplates, CarryTheClassThatIsAskedFor) {
  World world;
  Object* asleep = world.Make("asleep");  // so that no component begins to work
  asleep->SetActive(false);
  for (const auto* paths : {&WindowMgr::OBJ_TYPE_2_PATH_DICT, &ObjectMgr::OBJ_TYPE2_PATH_DICT}) {
    for (const auto& [className, path] : *paths) {
      EXPECT_EQ(ComponentKind::Find(className) == nullptr, NOT_HERE.contains(className)) << className;
      if (NOT_HERE.contains(className) || IsPartOfLayout(path)) continue;
      const Object* top = HasTemplate(path) ? Instantiate(path, asleep) : nullptr;
      EXPECT_TRUE(top) << className << " needs " << path;
      if (!top) continue;
      EXPECT_TRUE(std::ranges::any_of(
          top->Components(),
          [&](const auto& component) { return component->GetKind().type->name == className; }))
          << path << " has no " << className;
    }
  }
}

}  // namespace
}  // namespace Tamber
