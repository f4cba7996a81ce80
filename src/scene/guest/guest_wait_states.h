#pragma once

#include "engine/types/geometry.h"
#include "scene/guest/guest_states.h"

namespace Tamber {

// On the way to his seat.
class GuestStateToSeat : public GuestStateMachineBase {
 public:
  using GuestStateMachineBase::GuestStateMachineBase;
  void EnterState() override;
  void ExitState() override;

 private:
  void SitDown();
};

// Waiting, until his patience ends.
class GuestStateWait : public GuestStateMachineBase {
 public:
  using GuestStateMachineBase::GuestStateMachineBase;
  void Refresh(int ms) override;

 protected:
  void DrawPatience(Vec2Int range);
  virtual GuestStateEnum AngryState() const = 0;

 private:
  int angryTime = 0;  // milliseconds
};

// Past his patience: somebody comforts him, or he leaves.
class GuestStateAngry : public GuestStateMachineBase {
 public:
  using GuestStateMachineBase::GuestStateMachineBase;
  void EnterState() override;
  void Refresh(int ms) override;
  void ExitState() override;

 protected:
  virtual void OnComfort() = 0;
  virtual void TellThatHeLeaves() = 0;
};

class GuestStateWaitPlaceOrder : public GuestStateWait {
 public:
  using GuestStateWait::GuestStateWait;
  void EnterState() override;
  GuestStateEnum AngryState() const override { return GuestStateEnum::WAIT_PLACE_ORDER_ANGRY; }
};

class GuestStateWaitPlaceOrderAngry : public GuestStateAngry {
 public:
  using GuestStateAngry::GuestStateAngry;
  void OnComfort() override;
  void TellThatHeLeaves() override;
};

class GuestStateWaitCookDish : public GuestStateWait {
 public:
  using GuestStateWait::GuestStateWait;
  void EnterState() override;
  void ExitState() override;
  GuestStateEnum AngryState() const override { return GuestStateEnum::WAIT_COOK_DISH_ANGRY; }
};

class GuestStateWaitCookDishAngry : public GuestStateAngry {
 public:
  using GuestStateAngry::GuestStateAngry;
  void EnterState() override;
  void ExitState() override;
  void OnComfort() override;
  void TellThatHeLeaves() override;
};

class GuestStateWaitServeDish : public GuestStateMachineBase {
 public:
  using GuestStateMachineBase::GuestStateMachineBase;
  void EnterState() override;
};

}  // namespace Tamber
