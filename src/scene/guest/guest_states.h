#pragma once

#include <map>
#include <memory>

#include "data/enums/person_enums.h"
#include "scene/person/state_machine_base.h"

namespace Tamber {

class Guest;

// What a guest is busy with.
class GuestStateMachineBase : public StateMachineBase {
 public:
  GuestStateMachineBase(Guest& theGuest, GuestStateEnum theState) : guest(theGuest), state(theState) {}
  virtual void Refresh(int /*ms*/) {}  // once a second

 protected:
  bool IsInNewestShowroom() const;

  Guest& guest;
  const GuestStateEnum state;
};

using GuestStates = std::map<GuestStateEnum, std::unique_ptr<GuestStateMachineBase>>;
GuestStates MakeGuestStates(Guest& guest);

}  // namespace Tamber
