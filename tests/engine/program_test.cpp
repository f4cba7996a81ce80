#include "engine/program/program.h"

#include <gtest/gtest.h>

#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/time/game_time.h"

namespace engine {
namespace {

class Presses : public Component {
 public:
  COMPONENT(Presses, Component)
  int count = 0;
  void OnFrame() override { count += input.pressed; }
};

TEST(Program, LivesAllOfALongFrame) {
  const std::pair<double, double> cases[] = {
      {0.01, 0.01}, {0.3, 0.3}, {1, 1}, {59.9, 59.9}, {3600, GameTime::LONGEST_FRAME}};
  for (const auto& [seconds, lived] : cases) {
    World world;
    input = {};
    input.Press({});
    auto* presses = world.Make("presses")->Add<Presses>();
    LiveFrame(seconds);
    EXPECT_NEAR(gameTime.now, lived, 1e-6);
    EXPECT_EQ(presses->count, 1);
  }
  input = {};
}

}  // namespace
}  // namespace engine
