#pragma once

#include "engine/time/game_time.h"
#include "framework/names.h"

namespace Tamber {

// Lies between two lines of those who talk to everybody, so that in a crowd each can be read, and none is soon heard
// again.
class TalkPause {
 public:
  // Then the next one begins.
  bool IsOver(double seconds) {
    if (gameTime.now < end_) return false;
    Begin(seconds);
    return true;
  }
  void Begin(double seconds) { end_ = gameTime.now + seconds; }

 private:
  double end_ = 0;
};

}  // namespace Tamber
