#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/game_views.h"
#include "app/local_storage_mgr.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "engine/program/program.h"
#include "framework/localization_mgr.h"
#include "framework/sqlite_storage.h"
#include "scene/entrance/guest_line_up_mgr.h"
#include "scene/store_scene_mgr.h"
#include "services/main_svr.h"
#include "services/sign_in_svr.h"
#include "services/user_svr.h"
#include "shell/main_manager.h"
#include "shell/start_refusal.h"
#include "shell/window_mgr.h"
#include "support/full_disk.h"
#include "support/tap_button.h"
#include "support/temporary_folder.h"
#include "windows/open_scene_animation.h"
#include "windows/saved_game/damaged_save_window.h"
#include "windows/saved_game/unsaved_window.h"

namespace Tamber {
namespace {

// The whole game in this process, with a saved game of its own.
class StartUp : public testing::Test {
 protected:
  StartUp() { application.dataFolder = folder.path; }
  ~StartUp() override {
    MainManager::introducesGame = false;
    application = {};
    MainManager::wantedLanguage.reset();
  }

  // Starts the game at a scene, lets it run for a moment and do something, and quits it.
  void Play(
      const std::string& scene, const std::function<void()>& act = [] {}) {
    log.lines.clear();
    {
      World world;
      world.LoadScene(scene);
      Run(3);
      EXPECT_EQ(world.SceneName(), "Home");
      EXPECT_TRUE(MainManager::HasInit());
      act();
      world.ApplicationQuit();
    }
    MainSvr::Reset();
  }
  static void Run(double seconds) {
    for (double time = 0; time < seconds; time += 1.0 / 60) World::Current().Frame(1.0 / 60);
  }
  static OpenSceneAnimation* FindStory() {
    const auto stories = WindowMgr::instance->GetObject().AllBelow<OpenSceneAnimation>();
    return stories.empty() ? nullptr : stories.front();
  }
  std::vector<std::string> Milestones() const {
    std::vector<std::string> milestones;
    for (const std::string& line : log.lines) {
      const std::size_t start = line.find("=[GL_");
      if (start != std::string::npos)
        milestones.push_back(line.substr(start + 5, line.find(']') - start - 5));
    }
    return milestones;
  }

