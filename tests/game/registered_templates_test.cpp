#include <gtest/gtest.h>

#include <algorithm>

#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "shell/object_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {
namespace {

// The managers of a showroom are parts of its layout.
bool IsPartOfLayout(const std::string& path) { return path.starts_with("Prefab/StoreScene/StoreSceneMgr/"); }

// The lists name every window and pooled object of the finished game; those whose class is still to be
// written need no template yet.
TEST(RegisteredTemplates, CarryTheClassThatIsAskedFor) {
  World world;
  Object* asleep = world.Make("asleep");  // so that no component begins to work
  asleep->SetActive(false);
  int built = 0;
  for (const auto* paths : {&WindowMgr::OBJ_TYPE_2_PATH_DICT, &ObjectMgr::OBJ_TYPE2_PATH_DICT}) {
    for (const auto& [className, path] : *paths) {
      if (!ComponentKind::Find(className) || IsPartOfLayout(path)) continue;
      ++built;
      const Object* top = HasTemplate(path) ? Instantiate(path, asleep) : nullptr;
      EXPECT_TRUE(top) << className << " needs " << path;
      if (!top) continue;
      EXPECT_TRUE(std::ranges::any_of(
          top->Components(),
          [&](const auto& component) { return component->GetKind().type->name == className; }))
          << path << " has no " << className;
    }
  }
  EXPECT_GT(built, 0);
}

}  // namespace
}  // namespace Tamber
