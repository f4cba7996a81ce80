#include <gtest/gtest.h>

#include "data/constants/user_module_config.h"
#include "engine/time/random.h"
#include "simulation/simulated_player.h"
#include "test_game.h"

namespace Tamber {
namespace {

// What half an hour of play leaves in the save store, but for the ids and times of the runs.
std::map<std::string, std::string> PlayHalfAnHour(int secondsPerRun) {
  dice.Seed(7);
  HeadlessGame game;
  SimulatedPlayer player(game);
  for (int second = 1; second <= 1800; ++second) {
    player.PlaySecond();
    if (second % secondsPerRun == 0) player.StayAway(0);
  }
  const std::string gameId = UserSvr::INSTANCE->GetGameId();
  game.Quit();
  LocalStorageMgr::INSTANCE->Init(UserModuleConfig::DEFAULT_USER_ID);
  std::map<std::string, std::string> records;
  for (const char* key : ALL_RECORDS) records[key] = LocalStorageMgr::INSTANCE->LoadStr(key).value_or("");
  records.erase(StorageKeyConfig::TIME_FILTER);
  std::string& user = records[StorageKeyConfig::USER];
  user.erase(user.find(gameId), gameId.size());
  game.Start();
  return records;
}

TEST(Restarts, ChangeNothing) {
  const auto steady = PlayHalfAnHour(3600);
  EXPECT_EQ(steady.at(StorageKeyConfig::USER).find("\"level\":1,"), std::string::npos) << "he got on";
  for (const int secondsPerRun : {47, 600}) EXPECT_EQ(PlayHalfAnHour(secondsPerRun), steady) << secondsPerRun;
}

}  // namespace
}  // namespace Tamber
