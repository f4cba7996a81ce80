#include "engine/objects/freeze.h"

#include <gtest/gtest.h>

#include "engine/objects/world.h"
#include "engine/time/tween_functions.h"

namespace engine {
namespace {

// Counts in every way in which something can happen later.
class Busy : public Component {
 public:
  COMPONENT(Busy, Component)

  int frames = 0, steps = 0, calls = 0, late = 0;
  void OnFrame() override { ++frames; }
  void OnStart() override {
    CallEvery(1, 1, [this] { ++calls; });
    CallLater(3.5, [this] { ++late; });
    tween::Move(&GetObject(), {4, 0}, 4)->SetEase(Ease::LINEAR);
    StartRoutine(Walk());
  }

 private:
  Routine Walk() {
    for (;;) {
      co_await Seconds(0.5);
      co_await NextFrame();
      ++steps;
    }
  }
};

void Live(World& world, double seconds) {
  for (double time = 0; time < seconds - 1e-6; time += 0.125) world.Frame(0.125);
}

TEST(Freeze, LetsEverythingGoOnWhereItWas) {
  World world;
  Object* place = world.Make("place");
  auto* frozen = place->AddChild("frozen")->Add<Busy>();
  auto* free = world.Make("free")->Add<Busy>();
  const auto state = [](const Busy& busy) {
    return std::tuple(busy.frames, busy.steps, busy.calls, busy.late, busy.GetObject().Position().x);
  };
  Live(world, 2.75);
  const auto before = state(*frozen);
  EXPECT_EQ(before, state(*free));
  Freeze(*place, true);
  Live(world, 10);
  EXPECT_EQ(state(*frozen), before);
  EXPECT_EQ(free->late, 1);
  Freeze(*place, false);
  Live(world, 0.5);
  EXPECT_EQ(frozen->late, 0);
  Live(world, 0.5);
  EXPECT_EQ(frozen->late, 1);
  EXPECT_EQ(frozen->calls, 3);
  EXPECT_NEAR(frozen->GetObject().Position().x, 3.75, 0.2);
}

// An entry for somebody who is frozen within the very frame in which it is due.
TEST(Freeze, HoldsWhatIsDueAtOnce) {
  World world;
  Object* place = world.Make("place");
  auto* first = world.Make("first")->Add<Busy>();
  auto* second = place->Add<Busy>();
  int rang = 0;
  first->CallLater(1, [&] { Freeze(*place, true); });
  second->CallLater(1, [&] { ++rang; });
  Live(world, 5);
  EXPECT_EQ(rang, 0);
  Freeze(*place, false);
  Live(world, 0.125);
  EXPECT_EQ(rang, 1);
}

}  // namespace
}  // namespace engine
