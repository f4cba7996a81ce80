/*
 * Plays the beginner's lesson with simulated touches, from the first tap to the showroom that runs
 * by itself. WhereToTap reads from the overlay where a tap is wanted, Press sends it through input
 * and touchSystem, and Run lets the world answer. Progress is read from the log by Steps, and the
 * end of the lesson from TutorialSvr. OpenGame and CloseGame can be called in turn within one test
 * to act out a restart with the same data folder.
 */
#include <gtest/gtest.h>

#include <optional>
#include <string>
#include <vector>

#include "app/game_views.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "engine/time/game_time.h"
#include "engine/time/random.h"
#include "engine/time/wall_clock.h"
#include "engine/ui/touch_system.h"
#include "scene/entrance/guest_line_up_mgr.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/store_scene_mgr.h"
#include "services/main_svr.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"
#include "shell/main_manager.h"
#include "shell/window_mgr.h"
#include "support/temporary_folder.h"
#include "tutorial/game_tutorial.h"
#include "windows/open_scene_animation.h"

namespace Tamber {
namespace {

// A new player's home screen, and his finger.
class FirstLesson : public testing::Test {
 protected:
  // The introduction must be switched on before the game opens, and the fixed seed makes each run
  // repeat the same chances.
  FirstLesson() {
    application.dataFolder = folder.path;
    MainManager::introducesGame = true;
    dice.Seed(1);
    OpenGame();
  }
  // CloseGame needs an open world, so a test that closes the game has to open it again before it
  // ends.
  ~FirstLesson() override {
    CloseGame();
    MainManager::introducesGame = false;
    gameViews = usual;
    application = {};
    screen.SetSize(750, 1334);
  }

  void OpenGame() {
    world.emplace();
    world->LoadScene("Home");
    // The opening animation is awaited with coarse frames, and the lesson gets two more seconds to
    // show its first finger.
    Run(2);
    while (world->Root()->GetBelow<OpenSceneAnimation>()) world->Frame(0.2);
    Run(2);
  }
  // The world quits and is destroyed before the services are reset. Clearing input and touches
  // keeps a half-finished press from reaching the next game.
  void CloseGame() {
    world->ApplicationQuit();
    world.reset();
    MainSvr::Reset();
    input = {};
    touchSystem.Clear();
  }

  void Run(double seconds) {
    for (double time = 0; time < seconds; time += 1.0 / 30) {
      // Input and touches are brought up to date before the world's frame, so that a press made
      // between two frames is seen by it.
      input.BeginFrame();
      touchSystem.Frame();
      world->Frame(1.0 / 30);
    }
  }
  void Press(Vec2 point, double seconds) {
    input.Press(point);
    Run(seconds);
    input.Release(point);
    // The release needs frames of its own, or the tap would not be complete when the caller looks
    // at the result.
    Run(0.1);
  }
  static StoreSceneFacade& Showroom() { return *StoreSceneMgr::instance->GetCurInner()->GetFacade(); }
  // What was reported of the lesson.
  std::vector<std::string> Steps() const {
    // The log is kept for the whole test, so steps from before a restart are still in this list.
    std::vector<std::string> steps;
    for (const std::string& line : log.lines) {
      const std::size_t start = line.find("=[NUB_");
      if (start == std::string::npos || line.find("NewUserGuide") == std::string::npos) continue;
      // Skips the six characters of the mark and stops before the bracket:
      // "=[NUB_StartNewUserGuide]" gives "StartNewUserGuide". The first closing bracket in the
      // line has to be that of the name.
      steps.push_back(line.substr(start + 6, line.find(']') - start - 6));
    }
    return steps;
  }
  static GameTutorial& Overlay() { return *GameTutorial::instance; }
  static bool IsFinished() {
    return TutorialSvr::INSTANCE->CheckFinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  }
  // Where the game asks for a tap; nowhere while there is something to watch.
  static std::optional<Vec2> WhereToTap() {
    // The finger comes before the layer that takes a tap at any place. Its position is converted
    // by the camera that shows it, so it follows the current screen size.
    const Object& finger = Overlay().topHardTutorialFinger->GetObject();
    if (finger.IsActive()) return Camera::Of(finger)->WorldToScreen(finger.Position());
    if (Overlay().clickEveryWhereLayer->IsActive()) return Vec2{100, 100};
    return std::nullopt;
  }

