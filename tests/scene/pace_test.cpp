#include <gtest/gtest.h>

#include "services/store_scene_svr.h"
#include "simulation/live/live_player.h"
#include "simulation/live/worth.h"

// What the shipped tables promise to players; build/simulate shows the details.
namespace Tamber {
namespace {

class Pace : public testing::Test {
 protected:
  Pace() { HeadlessGame::isQuiet = true; }
  ~Pace() override { HeadlessGame::isQuiet = false; }
};

TEST_F(Pace, TheFirstHourIsFullAndEndsByItself) {
  HeadlessGame game;
  LivePlayer player(game);
  player.Sit();
  EXPECT_GE(player.playedSecond, 10 * 60);
  EXPECT_LE(player.playedSecond, 20 * 60);
  double before = 0;
  for (const auto& purchase : player.purchases) {
    if (before > 10 * 60) break;
    EXPECT_LE(purchase.playedSecond - before, before == 0 ? 30 : 150) << "after " << before;
    before = purchase.playedSecond;
  }
  while (player.openings.size() == 1 && player.playedSecond < 3600) player.PlaySecond();
  EXPECT_EQ(player.openings.size(), 2u);
}

TEST_F(Pace, TheLastShowroomIsDaysAwayAndEachDayBringsSomething) {
  for (const bool watchesAdvertisements : {false, true}) {
    HeadlessGame game({.year = 2026, .month = 3, .day = 2, .hour = 8});
    LivePlayer player(game);
    player.watchesAdvertisements = watchesAdvertisements;
    int days = 0;
    while (StoreSceneSvr::INSTANCE->GetHighestLevelSceneId() < 10 && days < 12) {
      const std::size_t purchases = player.purchases.size();
      player.LiveDay();
      ++days;
      EXPECT_GT(player.purchases.size(), purchases + 15) << "on day " << days;
    }
    EXPECT_GE(days, watchesAdvertisements ? 4 : 8);
    EXPECT_LE(days, 11) << watchesAdvertisements;
  }
}

TEST_F(Pace, WatchingAShowroomPaysAndTakingPartPaysMore) {
  constexpr double SECONDS = 1200;
  for (const int sceneId : {1, 5, 9}) {
    for (const double bought : {0.0, 0.5, 1.0}) {
      const Worth worth = MeasureWorth(sceneId, bought, SECONDS);
      EXPECT_GT(worth.watched, worth.passive) << sceneId << " " << bought;
      EXPECT_GT(worth.played, worth.watched * 1.05) << sceneId << " " << bought;
    }
  }
}

}  // namespace
}  // namespace Tamber
