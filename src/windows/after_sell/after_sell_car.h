#pragma once

#include "data/records/after_sell_total_data.h"
#include "engine/armature/armature.h"
#include "engine/objects/object.h"
#include "engine/particles/particles.h"

namespace Tamber {

// A car that came to be mended or washed. It shows what it lacks: a wheel, its sight, a clean face. Each ailment
// goes as soon as its cure has been handed over.
class AfterSellCar : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Armature> carDBAnim;
  Ref<Armature> ailments;  // over the car, and moving with it
  Ref<Object> car;         // takes the taps
  Ref<Object> call;        // somebody should look after it
  Ref<Particles> relief, shine, lastSuds;
  COMPONENT(AfterSellCar, Component, carDBAnim, ailments, car, call, relief, shine, lastSuds)

  using GuestData = AfterSellTotalData::GuestData;

  void Suffer(const GuestData& guest, AfterSellCarLaneTypeEnum laneType);
  void Call(bool isCalling);
  void Heal(const GuestData& guest);  // of what was handed over by now
  void Soap();                        // from head to tail
  void Recover(const GuestData& guest);
  void Shine();  // it has just been finished

 private:
  void ShowAilments(const GuestData& guest);

  bool isSoaped = false;
  RoutineHandle calling;
};

}  // namespace Tamber
