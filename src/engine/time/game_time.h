#pragma once

namespace engine {

// The clock of the game. Waits, tweens, armatures, particles and fixed steps run on `now`, which stands still
// while `scale` is 0; `realNow` always goes on.
struct GameTime {
  static constexpr double FIXED_STEP = 0.02;
  // After a longer pause of the program the game is late, but doesn't leap.
  static constexpr double LONGEST_FRAME = 1.0 / 3;

  double now = 0;    // seconds since the start
  double delta = 0;  // length of this frame
  double realNow = 0;
  double realDelta = 0;
  double fixedNow = 0;  // time of the latest fixed step
  double scale = 1;
  long frame = 0;
};

inline GameTime gameTime;

}  // namespace engine
