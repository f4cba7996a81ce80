#include "data/constants/ad_names.h"
#include "data/tables/racing_car_config_accessor.h"
#include "services/offline_earning_svr.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"
#include "windows/offline_earning_window.h"
#include "windows/racing/racing_game_event_window.h"
#include "windows/racing/racing_game_window.h"
#include "windows/racing/racing_rank_window.h"
#include "windows/racing/racing_start_contest_window.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

RacingContestSvr& Contests() { return *RacingContestSvr::INSTANCE; }

template <class Window>
Window* Find() {
  return WindowMgr::instance->GetObject().GetBelow<Window>();
}

class Race : public WindowTest {
 protected:
  static RacingGameWindow* StartRace(int contestId) {
    auto* race = WindowMgr::instance->Show<RacingGameWindow>(1);
    race->Init(*RacingCarConfigAccessor::INSTANCE->GetRacingCarConfigById(1), false, contestId);
    return race;
  }
  template <class Window>
  Window* WaitFor(double seconds) {
    for (double time = 0; time < seconds && !Find<Window>(); time += 0.1) game.Play(0.1);
    return Find<Window>();
  }
  // Stops the marker in the middle.
  void HitWell(RacingGameEventWindow& event) {
    game.Play(0.5);
    event.gameSlider->Set(0.5f);
    event.OnStopSliderBtnClick();
  }
};

// Three events or four, on each of the maps, and the finish line comes in sight every time.
TEST_F(Race, LeadsOverAllItsEventsToTheFinish) {
  for (const int contestId : {1, 2, 3, 5}) {
    SCOPED_TRACE(contestId);
    Contests().CheatAddContestNum(1);
    RacingCarSvr::INSTANCE->CheatRepairRacingCar();
    const Ref<RacingGameWindow> race = StartRace(contestId);
    const auto events =
        RacingCarConfigAccessor::INSTANCE->GetRacingContestConfigById(contestId)->driveEventList.size();
    for (std::size_t i = 0; i < events; ++i) {
      auto* event = WaitFor<RacingGameEventWindow>(20);
      ASSERT_TRUE(event) << i;
      HitWell(*event);
      game.Play(3);
    }
    const int rank = Contests().GetCurrentContestMyPlayerData()->currentRank;
    bool hasSeenFinish = false;
    std::string badge;
    for (int i = 0; i < 200 && !Find<RacingRankWindow>(); ++i) {
      hasSeenFinish |= race->endLine->IsSelfActive();
      badge = race->playerCar->rankText->GetText();
      game.Play(0.1);
    }
    EXPECT_TRUE(hasSeenFinish);
    ASSERT_TRUE(Find<RacingRankWindow>());
    EXPECT_EQ(badge, std::to_string(rank));
    EXPECT_FALSE(Tap("windowMaskBtn")) << "nobody misses the podium";
    game.Play(2);
    EXPECT_TRUE(Tap("windowMaskBtn"));
    EXPECT_FALSE(Contests().GetCurrentContestId());
    while (!WindowMgr::instance->NoWindow()) {
      for (const Ref<WindowBase>& window : std::vector(WindowMgr::instance->GetShowingWindowList())) {
        if (window) window->Remove();
      }
      game.Play(0.5);
    }
  }
}

// Whoever is ahead of the player has a smaller number than he, and whoever is behind him a larger one.
TEST_F(Race, NumbersAllCarsAsTheyAreSeen) {
  const Ref<RacingGameWindow> race = StartRace(1);
  const RacingCar& player = *race->playerCar;
  int seen = 0;
  for (const float aim : {0.5f, 0.0f, 0.5f}) {
    auto* event = WaitFor<RacingGameEventWindow>(20);
    ASSERT_TRUE(event);
    game.Play(0.5);
    event->gameSlider->Set(aim);
    event->OnStopSliderBtnClick();
    for (int i = 0; i < 30; ++i) {
      game.Play(0.1);
      for (const auto& object : race->racingCarPart->Children()) {
        const auto* rival = object->Get<RacingCar>();
        if (!rival || rival == &player || !object->IsActive()) continue;
        const bool isAhead = object->Position().x > player.GetObject().Position().x;
        EXPECT_EQ(std::stoi(rival->rankText->GetText()) < std::stoi(player.rankText->GetText()), isAhead);
        ++seen;
      }
    }
  }
  EXPECT_GT(seen, 0);
}

TEST_F(Race, CountsOnlyTheFirstTapOfAnEvent) {
  int calls = 0;
  RacingGradeEnum grade{};
  auto* event = WindowMgr::instance->Show<RacingGameEventWindow>(1);
  event->Init(5, 0, RacingRoadTypeEnum::HIGHWAY, RacingDriveEventTypeEnum::AVOID,
              [&](RacingGradeEnum reached) { grade = reached, ++calls; });
  event->OnStopSliderBtnClick();  // a finger that was still on the road
  HitWell(*event);
  event->gameSlider->Set(0);
  event->OnStopSliderBtnClick();
  game.Play(5);
  EXPECT_EQ(calls, 1);
  EXPECT_EQ(grade, RacingGradeEnum::PERFECT);
}

TEST_F(Race, IsLeftAloneWhenItCannotStart) {
  RacingCarSvr::INSTANCE->OnFinishContest(1);  // the car is in repair
  const int races = Contests().GetRemainContestNum();
  const Ref<RacingGameWindow> race = StartRace(1);
  game.Play(1);
  EXPECT_FALSE(race);
  EXPECT_EQ(Contests().GetRemainContestNum(), races);
  EXPECT_TRUE(log.Has("race 1 can't be started"));
}

// Otherwise a bad tap would be taken back until all are perfect.
TEST_F(Race, CannotBeTakenBack) {
  const Ref<RacingGameWindow> race = StartRace(1);
  game.Play(1);
  PressBack();
  const Ref<RacingGameEventWindow> event = WaitFor<RacingGameEventWindow>(20);
  game.Play(0.5);
  PressBack();
  game.Play(5);
  EXPECT_TRUE(event) << "it waits for its button";
  HitWell(*event);
  game.Play(5);
  PressBack();
  game.Play(1);
  EXPECT_TRUE(race);
  EXPECT_TRUE(Contests().GetCurrentContestId());
}

TEST_F(Race, IsLookedForBeforeItCanStart) {
  auto* window = WindowMgr::instance->Show<RacingStartContestWindow>(1);
  game.Play(1);
  EXPECT_TRUE(window->searchingContestView->IsActive());
  EXPECT_FALSE(window->buttons->touchable);
  game.Play(3);
  EXPECT_FALSE(window->searchingContestView->IsActive());
  EXPECT_TRUE(window->buttons->touchable);
  window->OnStartContestBtnClick();
  EXPECT_EQ(Contests().GetCurrentContestId(), Contests().GetCurrentRandomContestId());
}

TEST_F(Race, IsNotDisturbedByWhatWasEarnedMeanwhile) {
  StartRace(1);
  game.Play(1);
  OfflineEarningSvr::INSTANCE->AddUntaken(
      {.totalOfflineTimeMs = 3600000, .effectOfflineTimeMs = 3600000, .offlineEarning = 500});
  gameViews.offerOfflineEarning();
  game.Play(8);
  EXPECT_FALSE(OfflineEarningWindow::CheckWindowExist());
  for (const Ref<WindowBase>& window : std::vector(WindowMgr::instance->GetShowingWindowList())) {
    if (window) window->Remove();
  }
  game.Play(2);
  EXPECT_TRUE(OfflineEarningWindow::CheckWindowExist());
}

}  // namespace
}  // namespace Tamber
