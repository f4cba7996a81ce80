#pragma once

#include "data/enums/person_enums.h"
#include "engine/objects/tracked.h"
#include "scene/person/state_machine_base.h"

namespace Tamber {

struct Seat;
class Waiter;

// What a waiter is busy with.
class WaiterStateMachineBase : public StateMachineBase {
 public:
  WaiterStateMachineBase(Waiter& owner, WaiterStateEnum theState) : waiter(owner), state(theState) {}
  void ExitState() override;

  Waiter& waiter;
  const WaiterStateEnum state;
  WaiterStateEnum lastState = WaiterStateEnum::UNSET;

 protected:
  bool IsCurrent() const;  // false once something has called him away
  Seat* GetSeat() const;   // of his order; null when there is none
};

// Looks for something to do, or walks back to his place.
class WaiterStateIdle : public WaiterStateMachineBase {
 public:
  explicit WaiterStateIdle(Waiter& owner) : WaiterStateMachineBase(owner, WaiterStateEnum::IDLE) {}
  void EnterState() override;
};

// Walks to a buyer and writes down what he wants.
class WaiterStateOrder : public WaiterStateMachineBase {
 public:
  explicit WaiterStateOrder(Waiter& owner) : WaiterStateMachineBase(owner, WaiterStateEnum::ORDER) {}
  void EnterState() override;

 private:
  void PlaceOrderFromGuest();
};

// Fetches the key of a finished car and brings it to the buyer.
class WaiterStateServe : public WaiterStateMachineBase {
 public:
  explicit WaiterStateServe(Waiter& owner) : WaiterStateMachineBase(owner, WaiterStateEnum::SERVE) {}
  void EnterState() override;
  void ExitState() override;

 private:
  void TakeDish();
  void ServeDishToGuest();
  void TellWhatIsMissing() const;
  void FinishServe();
};

class WaiterStateClean : public WaiterStateMachineBase {
 public:
  explicit WaiterStateClean(Waiter& owner) : WaiterStateMachineBase(owner, WaiterStateEnum::CLEAN) {}
  void EnterState() override;

 private:
  void DoClean();
};

}  // namespace Tamber
