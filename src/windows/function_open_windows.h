#pragma once

#include "framework/window_base.h"

namespace Tamber::inline Scene::inline Window {

// Each tells of a feature that a new showroom has brought.
class FunctionOpenWindow : public WindowBase, public IHasCloseBtn {
 public:
  FIELDS_OF(FunctionOpenWindow, WindowBase)

  void OnCloseBtnClick() override { Close(); }
};

inline namespace HarassGuest {
class HarassGuestFunctionOpenWindow : public FunctionOpenWindow {
 public:
  COMPONENT(HarassGuestFunctionOpenWindow, FunctionOpenWindow)
};
}  // namespace HarassGuest

inline namespace RightProtectionGuest {
class RightsProtectionFunctionOpenWindow : public FunctionOpenWindow {
 public:
  COMPONENT(RightsProtectionFunctionOpenWindow, FunctionOpenWindow)
};
}  // namespace RightProtectionGuest

inline namespace Reputation {
// It shrinks into the bar that it tells of.
class ReputationFunctionOpenWindow : public FunctionOpenWindow {
 public:
  COMPONENT(ReputationFunctionOpenWindow, FunctionOpenWindow)

 protected:
  void Close() override;
};
}  // namespace Reputation

}  // namespace Tamber::inline Scene::inline Window
