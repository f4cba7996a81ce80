#pragma once

#include <gtest/gtest.h>

#include "app/game_views.h"
#include "data/skeleton_data_loader.h"
#include "effects/effect_mgr.h"
#include "engine/input/input.h"
#include "engine/objects/template.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"
#include "engine/ui/button.h"
#include "framework/json_util.h"
#include "shell/object_mgr.h"
#include "shell/window_mgr.h"
#include "simulation/headless_game.h"
#include "support/tap_button.h"

namespace Tamber {

// A new player's game with all that windows stand on, and a finger that finds buttons by name. Every
// advertisement is watched at once.
class WindowTest : public testing::Test {
 protected:
  WindowTest() {
    JsonUtil::ToObject<SkeletonDataLoader>(*ReadResource(SkeletonDataLoader::PATH))->LoadAllData();
    World& world = World::Current();
    world.Make("pool")->Add<ObjectMgr>();
    Instantiate("Prefab/TextureMgr");
    Instantiate("Prefab/Audio/AudioMgr");
    Instantiate("Prefab/WindowMgr");
    Object* effects = world.Make("effects");
    effects->Add<EffectMgr>()->storeScene = effects->AddChild("storeScene");
    gameViews.isMockAdOn = [] { return true; };
  }
  ~WindowTest() override { gameViews.isMockAdOn = usual.isMockAdOn; }

  static void PressBack() {
    input.Back();
    input.BeginFrame();
    WindowMgr::instance->OnFrame();
    input.BeginFrame();
  }

  LogRecord log;
  HeadlessGame game;
  const GameViews usual = gameViews;
};

}  // namespace Tamber
