#include "simulation/live/live_player.h"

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

}  // namespace Tamber