  LogRecord log;
  const GameViews usual = gameViews;
  TemporaryFolder folder;
  std::optional<World> world;
};

// Compared as a whole, so a step that is missing, repeated or out of order fails the test. After
// four comes six.
const std::vector<std::string> ALL_STEPS = {"StartNewUserGuide",           "FinishNewUserGuideStepOne",
                                            "FinishNewUserGuideStepTwo",   "FinishNewUserGuideStepThree",
                                            "FinishNewUserGuideStepFour",  "FinishNewUserGuideStepSix",
                                            "FinishNewUserGuideStepSeven", "FinishNewUserGuide"};

TEST_F(FirstLesson, IsLearntByTappingWhereTheFingerPoints) {
  constexpr Vec2Int SHAPES[] = {{750, 1334}, {540, 1200}, {900, 1200}, {320, 480}};
  EXPECT_TRUE(gameViews.isInHardTutorial());
  int taps = 0;
  for (int moment = 0; moment < 200 && !IsFinished(); ++moment) {
    Run(0.5);
    if (!WhereToTap()) continue;
    // Seven taps go through the shapes as 0, 1, 2, 3, 0, 1, 2.
    const Vec2Int shape = SHAPES[taps++ % std::size(SHAPES)];
    screen.SetSize(shape.x, shape.y);  // in the middle of the step
    Run(0.7);                          // he looks before he taps
    // The place is asked for again, as the finger has moved with the new screen size.
    Press(*WhereToTap(), 2);
  }
  EXPECT_EQ(taps, 6 + 1) << "none in vain, but the kitchen wants two";
  EXPECT_EQ(Steps(), ALL_STEPS);
  Run(1);
  EXPECT_FALSE(gameViews.isInHardTutorial());
  EXPECT_FALSE(Overlay().hardTutorial->IsActive());
  EXPECT_TRUE(Showroom().guestLineUpMgr->IsGuestCreateEnable());
  const BigNumber coins = UserSvr::INSTANCE->GetCoin();
  Run(90);
  EXPECT_GT(UserSvr::INSTANCE->GetCoin(), coins);  // business goes on by itself
}

TEST_F(FirstLesson, WaitsForThePlayer) {
  Press(*WhereToTap(), 0.1);
  while (!WhereToTap()) Run(0.1);
  // Far from the finger, these taps must not move the lesson on.
  for (int i = 0; i < 5; ++i) Press({20, 700}, 0.1);
  Run(60);
  EXPECT_EQ(Steps().size(), 2u) << "nobody takes the order for him";
  Press(*WhereToTap(), 0.1);
  // With the two tenths inside Press, about 1.4 seconds have passed since the tap; the finger is
  // back by 1.7.
  Run(1.2);
  EXPECT_FALSE(WhereToTap()) << "the order is on its way";
  Run(0.3);
  EXPECT_TRUE(WhereToTap()) << "at the kitchen";
}

TEST_F(FirstLesson, KeepsItsOrderHoweverWildlyItIsTapped) {
  while (!IsFinished() && gameTime.now < 300) {
    // Ten taps fall between two frames, so the lesson also meets several touches at once. The
    // limit of 300 keeps a stuck lesson from looping for ever.
    for (int i = 0; i < 10; ++i) {
      const Vec2 point{dice.Real(0, 750), dice.Real(0, 1334)};
      input.Press(point);
      input.Release(point);
    }
    Run(1);
    if (dice.Integer(0, 3) == 0) input.Back();
  }
  EXPECT_EQ(Steps(), ALL_STEPS);
}

TEST_F(FirstLesson, LeavesAGameToPlayWhereverItIsBrokenOff) {
  // Each round stops after one more tap, beginning with none at all.
  for (int steps = 0; steps < 6; ++steps) {
    for (int done = 0, moment = 0; done < steps && moment < 200; ++moment) {
      Run(0.5);
      if (!WhereToTap()) continue;
      Press(*WhereToTap(), 2);
      ++done;
    }
    EXPECT_FALSE(IsFinished());
    world->ApplicationPause(true);  // for a moment, which ends nothing
    world->ApplicationPause(false);
    EXPECT_TRUE(gameViews.isInHardTutorial());

    CloseGame();
    wallClock.Step(60'000);
    OpenGame();
    // Opening the game again ends the lesson wherever it stood, instead of resuming it.
    EXPECT_TRUE(IsFinished());
    EXPECT_FALSE(gameViews.isInHardTutorial());
    EXPECT_TRUE(Showroom().guestLineUpMgr->IsGuestCreateEnable());
    const BigNumber coins = UserSvr::INSTANCE->GetCoin();
    Run(90);
    EXPECT_GT(UserSvr::INSTANCE->GetCoin(), coins) << steps;

    CloseGame();
    // Without the saved game the next round starts as a new player again. The game has to be
    // closed while the folder goes.
    std::filesystem::remove_all(folder.path);
    OpenGame();
  }
}

// The buyer orders and gets his car before the finger comes to it.
TEST_F(FirstLesson, PassesOverWhatIsDone) {
  Guest* buyer = nullptr;
  StoreSceneMgr::GetCurInnerGuestMgr()->IterateGuestList([&](Guest& guest) { buyer = &guest; });
  Press(*WhereToTap(), 0.1);
  // Nothing is explained below a window.
  const auto waitBehindWindow = [&](GuestStateEnum state, const std::function<void()>& act) {
    WindowBase* window = WindowMgr::instance->Show("LevelUpWindow", 1);
    // Relies on the states being declared in the order a buyer passes through them. It gives up
    // after 30 seconds.
    for (int i = 0; i < 300 && buyer->GetState() < state; ++i) Run(0.1);
    Run(0.5);
    EXPECT_FALSE(WhereToTap());
    act();
    window->Remove();
    Run(0.1);
  };
  // The order is placed without the finger, and the lesson must count that step as done once the
  // window is gone.
  waitBehindWindow(GuestStateEnum::WAIT_PLACE_ORDER, [&] { buyer->PlaceOrderSuccess(); });
  EXPECT_EQ(Steps().size(), 3u);
  // Here nothing is done by hand, since the buyer gets his car by himself while the window is
  // open.
  waitBehindWindow(GuestStateEnum::EAT_DISH, [] {});
  EXPECT_EQ(Steps().size(), 4u);
  EXPECT_TRUE(WhereToTap());  // at the star
}

}  // namespace
}  // namespace Tamber
