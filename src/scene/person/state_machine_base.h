#pragma once

#include "framework/names.h"

namespace Tamber {

// One thing that a person can be busy with.
class StateMachineBase {
 public:
  virtual ~StateMachineBase() = default;
  virtual void EnterState() {}
  virtual void ExitState() {}
};

}  // namespace Tamber
