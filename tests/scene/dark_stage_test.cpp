#include "scene/sequence/dark_stage.h"

#include <gtest/gtest.h>

#include "effects/home_ui_dark_mask.h"
#include "engine/objects/world.h"
#include "shell/curtain.h"

namespace Tamber {
namespace {

TEST(DarkStage, GoesSoftlyAndComesBackForTheNextShow) {
  World world;
  Object* top = world.Make("mask");
  top->SetActive(false);
  auto* mask = top->Add<HomeUIDarkMask>();
  mask->img = top->AddChild("img")->Add<Image>();
  mask->imgNoClick = top->AddChild("imgNoClick")->Add<Image>();
  mask->imgNoClick->GetObject().Add<Curtain>();
  top->SetActive(true);
  const float& darkness = mask->imgNoClick->color.a;
  const float full = darkness;
  const auto run = [&](double seconds) {
    for (double time = 0; time < seconds - 0.01; time += 0.02) world.Frame(0.02);
  };
  {
    DarkStage stage;
    stage.LiftIn(1);
    run(0.7);
    EXPECT_FLOAT_EQ(darkness, full);
    run(0.2);
    EXPECT_GT(darkness, 0);
    EXPECT_LT(darkness, full);
    run(0.1);
    EXPECT_NEAR(darkness, 0, 0.01);
  }
  EXPECT_FALSE(top->IsActive());
  DarkStage cutShort;
  cutShort.LiftIn(1);
  run(0.5);
  cutShort.End();
  DarkStage next;
  run(1);
  EXPECT_FLOAT_EQ(darkness, full) << "whatever the last one had planned";
  mask->onPress.Invoke();
  run(0.04);
  EXPECT_GT(darkness, 0);
  EXPECT_LT(darkness, full);
  DarkStage bought;
  run(1);
  EXPECT_FLOAT_EQ(darkness, full) << "for what the same touch has bought";
  mask->onPress.Invoke();
  run(0.12);
  EXPECT_FALSE(top->IsActive());
}

}  // namespace
}  // namespace Tamber
