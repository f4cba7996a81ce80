#pragma once

#include "framework/window_base.h"

namespace Tamber {

// No race is left. One more can be had for an advertisement.
class RacingContestNumNotEnoughWindow : public WindowBase {
 public:
  COMPONENT(RacingContestNumNotEnoughWindow, WindowBase)
  METHODS(RacingContestNumNotEnoughWindow, AddContest)

 private:
  void AddContest();  // the advertisement was watched
};

}  // namespace Tamber
