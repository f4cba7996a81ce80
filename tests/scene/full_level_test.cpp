#include <gtest/gtest.h>

#include "effects/effect_mgr.h"
#include "scene/store_scene_facade.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "simulation/live/live_showrooms.h"
#include "simulation/offer.h"

namespace Tamber {
namespace {

// Everything that can be bought for the first showroom.
void BuyAll() {
  UserSvr::INSTANCE->IncreaseCoin(1e200, CoinIncreaseReasonEnum::CHEAT, false);
  for (bool bought = true; bought;) {
    bought = false;
    for (const Offer& offer : GetOffers()) bought |= offer.sceneId == 1 && offer.buy();
  }
}

TEST(FullLevel, BeginsWithTheLastUpgradeAndEndsWithTheNextShowroom) {
  HeadlessGame game;
  {
    LiveShowrooms live(game);
    live.LookAt(1);
    StoreSceneFacade& showroom = live.Current();
    int starts = 0;
    showroom.onAllSkillFullStartLevel.AddListener([&] { ++starts; });
    EffectMgr::instance->AddEffectCount();
    BuyAll();
    live.Watch(1);
    EXPECT_EQ(starts, 0) << "in the middle of an effect";
    EffectMgr::instance->ReduceEffectCount();
    live.Watch(30);  // until the last of the new things is unpacked
    EXPECT_EQ(starts, 1);
    EXPECT_TRUE(showroom.skillFullLevelState);
  }
  LiveShowrooms nextDay(game);
  nextDay.LookAt(1);
  StoreSceneFacade& showroom = nextDay.Current();
  EXPECT_TRUE(showroom.skillFullLevelState) << "nobody remembers";
  int ends = 0;
  showroom.onAllSkillFullEndLevel.AddListener([&] { ++ends; });
  StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
  StoreSceneSvr::INSTANCE->UnlockStoreScene(2);
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(showroom.skillFullLevelState);
}

}  // namespace
}  // namespace Tamber
