#include "home/garage/racing_car.h"

#include <gtest/gtest.h>

#include "data/skeleton_data_loader.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/objects/template.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"
#include "framework/json_util.h"
#include "shell/object_mgr.h"
#include "simulation/headless_game.h"

namespace Tamber {
namespace {

TEST(GarageCar, StandsStillBetweenItsShakes) {
  const LogRecord log;
  HeadlessGame game;
  JsonUtil::ToObject<SkeletonDataLoader>(*ReadResource(SkeletonDataLoader::PATH))->LoadAllData();
  World::Current().Make("pool")->Add<ObjectMgr>();
  Instantiate("Prefab/TextureMgr");
  auto* car = Instantiate("Prefab/RacingScene/RacingCar")->Get<Garage::RacingCar>();
  car->Init(*RacingCarConfigAccessor::INSTANCE->GetRacingCarConfigById(1));
  int moments = 0, shaking = 0;
  for (; moments < 600; ++moments) {
    game.Play(0.1);
    shaking += car->carDB->LatestAnimation().starts_with("shake");
  }
  EXPECT_GT(shaking, 0);
  EXPECT_LT(shaking, moments / 4);
}

}  // namespace
}  // namespace Tamber
