#include <gtest/gtest.h>

#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/table/table_mgr.h"
#include "services/store_scene_svr.h"
#include "simulation/live/live_showrooms.h"

namespace Tamber {
namespace {

// Merchants come only into a game that has their window, so this is about the whole game.
TEST(Merchants, LeaveASeatToTheGuestsOfANewShowroom) {
  HeadlessGame game;
  LiveShowrooms showrooms(game);
  StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
  for (int id : {2, 3, 4}) StoreSceneSvr::INSTANCE->UnlockStoreScene(id);
  StoreSceneSvr::INSTANCE->unlockSceneForFree = false;
  showrooms.LookAt(4);
  showrooms.Watch(1200);
  const int merchants = showrooms.Current().guestMgr->GetAimStateGuestCnt(GuestStateEnum::AD_PEOPLE, 0);
  EXPECT_GT(merchants, 0);
  EXPECT_LT(merchants, static_cast<int>(showrooms.Current().tableMgr->GetUnlockSeatList().size()));
}

}  // namespace
}  // namespace Tamber
