#include "services/store_scene_svr.h"
#include "windows/scene_map/new_scene_map.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

class SceneMapTest : public WindowTest {
 protected:
  static NewSceneMap& OpenAs(int showrooms) {
    StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
    for (int id = 2; id <= showrooms; ++id) StoreSceneSvr::INSTANCE->UnlockStoreScene(id);
    return *WindowMgr::instance->Show<NewSceneMap>(1);
  }
  static bool IsLocked(const NewSceneMap& map, std::size_t place) {
    return map.sceneList[place]->sceneImg->GetSprite()->GetName().ends_with("_1");
  }
};

TEST_F(SceneMapTest, DrivesToEachNewShowroomAndClosesByItself) {
  for (int showroom = 2; showroom <= 10; ++showroom) {
    NewSceneMap& map = OpenAs(showroom);
    const auto place = static_cast<std::size_t>(showroom - 1);
    map.UnlockScene();
    map.OnCloseBtnClick();
    game.Play(1);
    ASSERT_FALSE(WindowMgr::instance->NoWindow()) << "closed on the way";
    EXPECT_TRUE(IsLocked(map, place));
    for (int i = 0; i < 40 && IsLocked(map, place); ++i) game.Play(0.1, 0.1);
    const Vec3 parking = map.roadLists[place]->Children().front()->Position();
    EXPECT_LT((Vec2(map.moveCarParent->Position()) - Vec2(parking)).Length(), 0.01f) << showroom;
    EXPECT_EQ(map.moveCarDB->GetObject().IsActive(), showroom < 10);
    game.Play(2);
    ASSERT_TRUE(WindowMgr::instance->NoWindow()) << showroom;
  }
}

TEST_F(SceneMapTest, ATapEndsTheDrive) {
  for (const double tapAfter : {0.0, 0.5, 1.5}) {
    NewSceneMap& map = OpenAs(2);
    map.UnlockScene();
    game.Play(tapAfter, 0.1);
    Tap("mask");
    Tap("mask");
    game.Play(0.3, 0.1);
    EXPECT_FALSE(IsLocked(map, 1)) << tapAfter;
    game.Play(2);
    EXPECT_TRUE(WindowMgr::instance->NoWindow()) << tapAfter;
  }
}

TEST_F(SceneMapTest, ShowsHowFarThePlayerHasCome) {
  for (const int showrooms : {1, 4, 10}) {
    NewSceneMap& map = OpenAs(showrooms);
    map.Init();
    for (std::size_t place = 0; place < 10; ++place) {
      EXPECT_EQ(IsLocked(map, place), static_cast<int>(place) >= showrooms) << place;
    }
    EXPECT_EQ(map.moveCarDB->GetObject().IsActive(), showrooms < 10);
    EXPECT_FALSE(map.tailGas->IsActive());
    map.OnCloseBtnClick();
    game.Play(0.2);
    EXPECT_TRUE(WindowMgr::instance->NoWindow());
  }
}

}  // namespace
}  // namespace Tamber
