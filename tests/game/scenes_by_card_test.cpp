#include <gtest/gtest.h>

#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "home/home_camera_mgr.h"
#include "services/main_svr.h"
#include "support/imitated_card.h"
#include "support/temporary_folder.h"

namespace Tamber {
namespace {

// The real game, wherever its camera may stand, looks the same with a graphics card and without one.
TEST(ScenesByCard, LookAsPainted) {
  const TemporaryFolder folder;
  application.dataFolder = folder.path;
  ImitatedCard imitated(screen.width, screen.height);
  imitated.MakeRenderer();
  ASSERT_TRUE(imitated.renderer) << SDL_GetError();
  GpuRenderer card(imitated.renderer);
  SoftwareRenderer renderer(2);
  DrawList list;
  const auto compare = [&](const std::string& place) {
    DrawWorld(list);
    EXPECT_GT(list.Size(), 50u);
    renderer.Paint(list, screen.width, screen.height, {});
    ASSERT_TRUE(card.Draw(list, {}));
    const Difference difference(renderer.GetPicture(), imitated.Read());
    EXPECT_LT(difference.average, 1) << place;  // every veil over the whole screen rounds anew
    EXPECT_LT(difference.visible, 2) << place;
  };
  {
    World world;
    world.LoadScene("Home");
    const auto run = [&] {
      for (int i = 0; i < 120; ++i) world.Frame(1.0 / 60);
    };
    run();
    for (const int sceneId : {1, 2, 10}) {
      HomeCameraMgr::instance->GoToStoreScene(sceneId, 0);
      run();
      compare("showroom " + std::to_string(sceneId));
    }
    HomeCameraMgr::instance->HorGoToScene(SceneTypeEnum::RACING_SCENE, 0);
    run();
    compare("garage");
    world.ApplicationQuit();
  }
  MainSvr::Reset();
  application = {};
}

}  // namespace
}  // namespace Tamber