  const TemporaryFolder folder;
  LogRecord log;
};

TEST_F(StartUp, PassesItsMilestonesInOrderAndRunsAgain) {
  for (const bool isFirst : {true, false}) {
    Play("Init", [&] {
      EXPECT_EQ(UserSvr::INSTANCE->GetCoin(), isFirst ? 800 : 900);
      if (isFirst) UserSvr::INSTANCE->IncreaseCoin(100, {}, false);
      SignInSvr::INSTANCE->ReceiveSignInReward();  // so that no calendar opens by itself
    });
    std::vector<std::string> milestones = Milestones();
    EXPECT_THAT(milestones, testing::Contains(isFirst ? "StartNewUserAction" : "StartOldUserAction"));
    EXPECT_EQ(milestones.back(), "UserCanOperation");
    milestones.resize(12);
    EXPECT_THAT(milestones, testing::ElementsAre("EnterLoadingPage", "StartLoadGame", "HttpModuleLoadFinish",
                                                 "CheckShowAntiAddictionWindow", "StorageModuleLoadFinish",
                                                 "ConfigLoadFinish", "AdSdkInitFinish", "DataLoadFinish",
                                                 "OtherModuleInitFinish", "LoadSkeletonDataFinish",
                                                 isFirst ? "FirstLoadTime" : "NFLoadTime", "AllLoadTime"));
  }
}

TEST_F(StartUp, ComesBackToASceneThatWasOpenedDirectly) {
  Play("Home", [] { EXPECT_FALSE(World::Current().Find("LoadingPage")); });
}

TEST_F(StartUp, TellsNewPlayersAStoryWhileTheShowroomWaits) {
  MainManager::introducesGame = true;
  const auto canPlay = [&] { return Milestones().back() == "UserCanOperation"; };
  const auto doGuestsCome = [] {
    return StoreSceneMgr::instance->GetCurInner()->GetFacade()->guestLineUpMgr->IsGuestCreateEnable();
  };
  Play("Init", [&] {
    EXPECT_TRUE(FindStory());
    Run(14);
    EXPECT_FALSE(canPlay());
    EXPECT_FALSE(doGuestsCome());
    EXPECT_FALSE(gameViews.isInHardTutorial());
    Run(4);
    EXPECT_FALSE(FindStory());
    EXPECT_TRUE(gameViews.isInHardTutorial());
    SignInSvr::INSTANCE->ReceiveSignInReward();  // so that no calendar opens by itself
  });
  // Whoever left before the first lesson was over goes on without it.
  Play("Init", [&] {
    EXPECT_TRUE(canPlay());
    EXPECT_TRUE(doGuestsCome());
  });
}

TEST_F(StartUp, KeepsTheLanguageThatWasAskedFor) {
  MainManager::wantedLanguage = LanguageEnum::CHINESE_SIMPLIFIED;
  const auto isSimplified = [] {
    EXPECT_EQ(LocalizationMgr::INSTANCE->GetLocalizationText("common_diamond"), "钻石");
  };
  Play("Init", isSimplified);
  MainManager::wantedLanguage.reset();
  Play("Init", isSimplified);
}

// A new game would look as if all were lost.
TEST_F(StartUp, StopsAndTellsWhyWhenTheSavedGameIsOutOfReach) {
  const auto refusal = [] {
    World world;
    world.LoadScene("Init");
    Run(3);
    EXPECT_EQ(world.SceneName(), "Init");
    EXPECT_FALSE(MainManager::HasInit());
    const auto refusals = world.FindAll<StartRefusal>();
    const std::string text = refusals.empty() ? "" : refusals.front()->title->Get<Label>()->GetText();
    MainSvr::Reset();
    return text;
  };
  MainManager::wantedLanguage = LanguageEnum::CHINESE_SIMPLIFIED;
  {
    SqliteStorage otherGame;
    otherGame.Init("visitor", false);
    EXPECT_EQ(refusal(), "已经开门了");
  }
  std::filesystem::remove_all(application.dataFolder / "Storage");
  std::filesystem::create_directories(application.dataFolder / "Storage/data.sqlite");
  EXPECT_EQ(refusal(), "存档打不开");
}

TEST_F(StartUp, TellsAgainAndAgainThatNothingIsSavedAndMakesUpForIt) {
  const auto isTold = [] { return !World::Current().FindAll<UnsavedWindow>().empty(); };
  const auto close = [] { World::Current().FindAll<UnsavedWindow>().front()->Remove(); };
  Play("Init", [&] {
    SignInSvr::INSTANCE->ReceiveSignInReward();  // so that no calendar opens by itself
    Run(5);
    EXPECT_FALSE(isTold());
    {
      const FullDisk disk;
      UserSvr::INSTANCE->IncreaseDiamond(5);
      Run(5);
      ASSERT_TRUE(isTold());
      close();
      Run(60);
      EXPECT_FALSE(isTold());
      Run(150);
      ASSERT_TRUE(isTold());
      close();
      EXPECT_FALSE(mayClose());
      Run(1);
      EXPECT_TRUE(isTold());
      EXPECT_TRUE(mayClose()) << "who closes it again has read what he loses";
    }
    Run(2);
    EXPECT_FALSE(isTold());
    EXPECT_TRUE(mayClose());
    EXPECT_FALSE(LocalStorageMgr::INSTANCE->GetUnsavedSinceMs());
  });
}

// Bytes of the file: no number of SQLite's format, and no page at all.
TEST_F(StartUp, GoesOnWithWhatADamagedFileHeld) {
  std::int64_t diamonds = 0;
  Play("Init", [&] {
    SignInSvr::INSTANCE->ReceiveSignInReward();  // so that no calendar opens by itself
    diamonds = UserSvr::INSTANCE->GetDiamond();
  });
  for (const int at : {18, 47, 0}) {
    std::fstream(application.dataFolder / "Storage/data.sqlite").seekp(at) << '\5';
    Play("Init", [&] {
      EXPECT_GT(diamonds, 0);
      EXPECT_EQ(UserSvr::INSTANCE->GetDiamond(), diamonds);
      EXPECT_FALSE(World::Current().FindAll<DamagedSaveWindow>().empty());
    });
  }
}

TEST_F(StartUp, TellsOfALostGameBeforeANewOneBegins) {
  folder.Write("Storage/data.sqlite", std::string(5000, 'x'));
  MainManager::wantedLanguage = LanguageEnum::CHINESE_SIMPLIFIED;
  MainManager::introducesGame = true;
  Play("Init", [&] {
    ASSERT_EQ(World::Current().FindAll<DamagedSaveWindow>().size(), 1u);
    EXPECT_FALSE(FindStory());
  });
  Play("Init", [&] {
    const auto told = World::Current().FindAll<DamagedSaveWindow>();
    ASSERT_EQ(told.size(), 1u) << "he may not have seen it the first time";
    EXPECT_NE(told.front()->text->Get<Label>()->GetText().find("只好重新开张"), std::string::npos);
    EXPECT_TRUE(Tap("takeBtn"));
  });
  Play("Init", [&] { EXPECT_TRUE(World::Current().FindAll<DamagedSaveWindow>().empty()); });
}

TEST_F(StartUp, TheBackupIsAsNewAsTheLastGoodbye) {
  Play("Init", [] { UserSvr::INSTANCE->IncreaseDiamond(5000); });
  std::filesystem::remove(folder.path / "Storage/data.sqlite");
  Play("Init", [] { EXPECT_GE(UserSvr::INSTANCE->GetDiamond(), 5000); });
}

TEST(LoadingTime, IsReportedInTenthsOfSeconds) {
  const std::pair<std::int64_t, std::int64_t> cases[] = {
      {0, 0}, {12'345, 12'300}, {99'050, 99'000}, {250'000, 99'000}, {5'000'000'000, 99'000}};
  for (const auto& [elapsed, reported] : cases) EXPECT_EQ(MainManager::RoundLoadingTimeMs(elapsed), reported);
}

}  // namespace
}  // namespace Tamber
