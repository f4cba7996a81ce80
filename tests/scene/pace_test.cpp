#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <vector>

#include "data/constants/racing_module_config.h"
#include "engine/time/random.h"
#include "services/store_scene_svr.h"
#include "simulation/live/live_player.h"
#include "simulation/live/worth.h"
#include "simulation/race_ranks.h"

// What the shipped tables promise to players; build/simulate shows the details.
namespace Tamber {
namespace {

constexpr double MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;

class Pace : public testing::Test {
 protected:
  Pace() { HeadlessGame::isQuiet = true; }
  ~Pace() override { HeadlessGame::isQuiet = false; }
};

void ExpectFullMornings(const LivePlayer& player) {
  int poorMornings = 0;
  for (const auto& morning : player.mornings) {
    EXPECT_GE(morning.mattering, 5) << "with " << morning.showrooms << " showrooms";
    EXPECT_LE(morning.longestWait, 3 * MINUTE) << "with " << morning.showrooms << " showrooms";
    poorMornings += morning.mattering < 10;
  }
  EXPECT_LE(poorMornings, 1) << "one is bad luck, more of them are bad prices";
}

// In the races that he may be offered that evening.
void ExpectTapsToDecideRaces() {
  const auto wins = [](float accuracy) {
    const std::vector<int> ranks = GetRaceRanks(accuracy);
    return static_cast<double>(std::ranges::count(ranks, 1)) / static_cast<double>(ranks.size());
  };
  EXPECT_LT(wins(RacingModuleConfig::BAD_ACCURACY), 0.4);
  EXPECT_GE(wins(RacingModuleConfig::GOOD_ACCURACY), 0.5);
}

// How long a session lasts also depends on luck, so the middle one of several counts.
TEST_F(Pace, TheFirstSessionOpensAShowroomAndEndsByItself) {
  std::vector<double> lengths;
  for (const std::uint32_t luck : {1, 2, 3, 4, 5}) {
    HeadlessGame game;
    dice.Seed(luck);
    LivePlayer player(game);
    player.PlaySession();
    ASSERT_GE(player.openings.size(), 2u);
    EXPECT_GE(player.openings[1].playedSecond, 15 * MINUTE);
    EXPECT_LE(player.openings[1].playedSecond, 20 * MINUTE);
    lengths.push_back(player.playedSecond);
    const auto longest = std::ranges::max_element(player.purchases, {}, &LivePlayer::Purchase::waitedSecond);
    EXPECT_LE(longest->waitedSecond, 75) << "for " << longest->name;
  }
  std::ranges::sort(lengths);
  EXPECT_LE(lengths[lengths.size() / 2], 1.5 * HOUR);
}

TEST_F(Pace, TheLastShowroomIsDaysAwayAndEachDayBringsSomething) {
  for (const bool watchesAdvertisements : {false, true}) {
    SCOPED_TRACE(watchesAdvertisements ? "with all advertisements" : "without advertisements");
    HeadlessGame game({.year = 2026, .month = 3, .day = 2, .hour = 8});
    LivePlayer player(game);
    player.watchesAdvertisements = watchesAdvertisements;
    for (int day = 1; player.openings.size() < 10 && day <= 14; ++day) {
      const std::size_t purchases = player.purchases.size();
      player.LiveDay();
      EXPECT_GT(player.purchases.size(), purchases + 15) << "on day " << day;
      if (!watchesAdvertisements && (day == 3 || day == 5 || day == 9)) {
        SCOPED_TRACE(day);
        ExpectTapsToDecideRaces();
      }
    }
    ASSERT_EQ(player.openings.size(), 10u);
    EXPECT_GE(player.openings.back().second, (watchesAdvertisements ? 5 : 7) * DAY);
    EXPECT_LE(player.openings.back().second, 14 * DAY);
    // A long wait now and then is bad luck; more of them are bad prices.
    const auto isLong = [](const LivePlayer::Purchase& purchase) {
      return purchase.waitedSecond > 5 * MINUTE;
    };
    EXPECT_LE(std::ranges::count_if(player.purchases, isLong), 3);
    ExpectFullMornings(player);
    const auto next = std::ranges::max_element(player.sessions, {}, &LivePlayer::Session::nextPurchase);
    EXPECT_LE(next->nextPurchase, HOUR);
    if (watchesAdvertisements) continue;  // he may be so rich that he buys the dearest car first
    for (const auto& purchase : player.purchases) {
      const double least = purchase.name == "new car" ? -2 : 0;
      EXPECT_GE(purchase.raise, least) << purchase.name << " in showroom " << purchase.sceneId;
    }
  }
}

// Also after the last showroom has opened, and for who buys nothing on the floors below the newest.
TEST_F(Pace, EveryMorningCountsUntilTheLastLaunch) {
  constexpr std::size_t LAUNCHES = 3, DAYS = 16;
  HeadlessGame game({.year = 2026, .month = 3, .day = 2, .hour = 8});
  LivePlayer player(game);
  player.staysOnNewestFloor = true;
  while (player.launches.size() < LAUNCHES && player.mornings.size() < DAYS) player.LiveDay();
  ASSERT_EQ(player.launches.size(), LAUNCHES);
  player.mornings.pop_back();  // nothing but the last levels of the rocket may be left
  ExpectFullMornings(player);
}

// On average: how many guests want which car is a matter of luck, also within twenty minutes.
TEST_F(Pace, WatchingAShowroomPaysAndTakingPartPaysMore) {
  constexpr double SECONDS = 1200;
  const std::array bought{0.0, 0.5, 1.0};
  for (const int sceneId : {1, 5, 9}) {
    double watching = 0, takingPart = 0;
    for (const double share : bought) {
      const Worth worth = MeasureWorth(sceneId, share, SECONDS);
      watching += worth.watched / worth.passive / bought.size();
      takingPart += worth.played / worth.watched / bought.size();
    }
    EXPECT_GT(watching, 1) << sceneId;
    EXPECT_GT(takingPart, 1.05) << sceneId;
  }
}

}  // namespace
}  // namespace Tamber
