#include "engine/platform/clipboard.h"
#include "framework/game_toast.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "windows/user/user_detail_window.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

class UserDetailTest : public WindowTest {
 protected:
  UserDetailWindow* Open() {
    auto* window = WindowMgr::instance->Show<UserDetailWindow>(1);
    game.Play(0.1, 0.1);
    return window;
  }
  // Answers whether the game has said anything.
  bool TapVersion(int times) {
    for (int i = 0; i < times; ++i) {
      Tap("versionNumberBtn");
      game.Play(0.5);
    }
    return !WindowMgr::instance->GetObject().AllBelow<GameToast>().empty();
  }
};

TEST_F(UserDetailTest, TenQuickTapsBringUpTheSecret) {
  Open();
  EXPECT_FALSE(TapVersion(9));
  game.Play(2);
  EXPECT_FALSE(TapVersion(9));
  EXPECT_TRUE(TapVersion(1));
}

TEST_F(UserDetailTest, RemindsOfTheNewsUntilTheyWereSeen) {
  struct Case {
    int highest;
    bool isReminded;
  };
  for (const Case& c : {Case{2, false}, Case{3, true}, Case{9, false}}) {
    StoreSceneSvr::INSTANCE->data.highestLevelSceneId = c.highest;
    UserDetailWindow* window = Open();
    EXPECT_EQ(window->followBtnRedDotImg->IsActive(), c.isReminded) << c.highest;
    if (c.isReminded) Tap("followBtn");
    EXPECT_FALSE(window->followBtnRedDotImg->IsActive());
    window->Remove();
    game.Play(0.1, 0.1);
  }
}

TEST_F(UserDetailTest, CopiesTheIdOfThePlayer) {
  Open();
  EXPECT_TRUE(Tap("copyBtn"));
  EXPECT_EQ(ReadClipboard(), UserSvr::INSTANCE->GetGameId());
}

}  // namespace
}  // namespace Tamber
