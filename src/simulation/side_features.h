#pragma once

#include "framework/names.h"

namespace Tamber {

class SimulatedPlayer;

// What the simulated player does beside selling cars. He does it as a fair player would, who errs now and
// then, and it takes him the time that a real one needs.
class SideFeatures {
 public:
  explicit SideFeatures(SimulatedPlayer& thePlayer) : player(thePlayer) {}

  void Play();  // whatever is ready

 private:
  void Explore();
  void Walk();
  void ServeInWorkshop();
  void OpenLanes();
  void TakeForARide();
  void Race();
  void TuneRacingCars();
  void RaceWith(int carId);
  void UseCarModels();

  SimulatedPlayer& player;
};

}  // namespace Tamber
