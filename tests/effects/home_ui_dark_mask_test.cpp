#include "effects/home_ui_dark_mask.h"

#include <gtest/gtest.h>

#include "engine/objects/world.h"

namespace Tamber {
namespace {

TEST(HomeUIDarkMask, ShowsOneOfItsImagesAtATime) {
  World world;
  Object* top = world.Make("mask");
  top->SetActive(false);
  auto* mask = top->Add<HomeUIDarkMask>();
  mask->img = top->AddChild("img")->Add<Image>();
  mask->imgNoClick = top->AddChild("imgNoClick")->Add<Image>();
  top->SetActive(true);
  EXPECT_FALSE(top->IsActive());

  const auto expect = [&](const Ref<Image>& shown, float alpha) {
    EXPECT_TRUE(shown->IsActive());
    EXPECT_NE(mask->img->IsActive(), mask->imgNoClick->IsActive());
    EXPECT_FLOAT_EQ(shown->color.a, alpha);
  };
  mask->Show(true);
  expect(mask->img, 0);
  mask->ShowImgNoClick();
  expect(mask->imgNoClick, 0.65f);
  mask->Show(false);
  expect(mask->img, 0.65f);
  mask->Hide();
  EXPECT_FALSE(top->IsActive());
}

}  // namespace
}  // namespace Tamber
