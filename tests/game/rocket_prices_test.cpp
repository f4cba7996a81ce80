#include "engine/program/play_script.h"
#include "game/home_screen_test.h"
#include "home/car_button/dish_upgrade_button_collection.h"
#include "services/user_svr.h"
#include "windows/coin_not_enough_window.h"

namespace Tamber {
namespace {

TEST_F(HomeScreenTest, SteadyTapsOnTheRocketPayNoDiamonds) {
  PlayScript::cheats.at("showroom")("10");
  Run(1);
  PlayScript::cheats.at("rocket_levels")("40");
  UserData& purse = UserSvr::INSTANCE->data;
  purse.coin = 1e30;
  purse.diamond = 1000;
  DishUpgradeButton& button = *DishUpgradeButtonCollection::instance->buttonList[0];
  for (int tap = 0; tap < 30; ++tap) {
    Run(tap % 2 ? 0.15 : 0.7);
    button.OnClick();
  }
  EXPECT_EQ(purse.diamond, 1000);
  Run(1);
  button.OnClick();
  EXPECT_LT(purse.diamond, 1000);
}

// The last of quick taps finds no coins any more.
TEST_F(HomeScreenTest, ARoundOfBuyingEndsWithATapThatOpensNothing) {
  DishUpgradeButton& button = *DishUpgradeButtonCollection::instance->buttonList[0];
  UserSvr::INSTANCE->data.coin = 1000;
  while (button.CanClick()) button.OnClick();
  for (const bool isWindowOpen : {false, false, true}) {
    Run(0.4);
    button.OnClick();
    EXPECT_EQ(WindowMgr::instance->GetObject().GetBelow<CoinNotEnoughWindow>() != nullptr, isWindowOpen);
  }
}

}  // namespace
}  // namespace Tamber
