/*
 * Checks how dark a Curtain makes its Image from frame to frame, above all when one curtain
 * follows another. A new curtain starts light and darkens to the alpha its image was given, unless
 * another goes in the same moment or is fading with its window; then it starts from that one's
 * darkness. Hang builds a curtain and Run passes frames of 0.02 s, so Run(20) is 0.4 s, enough for
 * the whole change.
 */
#include "shell/curtain.h"

#include <gtest/gtest.h>

#include "engine/objects/world.h"
#include "engine/ui/image.h"
#include "framework/window_base.h"

namespace Tamber {
namespace {

class DimmedWindow : public WindowBase {
 public:
  COMPONENT(DimmedWindow, WindowBase)
  using WindowBase::Close;
};

class Curtains : public testing::Test {
 protected:
  static constexpr float DARK = 0.6f;

  Image* Hang(Object* parent = nullptr) {
    Object* object = world.Make("curtain", parent);
    // Inactive while it is put together, so that Curtain first wakes with the image already at
    // DARK, the value it has to reach.
    object->SetActive(false);
    auto* image = object->Add<Image>();
    image->SetAlpha(DARK);
    object->Add<Curtain>();
    object->SetActive(true);
    return image;
  }
  void Run(int frames) {
    for (int i = 0; i < frames; ++i) world.Frame(0.02);
  }

  World world;
};

TEST_F(Curtains, DimSoftlyWhereItWasLight) {
  const Image* first = Hang();
  Run(1);
  EXPECT_LT(first->color.a, DARK / 2);
  Run(20);
  EXPECT_FLOAT_EQ(first->color.a, DARK);
  first->GetObject().SetActive(false);
  Run(20);
  const Image* muchLater = Hang();
  Run(1);
  EXPECT_LT(muchLater->color.a, DARK / 2);
}

// Whichever of the two is told first.
TEST_F(Curtains, BeginAsDarkAsWhatGoesAtOnce) {
  for (const bool goesFirst : {true, false}) {
    Image* lesson = Hang();
    Run(20);
    // Either the old curtain goes before the new one hangs, or after it but before the next frame.
    // Both must look like no change at all.
    if (goesFirst) lesson->GetObject().SetActive(false);
    const Image* next = Hang();
    if (!goesFirst) lesson->GetObject().Destroy();
    Run(1);
    EXPECT_FLOAT_EQ(next->color.a, DARK) << goesFirst;
    Run(20);
  }
}

TEST_F(Curtains, TakeOverFromAWindowThatCloses) {
  auto* window = world.Make("window")->Add<DimmedWindow>();
  const Image* old = Hang(&window->GetObject());
  Run(20);
  window->Close();
  // 0.08 s leaves the old curtain halfway, between 0 and DARK.
  Run(4);
  const float rest = old->color.a;
  EXPECT_GT(rest, 0);
  EXPECT_LT(rest, DARK);
  const Image* next = Hang();
  Run(1);
  // The old one gives up its rest at once and the new one goes on from there; both together would
  // be too dark.
  EXPECT_EQ(old->color.a, 0);
  EXPECT_GT(next->color.a, rest / 2);
  Run(20);
  EXPECT_FLOAT_EQ(next->color.a, DARK);
}

// A window may have another one in a part that it doesn't show.
TEST_F(Curtains, TakeNothingOverFromOneThatIsNotSeen) {
  auto* window = world.Make("window")->Add<DimmedWindow>();
  Hang(&window->GetObject())->GetObject().SetActive(false);
  Run(20);
  window->Close();
  const Image* next = Hang();
  Run(1);
  EXPECT_LT(next->color.a, DARK / 2);
}

}  // namespace
}  // namespace Tamber
