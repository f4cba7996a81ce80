/*
 * Puts a load of animated figures on the screen. UpdateView reads how many are wanted, TestFlow
 * clears the grid and starts Flow, and that routine adds the figures little by little and counts
 * them. Each figure picks its guest and mood from its place among its siblings.
 */
#include "devtools/animation_test.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "devtools/console.h"
#include "engine/objects/template.h"
#include "engine/platform/log.h"
#include "framework/game_obj_util.h"
#include "framework/sorting_order_fixer.h"

namespace StaticResources {

void AnimationTest::UpdateView() {
  const std::string& text = inputField->text;
  int count = 0;
  const auto [stop, error] = std::from_chars(text.data(), text.data() + text.size(), count);
  // The whole text has to be a positive number: "12a" leaves a rest, an empty field is an error,
  // and 0 would make Flow divide by zero.
  if (error != std::errc() || stop != text.data() + text.size() || count <= 0) {
    LogInfo("UpdateView Failed");
    return;
  }
  LogInfo("UpdateView Start");
  TestFlow(count);
}

void AnimationTest::TestFlow(int count) {
  // The old routine is stopped before the clearing, or it would go on adding figures to the new
  // test.
  flowCor.Stop();
  ClearAll();
  flowCor = StartRoutine(Flow(count));
}

void AnimationTest::ClearAll() {
  LogInfo("ClearAll");
  Quillon::GameObjUtil::IterateAllChild(layout, [](Object* figure) { figure->Destroy(); });
  curCount = 0;
  countText->SetText("0");
}

Routine AnimationTest::Flow(int count) {
  LogInfo("Flow Start");
  constexpr float STEP_SECONDS = 0.02f, LONGEST_SECONDS = 10, SHORTENED_SECONDS = 5;
  float total = static_cast<float>(count) * STEP_SECONDS;
  // Up to 500 figures come 0.02 seconds apart. More are squeezed into 5 seconds: 1000 get an
  // interval of 0.005, so 4 are made in each frame.
  if (total > LONGEST_SECONDS) total = SHORTENED_SECONDS;
  const float interval = total / static_cast<float>(count);
  const int copies = interval < STEP_SECONDS ? static_cast<int>(std::lround(STEP_SECONDS / interval)) : 1;

  constexpr float COLUMNS = 7, ROWS = 13;  // of a screen
  // The grid grows but keeps its shape: 364 figures fill 4 screens of 91, so side is 2 and a row
  // has 14 places.
  const float side = std::max(std::sqrt(std::round(static_cast<float>(count) / (COLUMNS * ROWS))), 1.0f);
  const float maxX = side * COLUMNS;
  float x = 0, y = 0;
  while (curCount < count) {
    for (int i = 0; i < copies; ++i) {
      Object* figure = Instantiate(animationTemplate, layout);
      if (!figure) co_return;
      figure->SetPosition({x - maxX / 2, side * ROWS / 2 + y});
      if (auto* order = figure->Get<Quillon::SortingOrderFixer>()) order->Refresh();
      if (++x >= maxX) {
        x = 0;
        --y;
      }
      countText->SetText(std::to_string(++curCount));
    }
    if (interval < STEP_SECONDS) {
      co_await NextFrame();  // no wait is shorter
    } else {
      co_await Seconds(interval);
    }
  }
  co_await Seconds(interval);
  LogInfo("Flow Finish");
}

void AnimationTest::ShowConsole() { Quillon::Console::GetInstance()->EnableShowUi(); }

void AnimationTestFigure::OnCreate() {
  constexpr int FIRST_GUEST = 2001, GUESTS = 33;
  const auto index = static_cast<int>(GetObject().SiblingIndex());
  const char* const moods[] = {"walk", "dialogue", "stop", "angry_walk", "walk"};
  auto* figure = Get<Armature>();
  // 7 and 33 have no common divisor, so 33 siblings in a row are 33 different guests; index 5
  // gives 2001 + 35 % 33, which is 2003.
  figure->Show(std::to_string(FIRST_GUEST + index * 7 % GUESTS));
  figure->Play(moods[index % 5], 0);
}

}  // namespace StaticResources
