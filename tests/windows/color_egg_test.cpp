#include "data/tables/easter_egg_config.h"
#include "scene/egg/check_many_click.h"
#include "services/ad_platform_svr.h"
#include "services/car_skin_svr.h"
#include "services/car_svr.h"
#include "services/easter_egg_svr.h"
#include "windows/change_skin/change_skin_window.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

constexpr int EGG = 1, SKIN = 1, CAR = 1, STOOL = 1, FIRST_SHOWROOM = 1;
using enum EasterEggClueTypeEnum;

class ColorEggs : public WindowTest {
 protected:
  static EasterEggSvr& Eggs() { return *EasterEggSvr::INSTANCE; }
  // All clues of the first egg, and the hammers that the last one brings.
  static void SolveFirstEgg() {
    Eggs().AddEasterEggClueProgress(CLICK_TARGET_ITEM, STOOL, 1);
    while (CarSvr::INSTANCE->UpgradeNormalCarLevel(FIRST_SHOWROOM, CAR, false)) {
    }
    AdPlatformSvr::INSTANCE->CheatAddAdCount(1);
    AdPlatformSvr::INSTANCE->CheatAddAdCount(1);
    AdPlatformSvr::INSTANCE->CheatAddAdCount(1);
  }
  ChangeSkinWindow* Look(int sceneId) {
    return dynamic_cast<ChangeSkinWindow*>(Open<int, int>("ChangeSkinWindow", sceneId, 0));
  }
};

TEST_F(ColorEggs, ThreeTapsWithinTwoSecondsFindAClue) {
  auto* stool = Instantiate<CheckManyClick>("Prefab/StoreScene/HiddenClue");
  const auto tap = [&](double pause) {
    for (int i = 0; i < 3; ++i) {
      stool->ClickAction();
      game.Play(pause);
    }
    return Eggs().GetEasterEggFinishClueNumber(EGG);
  };
  EXPECT_EQ(tap(1.1), 0);
  game.Play(3);
  EXPECT_EQ(tap(0.9), 1);
  EXPECT_FALSE(stool->GetObject().IsActive());
}

TEST_F(ColorEggs, AnEggGivesItsSkinOnceHoweverOftenItIsTapped) {
  ChangeSkinWindow* window = Look(FIRST_SHOWROOM);
  game.Play(1);
  window->ResetAllCarSkinItem();  // as after a look at another showroom
  game.Play(1);
  SolveFirstEgg();  // the window notices
  const int hammers = Eggs().GetNormalHammerNumber();
  for (int taps = 0; taps < 10; ++taps) Tap("hammer");
  // Everything is booked before anything is shown.
  EXPECT_TRUE(CarSkinSvr::INSTANCE->CheckCarSkinUnlock(SKIN));
  EXPECT_EQ(Eggs().GetNormalHammerNumber(), hammers - 3);
  EXPECT_TRUE(window->animMask->IsActive());
  game.Play(12);
  EXPECT_FALSE(window->animMask->IsActive());
  EXPECT_EQ(window->carDb->GetObject().LocalScale().x, 190);  // ready for the next one
  EXPECT_TRUE(Tap("closeBtn"));
}

TEST_F(ColorEggs, ATapSendsTheNewSkinToItsCard) {
  ChangeSkinWindow* window = Look(FIRST_SHOWROOM);
  SolveFirstEgg();
  Tap("hammer");
  while (!window->stage->GetObject().IsActive()) game.Play(0.1);
  game.Play(0.3);
  Tap("animMask");
  game.Play(2);
  EXPECT_FALSE(window->animMask->IsActive());
  EXPECT_EQ(window->carDb->GetObject().LocalScale().x, 190);
}

TEST_F(ColorEggs, AnEggWithoutEnoughHammersStaysShut) {
  SolveFirstEgg();
  Eggs().AddNormalHammerNumber(-1);
  Look(FIRST_SHOWROOM);
  EXPECT_TRUE(Tap("hammer"));
  EXPECT_FALSE(CarSkinSvr::INSTANCE->CheckCarSkinUnlock(SKIN));
}

TEST_F(ColorEggs, HintsAreFreeTwiceADayAndThenCostAnAdvertisementWhichCountsItself) {
  Look(FIRST_SHOWROOM);
  ASSERT_TRUE(Tap("clueBtn"));
  EXPECT_TRUE(Tap("freeBtn"));
  EXPECT_TRUE(Tap("freeBtn"));
  game.Play(0.6);
  EXPECT_TRUE(Tap("freeBtn")) << "a double tap has taken one";
  EXPECT_FALSE(Tap("freeBtn"));
  AdPlatformSvr::INSTANCE->CheatAddAdCount(1);
  AdPlatformSvr::INSTANCE->CheatAddAdCount(1);
  EXPECT_TRUE(Tap("adBtn"));
  game.Play(1);
  EXPECT_EQ(Eggs().GetEasterEggFinishClueNumber(EGG), 1);
  EXPECT_FALSE(Tap("adBtn"));  // there is nothing left to hint at
}

}  // namespace
}  // namespace Tamber
