#include "services/user_svr.h"
#include "windows/praise/gift_bag_window.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

const std::vector<ItemConfig> GIFTS = {{.type = ItemTypeEnum::DIAMOND, .number = 7},
                                       {.type = ItemTypeEnum::COIN, .number = 100}};

class GiftBagTest : public WindowTest {
 protected:
  static GiftBagWindow* Open(int boxNumber) {
    auto* window = WindowMgr::instance->Show<GiftBagWindow>(1);
    window->Init(GIFTS, boxNumber);
    return window;
  }
  static std::string IconOf(const GiftBagWindow* window, std::size_t tile) {
    return window->GetObject().AllBelow<GiftBagItem>(true)[tile]->iconImage->GetSprite()->GetName();
  }
};

TEST_F(GiftBagTest, PaysOnceWheneverTheFingerComes) {
  for (const double tapAfter : {0.3, 1.9, 2.6, 3.0, 3.2, 3.4, 3.6, 6.0}) {
    const std::int64_t before = UserSvr::INSTANCE->GetDiamond();
    Ref<GiftBagWindow> window = Open(1);
    EXPECT_EQ(UserSvr::INSTANCE->GetDiamond() - before, 7) << "the box counts as opened";
    game.Play(tapAfter, HeadlessGame::SMOOTH);
    window->GetClick();
    game.Play(6);
    EXPECT_EQ(UserSvr::INSTANCE->GetDiamond() - before, 7) << tapAfter;
    if (window) window->GetClick();
    game.Play(3);
    EXPECT_TRUE(WindowMgr::instance->NoWindow()) << tapAfter;
  }
}

TEST_F(GiftBagTest, PilesGrowWithTheBoxesOfTheDay) {
  struct Case {
    int box;
    const char* diamonds;
    const char* coins;
  };
  for (const Case& c :
       {Case{1, "diamond1", "cash2"}, Case{3, "diamond3", "cash6"}, Case{4, "diamond3", "cash6"}}) {
    GiftBagWindow* window = Open(c.box);
    EXPECT_TRUE(IconOf(window, 0).ends_with(c.diamonds)) << c.box;
    EXPECT_TRUE(IconOf(window, 1).ends_with(c.coins)) << c.box;
    window->Remove();
    game.Play(0.5);
  }
}

TEST_F(GiftBagTest, AnEmptyBoxIsNoWindow) {
  WindowMgr::instance->Show<GiftBagWindow>(1)->Init({});
  game.Play(0.2);
  EXPECT_TRUE(WindowMgr::instance->NoWindow());
}

}  // namespace
}  // namespace Tamber
