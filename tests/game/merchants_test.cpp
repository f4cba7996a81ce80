#include <gtest/gtest.h>

#include "app/game_views.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/table/table_mgr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "simulation/live/live_showrooms.h"
#include "simulation/offer.h"

namespace Tamber {
namespace {

// Merchants come only into a game that has their window, so this is about the whole game.
void ExpectMerchantsToHoldAtMost(int share) {
  HeadlessGame game;
  LiveShowrooms showrooms(game);
  StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
  for (int id : {2, 3, 4}) StoreSceneSvr::INSTANCE->UnlockStoreScene(id);
  StoreSceneSvr::INSTANCE->unlockSceneForFree = false;
  showrooms.LookAt(4);
  const auto watch = [&] {
    showrooms.Watch(1200);
    const int merchants = showrooms.Current().guestMgr->GetAimStateGuestCnt(GuestStateEnum::AD_PEOPLE, 0);
    EXPECT_LE(share * merchants, static_cast<int>(showrooms.Current().tableMgr->GetUnlockSeatList().size()));
    return merchants;
  };
  watch();
  UserSvr::INSTANCE->data.coin = 1e30;
  for (const Offer& offer : GetOffers()) {
    if (offer.sceneId == 4 && offer.isNewCar) offer.buy();
  }
  EXPECT_GT(watch(), 0);
}

TEST(Merchants, LeaveHalfOfTheSeatsToBuyersHoweverLongNobodySeesToThem) { ExpectMerchantsToHoldAtMost(2); }

TEST(Merchants, LeaveThreeQuartersWhileThePlayerIsAway) {
  gameViews.isPlayerThere = [] { return false; };
  ExpectMerchantsToHoldAtMost(4);
  gameViews.isPlayerThere = [] { return true; };
}

}  // namespace
}  // namespace Tamber
