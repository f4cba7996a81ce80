/*
 * Checks the console's stored lines and its window, and how the animation test fills its grid over
 * time. Each test makes a World first, because the objects it works with live there. Time passes
 * only when a test runs a frame.
 */
#include <gtest/gtest.h>

#include "devtools/animation_test.h"
#include "devtools/console.h"
#include "engine/objects/world.h"

namespace {

using namespace engine;

TEST(Console, KeepsTheLatestLinesAndFoldsRepeatedOnes) {
  World world;
  auto* console = Quillon::Console::GetInstance();
  for (int i = 0; i < 300; ++i) console->HandleLog(LogType::LOG, std::to_string(i), "");
  EXPECT_EQ(console->messageList.size(), 300u);
  console->HandleLog(LogType::LOG, "300", "");
  // The 301st line makes the console drop the oldest 50 at once: 301 - 50 = 251, and "50" is now
  // in front.
  EXPECT_EQ(console->messageList.size(), 251u);
  EXPECT_EQ(console->messageList.front().message, "50");

  console->messageList.clear();
  for (const char* line : {"a", "a", "a", "b", "a"}) console->HandleLog(LogType::LOG, line, "");
  console->collapse = true;
  // Only neighbours fold together, so the last "a" stands apart from the first three.
  EXPECT_EQ(console->GetShownMessages().size(), 3u);
}

TEST(Console, OpensAgainAsItWasLeft) {
  World world;
  auto* console = Quillon::Console::GetInstance();
  console->EnableShowUi();
  // Looked up anew at each use, since the window shown after reopening need not be the same
  // object.
  const auto window = [&] { return console->GetObject().AllBelow<Quillon::ConsoleWindow>().back(); };
  const Vec3 start = window()->GetObject().Position();
  Touch drag;
  drag.step = {1, -2};
  window()->OnDragMove(drag);
  window()->scrollToBottom->Set(false);
  console->DisableShowUi();
  world.Frame(0.02);
  console->EnableShowUi();
  EXPECT_NEAR(window()->GetObject().Position().x, start.x + 1, 0.01);
  EXPECT_NEAR(window()->GetObject().Position().y, start.y - 2, 0.01);
  EXPECT_FALSE(window()->scrollToBottom->isOn);
}

TEST(AnimationTest, FillsItsGridInTime) {
  struct Case {
    int wanted;
    double seconds;
    float rightmost, lowest;
  };
  // At 0.02 s a frame, 100 figures in 2 s are one per frame, and 1000 in 5 s are four.
  for (const Case& c : {Case{100, 2, 2.5f, -7.5f}, Case{1000, 5, 11.4f, -19.4f}}) {
    World world;
    auto* test = world.Make("test")->Add<StaticResources::AnimationTest>();
    test->layout = world.Make("layout");
    test->countText = world.Make("count")->Add<Label>();
    test->animationTemplate = "Prefab/StoreScene/StoreScene";
    // The second call replaces the first: the layout must end with the wanted number, not 7 more.
    test->TestFlow(7);
    test->TestFlow(c.wanted);
    double passed = 0;
    for (; test->GetCurCount() < c.wanted; passed += 0.02) world.Frame(0.02);
    EXPECT_NEAR(passed, c.seconds, 0.1);
    EXPECT_EQ(test->layout->ChildCount(), static_cast<std::size_t>(c.wanted));
    Vec2 corner{0, 0};
    for (const auto& figure : test->layout->Children()) {
      corner = {std::max(corner.x, figure->Position().x), std::min(corner.y, figure->Position().y)};
    }
    EXPECT_NEAR(corner.x, c.rightmost, 0.1);
    EXPECT_NEAR(corner.y, c.lowest, 0.1);
  }
}

}  // namespace
