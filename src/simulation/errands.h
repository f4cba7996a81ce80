#pragma once

#include "framework/names.h"

namespace Tamber {

class SimulatedPlayer;

// What the simulated player fetches, and what he does with his diamonds: pay for his absence, rewards,
// merchants, boosts for advertisements and the bank.
class Errands {
 public:
  explicit Errands(SimulatedPlayer& thePlayer) : player(thePlayer) {}

  void Arrive();  // at the start of a session
  void Run();     // now and then

 private:
  void TakeOfflineEarning();
  void TakeRewards();
  void TakeBoost();
  void ReceiveGuest();
  void VisitBank();
  void BuyCarModel();

  SimulatedPlayer& player;
};

}  // namespace Tamber
