#include "services/car_skin_svr.h"

#include <gmock/gmock.h>

#include "app/events/showroom_events.h"
#include "test_game.h"

namespace Tamber {
namespace {

using testing::ElementsAre;
using testing::Pair;

// Cars 1 and 4 of the first showroom have the skins 1 and 2, of 5 percent each.
TEST(CarSkins, AreWornByTheirCar) {
  HeadlessGame game;
  CarSkinSvr& skins = *CarSkinSvr::INSTANCE;
  std::vector<std::pair<int, int>> changes;
  CarSkinEventHolder::ON_CAR_SKIN_CHANGE.AddListener(
      [&](int car, int skin) { changes.emplace_back(car, skin); });

  EXPECT_FALSE(skins.UseCarSkin(1, 1)) << "locked";
  EXPECT_TRUE(skins.UnlockCarSkin(1));
  EXPECT_TRUE(skins.UnlockCarSkin(2));
  EXPECT_FALSE(skins.UnlockCarSkin(1) || skins.UnlockCarSkin(0) || skins.UnlockCarSkin(99));
  EXPECT_FALSE(skins.UseCarSkin(1, 2) || skins.UseCarSkin(1, 0) || skins.UseCarSkin(99, 1));
  EXPECT_EQ(skins.GetCarUseSkinId(1), 0);
  EXPECT_EQ(skins.GetCarUseSkinId(99), -1);

  EXPECT_TRUE(skins.UseCarSkin(1, 1) && skins.UseCarSkin(1, 1));
  EXPECT_TRUE(skins.UseCarSkin(4, 2));
  EXPECT_EQ(skins.GetSceneSumProfitAdditionPercentBySceneId(1), 10);
  EXPECT_EQ(skins.GetSceneSumProfitAdditionPercentBySceneId(2), 0);
  EXPECT_TRUE(skins.CancelCarSkinUse(1) && skins.CancelCarSkinUse(1));
  EXPECT_FALSE(skins.CancelCarSkinUse(99) || skins.CheckCarSkinUsed(1));
  EXPECT_THAT(changes, ElementsAre(Pair(1, 1), Pair(4, 2), Pair(1, 0)));
}

TEST(CarSkins, ThatNoLongerFitAreTakenOff) {
  HeadlessGame game;
  RestartWith(game, StorageKeyConfig::CAR_SKIN, R"({"carSkinDataList":[null,{"id":1,"unlock":true}],
      "carSkinUseDataList":[null,{"carId":1,"carSkinId":99},{"carId":2,"carSkinId":1}]})");
  EXPECT_EQ(CarSkinSvr::INSTANCE->GetCarUseSkinId(1), 0);
  EXPECT_EQ(CarSkinSvr::INSTANCE->GetCarUseSkinId(2), 0);
  EXPECT_TRUE(CarSkinSvr::INSTANCE->UseCarSkin(1, 1));
}

}  // namespace
}  // namespace Tamber
