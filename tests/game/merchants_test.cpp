/*
 * Runs a headless game with four showrooms and counts how many guests are visitors rather than
 * buyers after nobody has attended to them for long. The counts are compared with the seats of the
 * fourth showroom, first as it is, then with its new cars bought, then with the player away.
 */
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
TEST(Visitors, LeaveSeatsToBuyersHoweverLongNobodySeesToThem) {
  HeadlessGame game;
  LiveShowrooms showrooms(game);
  // Free only for these three calls, so that later purchases are paid for.
  StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
  for (int id : {2, 3, 4}) StoreSceneSvr::INSTANCE->UnlockStoreScene(id);
  StoreSceneSvr::INSTANCE->unlockSceneForFree = false;
  showrooms.LookAt(4);
  const auto watch = [&] {
    // Every call lets the game go on from where the last one left it.
    showrooms.Watch(1200);
    int visitors = 0;  // merchants, and those with a story
    showrooms.Current().guestMgr->IterateGuestList(
        [&](const Guest& guest) { visitors += IsVisitor(guest.GetState()) ? 1 : 0; });
    return visitors;
  };
  const auto seats = [&] {
    return static_cast<int>(showrooms.Current().tableMgr->GetUnlockSeatList().size());
  };
  EXPECT_LE(2 * watch(), seats());
  // Enough to buy each new car on offer in the fourth showroom.
  UserSvr::INSTANCE->data.coin = 1e30;
  for (const Offer& offer : GetOffers()) {
    if (offer.sceneId == 4 && offer.isNewCar) offer.buy();
  }
  // Kept in a variable so that both bounds judge the same moment. With 12 seats, 4 to 6 visitors
  // would pass.
  const int visitors = watch();
  EXPECT_LE(2 * visitors, seats());
  EXPECT_GT(4 * visitors, seats());

  gameViews.isPlayerThere = [] { return false; };
  // While he is away the limit falls from half the seats to a quarter, but some must still come.
  EXPECT_LE(4 * watch(), seats()) << "he is away";
  EXPECT_GT(watch(), 0);
  gameViews.isPlayerThere = [] { return true; };
}

}  // namespace
}  // namespace Tamber
