#include "simulation/live/live_player.h"

#include "scene/guest/guest.h"
#include "services/store_scene_svr.h"

namespace Tamber {

void LivePlayer::StayAway(double seconds) {
  showrooms.reset();
  SimulatedPlayer::StayAway(seconds);
}

void LivePlayer::WaitASecond() {
  if (!showrooms) showrooms.emplace(game);
  showrooms->LookAt(StoreSceneSvr::INSTANCE->GetHighestLevelSceneId());
  showrooms->TakePart(1);
}

void LivePlayer::LetTimePass(int seconds) {
  if (!showrooms) return SimulatedPlayer::LetTimePass(seconds);
  showrooms->Column().AllScenePause();
  SimulatedPlayer::LetTimePass(seconds);
  showrooms->Column().AllSceneRestore();
}

void LivePlayer::SeeDriverOff() {
  if (!showrooms) return;
  for (Guest* guest : showrooms->Column().personHolder->AllBelow<Guest>()) {
    if (guest->canTestDrive) guest->LeaveTestDrive(false);
  }
}

}  // namespace Tamber
