#include "services/time_filter_svr.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/events/app_events.h"
#include "engine/time/wall_clock.h"
#include "simulation/headless_game.h"

namespace Tamber {
namespace {

constexpr std::int64_t HOUR_MS = 3'600'000;
constexpr std::int64_t DAY_MS = 24 * HOUR_MS;

TimeFilterSvr& Times() { return *TimeFilterSvr::INSTANCE; }

int CountOf(const LogRecord& log, const char* part) {
  return static_cast<int>(std::ranges::count_if(
      log.lines, [&](const std::string& line) { return line.find(part) != std::string::npos; }));
}

TEST(TimeFilter, KnowsTheFirstStartAndTheLastRun) {
  HeadlessGame game({.year = 2026, .month = 3, .day = 2, .hour = 22});
  const std::int64_t first = DateUtil::GetCurMillisecond();
  EXPECT_TRUE(Times().IsFirstTimePlay());
  EXPECT_EQ(Times().GetFirstLoginTimeMs(), first);
  EXPECT_EQ(Times().GetLastLogoutMs(), first);
  EXPECT_EQ(Times().GetCurLoginTimeMs(), first);
  game.Play(600);
  game.StayAway(3600);
  EXPECT_FALSE(Times().IsFirstTimePlay());
  EXPECT_EQ(Times().GetLastLogoutMs(), first + 600'000);
  EXPECT_EQ(Times().GetCurLoginTimeMs(), first + 600'000 + HOUR_MS);
  EXPECT_EQ(Times().GetCurOnlineTimeMs(), 0);
  EXPECT_NEAR(Times().GetTotalOnlineTimeMs(), 600'000, 1000);
  EXPECT_TRUE(Times().DuringNewUserRegisterDay());
  game.Play(3600);
  EXPECT_FALSE(Times().DuringNewUserRegisterDay()) << "the day ends at midnight, not after 24 hours";
}

TEST(TimeFilter, TellsNewDaysAndHours) {
  HeadlessGame game({.year = 2026, .month = 3, .day = 2, .hour = 22, .minute = 30});
  int days = 0;
  std::vector<int> hours;
  const auto listen = [&] {
    TimeFilterEventHolder::ON_DAY_CHANGE.AddListener([&] { ++days; });
    TimeFilterEventHolder::ON_HOUR_CHANGE.AddListener([&](int hour) { hours.push_back(hour); });
  };
  listen();
  game.Play(2 * 3600);
  EXPECT_EQ(days, 1);
  EXPECT_THAT(hours, testing::ElementsAre(23, 0));
  EXPECT_NEAR(Times().GetTodayOnlineTimeMs(), HOUR_MS / 2, 2000);
  EXPECT_NEAR(Times().GetCurOnlineTimeMs(), 2 * HOUR_MS, 1000);

  game.Pause(3 * 3600);
  EXPECT_NEAR(Times().GetCurOnlineTimeMs(), 5 * HOUR_MS, 1000) << "the background counts";
  game.Pause(86400);
  EXPECT_EQ(days, 2);
  EXPECT_EQ(Times().GetTodayOnlineTimeMs(), DAY_MS);

  wallClock.Step(-2 * DAY_MS);
  game.Play(2);
  EXPECT_EQ(days, 3) << "another day, though an earlier one";

  game.Quit();
  wallClock.Step(DAY_MS);
  game.Start();
  EXPECT_EQ(Times().GetTodayOnlineTimeMs(), 0) << "noticed at the start";
}

TEST(TimeFilter, ReportsThePlayerOnceAMinute) {
  HeadlessGame game;
  LogRecord log;
  game.Pause(10);
  const int first = CountOf(log, "/api/user/report");
  game.Pause(40);
  EXPECT_EQ(CountOf(log, "/api/user/report"), first);
  game.Play(11);
  game.Pause(1);
  EXPECT_EQ(CountOf(log, "/api/user/report"), 2 * first);
  EXPECT_GT(first, 0);
}

}  // namespace
}  // namespace Tamber
