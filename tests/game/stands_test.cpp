#include <fmt/format.h>

#include "data/constants/store_scene_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "engine/drawing/camera.h"
#include "engine/program/play_script.h"
#include "engine/ui/touch_system.h"
#include "game/home_screen_test.h"
#include "scene/guest/demand_item.h"
#include "scene/sequence/unlock_sequences.h"
#include "scene/store_scene_facade.h"
#include "scene/store_scene_mgr.h"
#include "scene/table/car_lights_position_config.h"
#include "scene/table/table.h"
#include "services/car_model_svr.h"
#include "services/car_svr.h"

namespace Tamber {
namespace {

constexpr int LAST_CAR = 33;

class Stands : public HomeScreenTest {
 protected:
  static void Cheat(const char* name, const std::string& text) { PlayScript::cheats.at(name)(text); }

  // With its car at its highest level.
  Table& Visit(int car) {
    const int showroom = CarConfigAccessor::INSTANCE->GetCarConfig(car)->sceneId;
    if (StoreSceneMgr::instance->GetCurSceneStayId() != showroom) Cheat("showroom", std::to_string(showroom));
    Run(0.1);
    Cheat("car_levels", fmt::format("{} 0", car));
    return *StoreSceneMgr::instance->FindAimCarInCurExistScene(showroom, car);
  }
};

TEST_F(Stands, TakeTheTapsOnTheRoofsOfTheirCars) {
  constexpr Vec3 ROOF{0, 1.3f};
  for (int car = 1; car <= LAST_CAR; ++car) {
    const Table& stand = Visit(car);
    const Vec2 roof = stand.carDB->GetObject().Position() + ROOF;
    const TapArea* tapped = TouchSystem::HitTestScene(Camera::Of(stand.GetObject())->WorldToScreen(roof));
    ASSERT_TRUE(tapped) << car;
    // Whoever stands before the car, and waits for a tap, goes first.
    if (tapped->GetObject().Position().z >= SpriteSortOrderModuleConfig::CAR) {
      EXPECT_EQ(tapped, stand.carClickMask.Get()) << car;
    }
  }
}

TEST_F(Stands, KnowTheHeadlightsOfTheirCars) {
  for (int car = 1; car <= LAST_CAR; ++car) {
    for (int version = 1; version <= 3; ++version) {
      EXPECT_TRUE(CarLightsPositionConfig::Get().GetCarLightEffectPosList(car, version)) << car;
    }
  }
}

// Somebody may wait for his car right behind the thing that the player searches.
TEST_F(Stands, LetCluesBeTappedBeforeTheFacesOfBuyers) {
  constexpr int SHOWROOM = 6, CAR = 20;
  constexpr Vec2 OVER_FACE{0, 0.85f};
  Visit(CAR);
  Run(1);
  const Object& thing = *FindVisible("snowballSign/clickMask");
  auto order = std::make_shared<OrderData>();
  order->sceneId = SHOWROOM;
  order->item = {.type = ItemTypeEnum::CAR, .id = CAR};
  DemandItem* wish = StoreSceneMgr::instance->GetFacade(SHOWROOM)->GetDemandItem();
  wish->Init(order, Vec2(thing.Position()) + OVER_FACE);
  int taken = 0;
  wish->AddClickEvent([&] { ++taken; });
  const auto find = [&] {
    return &TouchSystem::HitTestScene(Camera::Of(thing)->WorldToScreen(thing.Position()))->GetObject();
  };
  EXPECT_EQ(find(), &thing);
  thing.GetParent()->SetActive(false);
  find()->Get<ClickMask>()->onClick.Invoke();
  EXPECT_EQ(taken, 1);
  wish->Remove();
}

// Quick hands buy a new look while the one before is still in the air.
TEST_F(Stands, AwaitOnlyTheLatestLook) {
  constexpr double WAY_SECONDS = 2, APART = 0.8;
  Table& stand = Visit(1);
  const auto isThere = [&] { return stand.carDBParent->IsSelfActive(); };
  const auto show = [&] {
    UnlockSequences::PlayDishUpgradeChangeImgEffect({}, stand, nullptr, nullptr, false);
  };
  show();
  Run(APART);
  show();
  Run(WAY_SECONDS - 0.2);
  EXPECT_FALSE(isThere());
  Run(0.4);
  EXPECT_TRUE(isThere());
}

// Each level starts a new count, often before the last one has ended.
TEST_F(Stands, CountUpWhatAModelAddsToAPrice) {
  constexpr int SHOWROOM = 2, CAR = 6, MODEL = 1201;
  Cheat("showroom", std::to_string(SHOWROOM));
  const Table& stand = *StoreSceneMgr::instance->FindAimCarInCurExistScene(SHOWROOM, CAR);
  const auto shown = [&] {
    const std::string text = stand.extraSellCoinText->GetText();
    return std::stod(text.substr(text.rfind(' ')));
  };
  CarSvr::INSTANCE->UnlockNormalCar(SHOWROOM, CAR, false);
  CarModelSvr::INSTANCE->AddCarModelNumber(MODEL, 1, false);
  CarModelSvr::INSTANCE->DispatchCarModel(MODEL, CAR, CarModelDispatchData::INVALID_PLATFORM_ID);
  Run(1);
  const double before = shown();
  double latest = before;
  for (int frame = 0; frame < 60; ++frame) {
    if (frame % 6 == 0) CarSvr::INSTANCE->UpgradeNormalCarLevel(SHOWROOM, CAR, false);
    Run(1.0 / 30);
    ASSERT_GE(shown(), latest) << frame;
    latest = shown();
  }
  EXPECT_GT(latest, before);
}

}  // namespace
}  // namespace Tamber
