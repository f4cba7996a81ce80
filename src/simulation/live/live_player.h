#pragma once

#include <optional>

#include "simulation/live/live_showrooms.h"
#include "simulation/simulated_player.h"

namespace Tamber {

// The same player with his eyes and fingers on the newest showroom: it earns by the sales that he sees.
class LivePlayer : public SimulatedPlayer {
 public:
  using SimulatedPlayer::SimulatedPlayer;
  void StayAway(double seconds) override;
  void SeeDriverOff() override;

 protected:
  void WaitASecond() override;
  void LetTimePass(int seconds) override;

 private:
  std::optional<LiveShowrooms> showrooms;
};

}  // namespace Tamber
