#include "engine/drawing/software_renderer.h"

#include <gtest/gtest.h>

#include <cmath>
#include <random>

#include "engine/drawing/brush.h"
#include "engine/drawing/pixel_row_avx2.h"

namespace engine {
namespace {

constexpr int WIDTH = 300, HEIGHT = 100;
const Color BLACK{0, 0, 0, 1}, RED{1, 0, 0, 1}, GREEN{0, 1, 0, 1}, BLUE{0, 0, 1, 1};

std::uint32_t Rgb(const Pixels& picture, int x, int y) { return *picture.At(x, y) & 0xffffff; }

// Of any colour's part in any pixel.
int LargestDifference(const Pixels& a, const Pixels& b) {
  int largest = 0;
  for (int y = 0; y < HEIGHT; ++y) {
    for (int x = 0; x < WIDTH; ++x) {
      for (int shift : {0, 8, 16}) {
        const auto part = [&](const Pixels& all) { return static_cast<int>(Rgb(all, x, y) >> shift & 255); };
        largest = std::max(largest, std::abs(part(a) - part(b)));
      }
    }
  }
  return largest;
}

class Painting : public testing::Test {
 protected:
  Painting() {
    brush.list = &list;
    brush.clip = {0, 0, WIDTH, HEIGHT};
  }
  const Pixels& Paint() {
    list.Sort();
    renderer.Paint(list, WIDTH, HEIGHT, BLACK);
    return renderer.GetPicture();
  }
  // Four columns of one colour each, and rows that grow brighter.
  static Pixels MakePicture() {
    Pixels pixels(4, 4);
    for (int y = 0; y < 4; ++y) {
      for (int x = 0; x < 4; ++x) {
        *pixels.At(x, y) = 0xff000000u | static_cast<std::uint32_t>((x + 1) << 20 | (y + 1) << 12);
      }
    }
    return pixels;
  }

