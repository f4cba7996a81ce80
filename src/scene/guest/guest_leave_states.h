#pragma once

#include "scene/guest/guest_states.h"

namespace Tamber {

// He gets his car, and pays.
class GuestStateEatDish : public GuestStateMachineBase {
 public:
  using GuestStateMachineBase::GuestStateMachineBase;
  void EnterState() override;

 private:
  void Pay();
};

// On his way out with his car, or in a rage.
class GuestStateLeave : public GuestStateMachineBase {
 public:
  using GuestStateMachineBase::GuestStateMachineBase;
  void EnterState() override;
  void ExitState() override;

 private:
  void WalkOutAngry();
  void WalkToTheExit();
};

class GuestStateNoBuy : public GuestStateMachineBase {
 public:
  using GuestStateMachineBase::GuestStateMachineBase;
  void EnterState() override;
};

// On his way out without a car.
class GuestStateLeaveNoBuy : public GuestStateMachineBase {
 public:
  using GuestStateMachineBase::GuestStateMachineBase;
  void EnterState() override;
  void ExitState() override;
};

}  // namespace Tamber
