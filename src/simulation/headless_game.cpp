#include "simulation/headless_game.h"

#include <cstdlib>

#include "app/game_task_mgr.h"
#include "app/local_storage_mgr.h"
#include "app/native_storage_mgr.h"
#include "app/refresh_mgr.h"
#include "data/constants/user_module_config.h"
#include "data/tables/main_config_accessor.h"
#include "engine/platform/application.h"
#include "engine/time/game_time.h"
#include "engine/time/random.h"
#include "engine/time/wall_clock.h"
#include "services/main_svr.h"

namespace Tamber {

HeadlessGame::HeadlessGame(const DateTime& localTime) : dataFolderBefore(application.dataFolder) {
  std::string name = std::filesystem::temp_directory_path() / "showroom-XXXXXX";
  dataFolder = mkdtemp(name.data());
  application.dataFolder = dataFolder;
  dice.Seed(1);
  gameTime = {};
  wallClock.SetUtc(DateUtil::GetUtcMillisecond(DateUtil::GetMillisecondByDateTime(localTime)));
  Start();
}

HeadlessGame::~HeadlessGame() {
  Kill();
  application.dataFolder = dataFolderBefore;
  std::filesystem::remove_all(dataFolder);
  wallClock.FollowSystem();
  EnableLog(true);
}

void HeadlessGame::Start() {
  EnableLog(!isQuiet);
  LocalStorageMgr::INSTANCE->Init(UserModuleConfig::DEFAULT_USER_ID);
  NativeStorageMgr::INSTANCE->Init();
  EnableLog(false);  // the tables write themselves into it
  MainConfigAccessor::INSTANCE->Init();
  EnableLog(!isQuiet);
  world.emplace();
  Object* root = world->Make("main");
  root->Add<GameTaskMgr>();
  MainSvr::INSTANCE->Init();
  MainSvr::INSTANCE->PostInit();
  root->Add<RefreshMgr>()->Init();
}

void HeadlessGame::Quit() {
  world->ApplicationQuit();
  Kill();
}

void HeadlessGame::Kill() {
  world.reset();
  MainSvr::Reset();
}

void HeadlessGame::Play(double seconds, double frame) {
  for (; seconds > 1e-9; seconds -= frame) {
    wallClock.Step(std::min(seconds, frame) * 1000);
    world->Frame(std::min(seconds, frame));
  }
}

void HeadlessGame::Pause(double seconds) {
  world->ApplicationPause(true);
  wallClock.Step(seconds * 1000);
  world->ApplicationPause(false);
}

void HeadlessGame::QuitInBackground(double seconds) {
  world->ApplicationPause(true);
  wallClock.Step(seconds * 1000);
  Quit();
}

void HeadlessGame::StayAway(double seconds) {
  Quit();
  wallClock.Step(seconds * 1000);
  Start();
}

void HeadlessGame::SaveTo(const std::filesystem::path& folder) {
  Quit();
  std::filesystem::create_directories(folder);
  std::filesystem::copy(dataFolder, folder, std::filesystem::copy_options::recursive);
  Start();
}

}  // namespace Tamber
