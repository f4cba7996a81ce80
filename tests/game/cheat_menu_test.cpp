#include <gtest/gtest.h>

#include "data/constants/application_module_config.h"
#include "devtools/cheat_menu.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "engine/program/play_script.h"
#include "home/home_camera_mgr.h"
#include "scene/store_scene_mgr.h"
#include "services/main_svr.h"
#include "services/user_svr.h"
#include "support/temporary_folder.h"

namespace Tamber {
namespace {

class CheatMenuTest : public testing::Test {
 protected:
  ~CheatMenuTest() override {
    world.ApplicationQuit();
    MainSvr::Reset();
    application = {};
    ApplicationModuleConfig::CUR_ENVIRONMENT = usual;
    ApplicationModuleConfig::looksAsForPlayers = true;
  }

  void StartIn(EnvironmentEnum environment) {
    application.dataFolder = folder.path;
    ApplicationModuleConfig::CUR_ENVIRONMENT = environment;
    ApplicationModuleConfig::looksAsForPlayers = false;
    world.LoadScene("Home");
    Run(120);
  }
  void Run(int frames) {
    for (int i = 0; i < frames; ++i) world.Frame(1.0 / 60);
  }

  const EnvironmentEnum usual = ApplicationModuleConfig::CUR_ENVIRONMENT;
  TemporaryFolder folder;
  World world;
};

TEST_F(CheatMenuTest, IsNotForPlayers) {
  StartIn(EnvironmentEnum::PROD);
  EnableLog(true);
  EXPECT_FALSE(CheatMenu::instance);
}

TEST_F(CheatMenuTest, EveryButtonWorks) {
  StartIn(EnvironmentEnum::TEST);
  CheatMenu& menu = *CheatMenu::instance;
  menu.CheatMenuShow();
  int count = 0;
  for (Button* button : menu.cheatMenu->Find("buttons")->AllBelow<Button>()) {
    std::vector<std::string> faults;
    const LogSink sink([&](LogType type, const std::string& line, const std::string&) {
      const bool missesServer = line.starts_with("GetLatestVersion");  // there is none in a test
      if (type != LogType::LOG && !missesServer) faults.push_back(line);
    });
    button->onClick.Invoke();
    Run(10);
    EXPECT_EQ(faults, std::vector<std::string>{}) << button->GetObject().name;
    ++count;
  }
  EXPECT_GT(count, 25);
}

TEST_F(CheatMenuTest, WhatNeedsPeopleDoesNothingInALockedShowroom) {
  StartIn(EnvironmentEnum::TEST);
  HomeCameraMgr::instance->GoToStoreScene(2, 0);
  Run(10);
  EXPECT_FALSE(StoreSceneMgr::GetCurInnerGuestMgr());
  for (const char* cheat : {"egg_story", "trucks"}) PlayScript::cheats.at(cheat)("1");
}

TEST_F(CheatMenuTest, GivesMoneyOfTheChosenKinds) {
  StartIn(EnvironmentEnum::DEV);
  CheatMenu& menu = *CheatMenu::instance;
  const UserSvr& user = *UserSvr::INSTANCE;
  const BigNumber coins = user.GetCoin(), exp = user.GetExp();
  const std::int64_t diamonds = user.GetDiamond();
  menu.coinToggle->Set(false);
  menu.diamondToggle->Set(true);
  menu.AddItem1bb();
  EXPECT_EQ(user.GetDiamond(), diamonds + 100000);
  EXPECT_TRUE(user.GetCoin() == coins && user.GetExp() == exp);

  menu.diamondToggle->Set(false);
  menu.coinToggle->Set(true);
  menu.itemRateSlider->Set(3);
  menu.AddItemByRate();
  EXPECT_TRUE(user.GetCoin() == coins * BigNumber(4)) << user.GetCoin().ToString();
}

}  // namespace
}  // namespace Tamber
