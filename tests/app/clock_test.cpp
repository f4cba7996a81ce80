/*
 * Checks timed tasks, the pausing of game time and the reckoning of time spent away. Frames are
 * stepped by hand and the wall clock is set by hand; moving one without the other imitates a stay
 * in the background or a sleeping computer. RefreshMgr answers an absence with a catch-up tick
 * through gameRules and an offer through gameViews, and it saves when the game is paused.
 */
#include <gtest/gtest.h>

#include "app/events/app_events.h"
#include "app/game_rules.h"
#include "app/game_task_mgr.h"
#include "app/game_views.h"
#include "app/refresh_mgr.h"
#include "engine/objects/world.h"
#include "engine/time/game_time.h"
#include "engine/time/wall_clock.h"
#include "framework/date_util.h"

namespace Tamber {
namespace {

class Clock : public testing::Test {
 protected:
  // The listeners and hooks refer to locals of a test body that has already ended, so none of them
  // may stay registered.
  ~Clock() override {
    ForgetGlobalListeners();
    gameRules = {};
    gameViews = {};
    wallClock.FollowSystem();
    RefreshMgr::lastPauseAppAdShowTimeMs = 0;
  }
  template <class T>
  T* Add() {
    return world.Make("clock")->Add<T>();
  }
  void Run(double seconds) {
    // Counts real time, so it also ends while the game time stands still. The small margin keeps a
    // rounding error from adding a frame: 0.1 seconds are ten frames.
    for (double end = gameTime.realNow + seconds - 1e-6; gameTime.realNow < end;) world.Frame(0.01);
  }
  World world;
};

TEST_F(Clock, TasksRunAsOftenAsAsked) {
  auto* tasks = Add<GameTaskMgr>();
  std::string log;
  const auto say = [&](const char* what) { return [&log, what] { log += what; }; };
  EXPECT_EQ(tasks->AddTimeTask(say("3"), 0.1f, 3, PeTimeEnum::SECOND), 1);
  // A count of 0 still runs once, and -1 runs without end.
  EXPECT_EQ(tasks->AddTimeTask(say("0"), 100, 0, PeTimeEnum::MILLISECOND), 2);
  const int endless = tasks->AddTimeTask(say("e"), 100, -1, PeTimeEnum::MILLISECOND);
  EXPECT_TRUE(tasks->DeleteTask(tasks->AddTimeTask(say("never"), 0, 1, PeTimeEnum::MILLISECOND)));
  Run(0.555);
  // Five intervals of 0.1 seconds fit into 0.555, giving e03, e3, e3, e and e. Tasks due together
  // run with the latest added first.
  EXPECT_EQ(log, "e03e3e3ee");
  // The first task has used up its three runs and is already gone.
  EXPECT_FALSE(tasks->DeleteTask(1));
  EXPECT_TRUE(tasks->ReplaceTask(endless, say("r"), 1, 1, PeTimeEnum::MILLISECOND));
  gameTime.scale = 0;
  // The new task needs just 1 ms, yet it must not run, because that is game time and the scale is
  // 0.
  Run(0.1);
  gameTime.scale = 1;
  EXPECT_EQ(log, "e03e3e3ee");
  Run(0.1);
  EXPECT_EQ(log, "e03e3e3eer");
}

TEST_F(Clock, TheGamePauseStopsGameTimeOnce) {
  auto* clock = Add<RefreshMgr>();
  int calls = 0;
  std::int64_t paused = -1;
  TimeFilterEventHolder::ON_GAME_RESUME.AddListener([&](GamePauseEnum, std::int64_t ms) { paused = ms; });
  clock->NextFrameDo([&] { ++calls; });
  gameTime.scale = 2;
  clock->PauseTheGame(GamePauseEnum::ENGINE);
  // The second pause must not take the present scale of 0 for the one to restore: a single resume
  // has to bring back 2, even with another reason than the pause had.
  clock->PauseTheGame(GamePauseEnum::ENGINE);
  Run(1);
  EXPECT_EQ(calls, 0);
  clock->ResumeTheGame(GamePauseEnum::AD);
  EXPECT_EQ(gameTime.scale, 2);
  // The value started at -1, so this also proves that the listener was called.
  EXPECT_GE(paused, 0);
  Run(0.06);
  EXPECT_EQ(calls, 1);
}

TEST_F(Clock, TheWayBackFromTheBackground) {
  struct Case {
    std::int64_t away;     // ms
    std::int64_t adAfter;  // when an advertisement began, counted from the pause; 0 for none
    int caughtUp;          // what the catch-up tick carried, -1 for none
  };
  // An advertisement begun 4,999 ms before the pause voids an absence below 60,000 ms, but not one
  // of exactly 60,000. One stamped 5,000 ms after the pause voids nothing. A clock set back earns
  // nothing, and 40 days, or 3,456,000,000 ms, are cut to the largest int.
  const Case cases[] = {{3'600'000, 0, 3'600'000}, {59'999, -4'999, -1},
                        {60'000, -4'999, 60'000},  {59'999, 5'000, 59'999},
                        {-10'000, 0, -1},          {40LL * 86'400'000, 0, 2'147'483'647}};
  auto* clock = Add<RefreshMgr>();
  int caughtUp = -1, saved = 0;
  gameRules.onEachRefresh.push_back([&](int ms) { caughtUp = ms; });
  gameRules.saveAll = [&] { ++saved; };
  clock->OnApplicationPause(true);
  EXPECT_EQ(saved, 0) << "nothing is saved before the game has started";
  clock->Init();
  for (const Case& c : cases) {
    caughtUp = -1;
    wallClock.SetUtc(1'800'000'000'000);
    clock->OnApplicationPause(true);
    // Written while the clock still stands at the moment of the pause, from which adAfter is
    // counted.
    RefreshMgr::lastPauseAppAdShowTimeMs = c.adAfter ? DateUtil::GetCurMillisecond() + c.adAfter : 0;
    wallClock.SetUtc(1'800'000'000'000 + c.away);
    clock->OnApplicationPause(false);
    EXPECT_EQ(caughtUp, c.caughtUp) << c.away << " " << c.adAfter;
  }
  EXPECT_EQ(saved, std::size(cases));
}

// Nobody minimised the game, its frames just stood still.
TEST_F(Clock, ASleepingComputerCountsAsAway) {
  auto* clock = Add<RefreshMgr>();
  clock->Init();
  clock->StopMainRefresh();  // its ticks don't matter here
  std::int64_t leftAt = 0;
  int caughtUp = -1;
  gameRules.onEachRefresh.push_back([&](int ms) { caughtUp = ms; });
  gameRules.stampPause = [&](std::int64_t pauseMs) { leftAt = pauseMs; };
  wallClock.SetUtc(1'800'000'000'000);
  // Moves the wall clock and the frame by the same length, as when the whole process had stood
  // still.
  const auto pass = [&](double seconds) {
    wallClock.Step(seconds * 1000);
    world.Frame(seconds);
  };
  pass(3600);
  EXPECT_EQ(caughtUp, -1) << "the login has paid for it";
  pass(0.01);
  const std::int64_t lastFrame = DateUtil::GetCurMillisecond();
  pass(20);
  EXPECT_EQ(caughtUp, -1) << "a hitch";
  pass(8 * 3600);
  // The absence begins at the end of the 20 second hitch, which was the last frame before the gap.
  EXPECT_EQ(leftAt, lastFrame + 20'000);
  EXPECT_EQ(caughtUp, 8 * 3'600'000);

  caughtUp = -1;
  wallClock.Step(3'600'000);  // in the middle of a frame, whose length had been measured before
  world.Frame(0.01);
  // The long frame length arrives one frame after the clock has jumped, and the hour must be
  // counted once, not twice or never.
  world.Frame(3600);
  EXPECT_EQ(caughtUp, 3'600'000);

  caughtUp = -1;
  clock->OnApplicationPause(true);
  wallClock.Step(3'600'000);
  clock->OnApplicationPause(false);
  // Sets the value back to -1 while reading it, so that a second tick for this absence would show
  // below.
  EXPECT_EQ(std::exchange(caughtUp, -1), 3'600'000);
  world.Frame(0.01);
  EXPECT_EQ(caughtUp, -1) << "the same absence again";
}

TEST_F(Clock, OffersWhatWasEarnedInTheBackground) {
  auto* clock = Add<RefreshMgr>();
  clock->Init();
  bool hasFinishedTutorial = false;
  BigNumber earned = 5;
  int offers = 0;
  gameRules.hasFinishedBeginnerTutorial = [&] { return hasFinishedTutorial; };
  gameRules.countTimeAway = [&] { return earned; };
  gameViews.offerOfflineEarning = [&]() -> WindowBase* {
    ++offers;
    return nullptr;
  };
  // Returns the running total, so an unchanged number means that no offer was made.
  const auto goAway = [&] {
    clock->OnApplicationPause(true);
    clock->OnApplicationPause(false);
    return offers;
  };
  EXPECT_EQ(goAway(), 0);
  hasFinishedTutorial = true;
  EXPECT_EQ(goAway(), 1);
  earned = 0;
  EXPECT_EQ(goAway(), 1);
}

}  // namespace
}  // namespace Tamber
