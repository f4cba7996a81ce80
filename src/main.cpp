/*
 * Turns the command line into settings of the game, runs the engine and answers the exit status.
 * The settings are static and are written before RunProgram, because its callback and the game's
 * start rely on them. Once the program has ended, data that is still unsaved is reported to the
 * user and can change the status.
 */
#include "app/game_views.h"
#include "app/local_storage_mgr.h"
#include "data/constants/application_module_config.h"
#include "devtools/console.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "engine/platform/tell_user.h"
#include "engine/program/program.h"
#include "engine/ui/touch_system.h"
#include "options.h"
#include "services/main_svr.h"
#include "shell/main_manager.h"

namespace {

// Only here does anybody tap: tests and simulations play by themselves, and are always there.
const Tamber::Answers presence([](Tamber::GameViews& views) {
  // The player counts as present until 300 seconds have passed without a touch: at 299 still
  // there, at 300 gone.
  views.isPlayerThere = [] {
    constexpr double GONE_SECONDS = 5 * 60;
    return engine::touchSystem.SecondsUntouched() < GONE_SECONDS;
  };
});

}  // namespace

int main(int argc, char** argv) {
  using Tamber::MainManager;
  const auto [options, exitStatus] = ReadOptions(argc, argv);
  // After --help or a wrong option nothing of the game has been started yet, so there is nothing
  // to save or reset.
  if (exitStatus) return *exitStatus;
  if (!options.scene.empty()) MainManager::sceneToGoAfterInit = options.scene;
  if (!options.language.empty()) {
    MainManager::wantedLanguage = Quillon::LanguageEnumUtil::ParseFromSystemLanguage(options.language);
  }
  MainManager::introducesGame = !options.isForExperts;
  auto& environment = Tamber::ApplicationModuleConfig::CUR_ENVIRONMENT;
  // Scripts use cheats and read the log, but see the game as its players do.
  if (!options.playFile.empty()) environment = Tamber::EnvironmentEnum::TEST;
  Tamber::ApplicationModuleConfig::looksAsForPlayers = !options.isForDeveloper && !options.playFile.empty();
  // Comes after the line for scripts on purpose: with both --play and --developer, DEV replaces
  // TEST, and looksAsForPlayers is false.
  if (options.isForDeveloper) environment = Tamber::EnvironmentEnum::DEV;
  engine::application.isEditor = options.isForDeveloper;
  int status = engine::RunProgram(options, "把车卖上天", [] {
    if (const engine::Sprite* icon = engine::FindSprite("drawings/icon")) engine::screen.SetIcon(*icon);
    if (Tamber::ApplicationModuleConfig::IsForDevelopers()) {
      Quillon::Console::GetInstance()->Init();
    } else {
      engine::EnableLog(false);
    }
    MainManager::GoInit();
  });
  if (Tamber::LocalStorageMgr::INSTANCE->GetUnsavedSinceMs()) {
    constexpr int UNSAVED = 4;
    engine::TellUser("The end of this game is lost: it could not be saved.");
    // An earlier failure keeps its own status; 4 only takes the place of 0.
    if (status == 0) status = UNSAVED;
  }
  Tamber::MainSvr::Reset();
  return status;
}
