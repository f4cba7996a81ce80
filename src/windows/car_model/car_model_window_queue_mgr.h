#pragma once

#include <vector>

namespace Tamber {

// Celebrates the car models that the player has won without a window that shows them. Whoever gives models
// away calls one of the two afterwards.
struct CarModelWindowQueueMgr {
  // One window after another, for each new model and then for each with new stars. The model then flies to
  // the menu.
  static void StartCarModelUnlockAndUpgradeQueue();
  static void ResetCarModel();                             // the player has seen them already
  static std::vector<int> GetHadShowWindowCarModelList();  // who would be celebrated now
};

}  // namespace Tamber
