#pragma once

#include "framework/window_base.h"

namespace Tamber::inline Scene::inline Window {

// Each tells of a feature that a new showroom has brought.

inline namespace HarassGuest {
class HarassGuestFunctionOpenWindow : public WindowBase {
 public:
  COMPONENT(HarassGuestFunctionOpenWindow, WindowBase)
};
}  // namespace HarassGuest

inline namespace RightProtectionGuest {
class RightsProtectionFunctionOpenWindow : public WindowBase {
 public:
  COMPONENT(RightsProtectionFunctionOpenWindow, WindowBase)
};
}  // namespace RightProtectionGuest

inline namespace Reputation {
// It shrinks into the bar that it tells of.
class ReputationFunctionOpenWindow : public WindowBase {
 public:
  COMPONENT(ReputationFunctionOpenWindow, WindowBase)

 protected:
  void Close() override;
};
}  // namespace Reputation

}  // namespace Tamber::inline Scene::inline Window
