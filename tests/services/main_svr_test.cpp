#include <gtest/gtest.h>

#include "services/store_scene_svr.h"
#include "simulation/headless_game.h"

namespace Tamber {
namespace {

TEST(Services, StartAgainAndAgainInOneProcess) {
  HeadlessGame game;
  for (int i = 0; i < 20; ++i) {
    game.Play(3600);
    game.Pause(600);
    game.StayAway(86400);
  }
}

}  // namespace
}  // namespace Tamber