  DrawList list;
  SoftwareRenderer renderer{3};
  Brush brush;
};

TEST_F(Painting, CamerasThenLayersThenOrdersThenWhoCameLater) {
  struct Case {
    PaintOrder first, second;
    bool isFirstAbove;
  };
  const Case cases[] = {
      {{1, 0, -5}, {0, 9, 99}, true}, {{0, 2, -20000}, {0, 1, 20000}, true}, {{0, 1, -2}, {0, 1, -3}, true},
      {{0, 1, -3}, {0, 1, 2}, false}, {{0, 1, 7}, {0, 1, 7}, false},
  };
  for (const Case& c : cases) {
    list.Clear();
    brush.order = c.first;
    brush.Fill({}, {0, 0, 10, 10}, RED);
    brush.order = c.second;
    brush.Fill({}, {0, 0, 10, 10}, GREEN);
    EXPECT_EQ(Rgb(Paint(), 5, 5), c.isFirstAbove ? 0xff0000u : 0x00ff00u)
        << c.first.order << " " << c.second.order;
  }
}

TEST_F(Painting, PicturesAreCopiedTurnedAndMirroredPixelByPixel) {
  const Pixels picture = MakePicture();
  const Box box{0, 0, 4, 4};
  // The screen counts rows downwards and boxes count them upwards, as the cameras have it.
  struct Case {
    Affine place;
    int x, y;          // a pixel of the screen, from the place's origin
    int fromX, fromY;  // and the one of the picture that it shows
  };
  const Case cases[] = {
      {{1, 0, 0, -1, 50, 50}, 1, -1, 1, 3},    // as it is
      {{-1, 0, 0, -1, 50, 50}, -2, -1, 1, 3},  // mirrored
      {{0, -1, -1, 0, 50, 50}, -1, -2, 1, 3},  // turned to the left
      {{2, 0, 0, -2, 50, 50}, 3, -8, 1, 0},    // enlarged; inside of a pixel as far as its middle
  };
  for (const Case& c : cases) {
    list.Clear();
    brush.toScreen = c.place;
    brush.Draw(picture, {}, box);
    const std::uint32_t shown = Rgb(Paint(), 50 + c.x, 50 + c.y), wanted = Rgb(picture, c.fromX, c.fromY);
    for (int shift : {0, 8, 16}) {
      EXPECT_NEAR(shown >> shift & 255, wanted >> shift & 255, c.place.a == 2 ? 5 : 1)
          << c.place.a << " " << c.place.b;
    }
  }
}

TEST_F(Painting, PartsOfAStretchedPictureMeetWithoutGaps) {
  Pixels white(20, 20);
  for (int y = 0; y < 20; ++y) std::fill_n(white.At(0, y), 20, 0xffffffffu);
  DrawCommand command;
  command.pixels = &white;
  command.place = {3.37f, 0, 0, 2.21f, 10.3f, 7.6f};
  for (int i = 0; i < 4; ++i) {
    command.part = {static_cast<float>(i) * 5, 0, 5, 20};
    list.Add(command, {}, brush.clip);
  }
  const Pixels& picture = Paint();
  for (int x = 13; x < 75; ++x) EXPECT_EQ(Rgb(picture, x, 30), 0xffffffu) << x;
}

// What lies beyond the border of a picture in memory is somebody else's; the sanitizers watch this.
TEST_F(Painting, PicturesAreReadNoFurtherThanTheirBorders) {
  const Pixels picture = MakePicture();
  for (int turn = 0; turn < 360; ++turn) {
    for (const Vec2 scale :
         {Vec2{1, 1}, Vec2{9.7f, 3.1f}, Vec2{1.3f, 0.4f}, Vec2{30, 0.002f}, Vec2{0.01f, 20}}) {
      list.Clear();
      brush.Draw(picture, Affine::Of({150.4f, 50.7f}, static_cast<float>(turn) + 0.01f, scale),
                 {-2, -2, 4, 4});
      Paint();
    }
  }
  EXPECT_EQ(Rgb(renderer.GetPicture(), 10, 10), 0u);
}

TEST_F(Painting, TranslucentAndGlowingColoursMixWithWhatIsBelow) {
  brush.Fill({}, {0, 0, 30, 10}, {0.5f, 0, 0, 1});
  brush.Fill({}, {10, 0, 10, 10}, {0, 1, 0, 0.5f});
  brush.blend = Blend::ADD;
  brush.tint.a = 0.5f;
  brush.Fill({}, {20, 0, 10, 10}, {1, 1, 0, 1});
  const Pixels& picture = Paint();
  const auto part = [&](int x, int shift) { return static_cast<int>(Rgb(picture, x, 5) >> shift & 255); };
  EXPECT_NEAR(part(15, 16), 64, 2);
  EXPECT_NEAR(part(15, 8), 128, 2);
  EXPECT_NEAR(part(25, 16), 255, 2);
  EXPECT_NEAR(part(25, 8), 128, 2);
}

// What is nearly opaque would have everything below it painted for nothing.
TEST_F(Painting, WhateverLiesOverSomethingOpaqueIsOpaque) {
  Pixels shades(255, 1);
  for (std::uint32_t i = 0; i < 255; ++i) *shades.At(static_cast<int>(i), 0) = (i + 1) * 0x01010101;
  brush.Fill({}, {0, 0, 255, 1}, {1, 1, 1, 1});
  brush.Draw(shades, {}, {0, 0, 255, 1});
  const Pixels& picture = Paint();
  for (int x = 0; x < 255; ++x) EXPECT_EQ(*picture.At(x, 0), 0xffffffff) << x;
}

// Whatever a processor can do, the picture is the same.
TEST_F(Painting, FourPixelsAtOnceLookLikeTwoAtATime) {
  if (!useAvx2) GTEST_SKIP() << "this processor can't";
  std::mt19937 random(1);
  Pixels picture(61, 47);  // of all opacities, clear and opaque ones above all
  for (int i = 0; i < 61 * 47; ++i) {
    const std::uint32_t a = std::clamp(static_cast<int>(random() % 600) - 150, 0, 255), color = random();
    const auto part = [&](int shift) { return (color >> shift & 255) * a / 255 << shift; };
    *picture.At(i % 61, i / 61) = a << 24 | part(16) | part(8) | part(0);
  }
  struct Case {
    const char* name;
    const Pixels* pixels;
    Affine place;
    Color color{};
    Blend blend = Blend::NORMAL;
  };
  const Affine asItIs{1, 0, 0, 1, 20, 30};
  const auto turned = Affine::Of({150.3f, 50.6f}, 33, {2.3f, 1.7f});
  const Case cases[] = {
      {"copied", &picture, asItIs},
      {"copied, tinted", &picture, asItIs, {0.3f, 1, 0.7f, 0.6f}},
      {"copied, adding", &picture, asItIs, {1, 0.8f, 1, 0.9f}, Blend::ADD},
      {"copied, as light", &picture, asItIs, {1, 0.9f, 0.2f, 0.8f}, Blend::LIGHT},
      {"turned", &picture, turned},
      {"mirrored and shrunk", &picture, {-0.7f, 0.1f, 0, 0.9f, 250, 3}},
      {"turned, tinted", &picture, turned, {0.3f, 1, 0.7f, 0.6f}},
      {"turned, as light", &picture, turned, {1, 0.9f, 0.2f, 0.8f}, Blend::LIGHT},
      {"a plain colour", nullptr, turned, {0.2f, 0.4f, 0.6f, 1}},
      {"a plain light", nullptr, turned, {0.2f, 0.4f, 0.6f, 0.5f}, Blend::LIGHT},
  };
  for (const Case& c : cases) {
    list.Clear();
    const Box box{0, 0, 61, 47};
    const auto draw = [&](const Affine& place) {
      c.pixels ? brush.Draw(*c.pixels, place, box, c.color) : brush.Fill(place, box, c.color);
    };
    brush.blend = c.blend;
    draw(c.place);
    draw(Affine::Of({7, -5}, 0, {1, 1}) * c.place);
    brush.blend = Blend::NORMAL;
    brush.Draw(picture, {2, 0, 0, 2, 30, 10}, box);  // above them, so that they show through
    useAvx2 = false;
    const Pixels& two = Paint();
    useAvx2 = true;
    SoftwareRenderer fresh(1);
    fresh.Paint(list, WIDTH, HEIGHT, BLACK);
    EXPECT_EQ(LargestDifference(two, fresh.GetPicture()), 0) << c.name;
  }
}

TEST_F(Painting, OnlyWhatHasChangedIsPaintedAgain) {
  const auto draw = [&](float x) {
    list.Clear();
    brush.Fill({}, {0, 0, WIDTH, 5}, BLUE);
    brush.Fill(Affine::Of({x, 80}, 30, {1, 1}), {0, 0, 10, 10}, RED);
    brush.ClipTo({}, {0, 0, WIDTH, 95});
    list.Sort();
    return renderer.Paint(list, WIDTH, HEIGHT, BLACK);
  };
  EXPECT_EQ(draw(20).to, HEIGHT);
  EXPECT_TRUE(draw(20).IsEmpty());
  const SoftwareRenderer::Rows rows = draw(250);
  EXPECT_GT(rows.from, 5);
  SoftwareRenderer fresh(1);
  fresh.Paint(list, WIDTH, HEIGHT, BLACK);
  EXPECT_EQ(LargestDifference(renderer.GetPicture(), fresh.GetPicture()), 0);
}

// A crowd in which some stand, some drift, some run, and some come and go.
TEST_F(Painting, ACrowdIsPaintedAsIfAnew) {
  const Pixels picture = MakePicture();
  for (const bool isThrifty : {false, true}) {
    renderer.isThrifty = isThrifty;
    for (int frame = 0; frame < 60; ++frame) {
      const bool isOver = frame >= 58;  // they come to rest, and then even a thrifty renderer is exact
      const int time = std::min(frame, 57);
      list.Clear();
      for (int i = 0; i < 40; ++i) {
        if (i % 7 == 6 && time / 5 % 2 == 0) continue;
        const auto speed = static_cast<float>(i % 4 == 0 ? 0 : i % 4 == 1 ? 3 : 0.1f);
        const float x = std::fmod(static_cast<float>(i * 37) + speed * static_cast<float>(time), WIDTH);
        brush.Draw(picture,
                   Affine::Of({x, static_cast<float>(i * 13 % HEIGHT)}, static_cast<float>(i * 20), {5, 5}),
                   {-2, -2, 4, 4}, {1, 1, 1, i % 3 == 0 ? 0.5f : 1});
      }
      Paint();
      if (isThrifty && !isOver) continue;
      SoftwareRenderer fresh(1);
      fresh.Paint(list, WIDTH, HEIGHT, BLACK);
      ASSERT_LE(LargestDifference(renderer.GetPicture(), fresh.GetPicture()), 8) << frame;
    }
  }
}

TEST_F(Painting, ThriftShowsSlowMovementsInEveryOtherFrame) {
  renderer.isThrifty = true;
  const auto isPainted = [&](float x) {
    list.Clear();
    brush.Fill({}, {x, 0, 10, 10}, RED);
    return !renderer.Paint(list, WIDTH, HEIGHT, BLACK).IsEmpty();
  };
  float x = 20;
  int slow = 0, fast = 0;
  for (int i = 0; i < 20; ++i) slow += isPainted(x += 0.2f);
  for (int i = 0; i < 20; ++i) fast += isPainted(x += 2);
  EXPECT_EQ(slow, 10);
  EXPECT_EQ(fast, 20);
}

}  // namespace
}  // namespace engine
