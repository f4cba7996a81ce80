#pragma once

#include <functional>

#include "framework/window_base.h"

namespace Tamber {

// What rewards ask of the windows about car models, which fill this in. What is still empty is passed over.
struct CarModelViews {
  std::function<WindowBase*(int detailId)> showUnlock;
  std::function<WindowBase*(int carModelId, int fromStar, int toStar)> showUpgrade;
  std::function<void()> resetQueue;  // the reward window has shown what the queue of these windows holds
};

inline CarModelViews carModelViews;

}  // namespace Tamber
