#include "effects/spotlight.h"

#include <gtest/gtest.h>

#include "engine/objects/world.h"

namespace Tamber {
namespace {

TEST(Spotlight, TwoOnOneThingLeaveItWhereItWas) {
  World world;
  Object* car = world.Make("car");
  car->SetLayer(LayerEnum::STORE_SCENE);
  Spotlight first, second;
  first.On(car);
  second.On(car);
  EXPECT_EQ(car->GetLayer(), LayerEnum::TOP);
  first.Off();
  second.Off();
  EXPECT_EQ(car->GetLayer(), LayerEnum::STORE_SCENE);
}

}  // namespace
}  // namespace Tamber
