#include "engine/drawing/camera.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>

#include "engine/drawing/brush.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/software_renderer.h"
#include "engine/objects/world.h"
#include "engine/particles/particles.h"
#include "engine/time/game_time.h"

namespace engine {
namespace {

// Notes with what brush it was drawn.
class PaintWitness : public Component {
 public:
  COMPONENT(PaintWitness, Component)
  int draws = 0;
  Brush seen;
  void OnDraw(Brush& brush) override {
    ++draws;
    seen = brush;
    brush.tint.a *= 0.5f;
  }
};

TEST(Cameras, EachShowsItsOwnLayers) {
  World world;
  DrawList list;
  Camera* top = world.Make("top")->Add<Camera>();
  Camera* scene = world.Make("scene")->Add<Camera>();
  top->layers = {9};
  scene->layers = {8};
  top->GetObject().SetActive(false);
  top->depth = 1;
  top->GetObject().SetActive(true);
  scene->GetObject().SetPosition({0, 18, 0});

  Object* parent = world.Make("parent");
  parent->SetLayerBelow(8);
  auto* below = parent->Add<PaintWitness>();
  auto* raised = parent->AddChild("raised")->Add<PaintWitness>();
  auto* unseen = parent->AddChild("unseen")->Add<PaintWitness>();
  raised->GetObject().SetLayer(9);
  unseen->GetObject().SetLayer(5);
  DrawWorld(list);
  EXPECT_EQ(below->seen.order.camera, 0);
  EXPECT_EQ(raised->seen.order.camera, 1);
  EXPECT_EQ(raised->seen.tint.a, 0.5f);
  EXPECT_TRUE(below->seen.Sees({}, {0, 18, 1, 1}));
  EXPECT_TRUE(raised->seen.Sees({}, {0, 0, 1, 1}));
  EXPECT_FALSE(unseen->seen.Sees({}, {-99, -99, 999, 999}));
}

TEST(Cameras, PlacesOnTheScreenAreTheFingers) {
  World world;
  Camera* camera = world.Make("camera")->Add<Camera>();
  camera->GetObject().SetPosition({8.4f, 2, 0});
  for (Vec2 size : {Vec2{750, 1334}, Vec2{375, 900}}) {
    screen.SetSize(static_cast<int>(size.x), static_cast<int>(size.y));
    const Vec2 middle = camera->WorldToScreen({8.4f, 2});
    EXPECT_NEAR(middle.x, 375, 0.1);
    EXPECT_NEAR(middle.y, 750 * size.y / size.x / 2, 0.1);
    const Vec2 back = camera->ScreenToWorld(camera->WorldToScreen({9, 3}));
    EXPECT_NEAR((back - Vec2{9, 3}).Length(), 0, 1e-4);
    EXPECT_NEAR(camera->GetView().height, 13.34, 1e-4);
  }
  screen.SetSize(750, 1334);
}

// A white picture.
class White : public Component {
 public:
  COMPONENT(White, Component)
  Box box{-0.1f, -0.1f, 0.2f, 0.2f};
  Pixels pixels = Paint(20, 20);
  static Pixels Paint(int width, int height) {
    Pixels painted(width, height);
    for (int y = 0; y < height; ++y) std::fill_n(painted.At(0, y), width, 0xffffffffu);
    return painted;
  }
  void OnDraw(Brush& brush) override { brush.Draw(pixels, GetObject().ToWorld(), box); }
};

TEST(Cameras, GoByLessThanAPixelAndStandOnWholeOnes) {
  World world;
  Object& camera = world.Make("camera")->Add<Camera>()->GetObject();
  world.Make("square")->Add<White>();
  DrawList list;
  SoftwareRenderer renderer(1);
  // Where the square's upper edge lies on the screen, told by how much of it is white.
  const auto edge = [&](float y) {
    camera.SetPosition({0, y});
    world.Frame(0.01);
    DrawWorld(list);
    renderer.Paint(list, screen.width, screen.height, {0, 0, 0, 1});
    double white = 0;
    for (int row = 0; row < 667; ++row) white += (*renderer.GetPicture().At(375, row) & 255) / 255.0;
    return 667 - white;
  };
  edge(0);
  EXPECT_NEAR(edge(0), 657, 0.001);
  for (int i = 1; i <= 8; ++i) EXPECT_NEAR(edge(static_cast<float>(i) * 0.0025f), 657 + i * 0.25, 0.04) << i;
  edge(0.0225f);
  EXPECT_NEAR(edge(0.0225f), 659, 0.001);
}

// Else a machine that is slow already would stop and wait for pictures on the way.
TEST(Cameras, AreOnTheirWayAlsoInLongFrames) {
  constexpr float SHOWROOM = 18.6f;
  struct Case {
    double seconds;
    float step;
    bool isOnItsWay;
  };
  for (const Case& c :
       {Case{0.016, 8, true}, {0.016, SHOWROOM, false}, {0.033, SHOWROOM, false}, {0.07, 33, true}}) {
    World world;
    Camera* camera = world.Make("camera")->Add<Camera>();
    EXPECT_FALSE(camera->IsOnItsWay());
    world.Frame(c.seconds);
    camera->GetObject().SetPosition({0, c.step});
    EXPECT_EQ(camera->IsOnItsWay(), c.isOnItsWay) << c.seconds << " " << c.step;
    Camera* latecomer = world.Make("latecomer")->Add<Camera>();
    latecomer->GetObject().SetPosition({0, c.step});
    EXPECT_FALSE(latecomer->IsOnItsWay());
  }
}

TEST(Cameras, SeeNoGapBesideWhatFillsTheScreen) {
  World world;
  Camera* camera = world.Make("camera")->Add<Camera>();
  auto* background = world.Make("background")->Add<White>();
  background->box = {-3.75f, -1, 7.5f, 2};
  DrawList list;
  SoftwareRenderer renderer(1);
  for (int width : {375, 540, 600, 750, 900, 1079}) {
    screen.SetSize(width, width * 16 / 9);
    camera->size = 3.75f / camera->GetAspect();
    background->pixels = White::Paint(width, width * 4 / 15);
    background->pixels.SharpenEdges();
    for (int frame = 0; frame < 4; ++frame) {
      if (frame >= 2)
        camera->GetObject().SetPosition({0, static_cast<float>(frame) * 0.01f});  // on its way up
      world.Frame(0.01);
      DrawWorld(list);
      renderer.Paint(list, screen.width, screen.height, {0, 0, 0, 1});
      for (int x : {0, width - 1})
        EXPECT_EQ(*renderer.GetPicture().At(x, screen.height / 2), 0xffffffffu) << width << " " << frame;
    }
    camera->GetObject().SetPosition({});
  }
  screen.SetSize(750, 1334);
}

TEST(Screens, WithoutADisplayTheWayOutIsNamed) {
  for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEODRIVER"}) unsetenv(name);
  Screen none;
  EXPECT_NE(none.Open("test", 0, 0, false).find("--headless"), std::string::npos);
  EXPECT_EQ(none.Open("test", 0, 0, true), "");
}

TEST(Thrown, ParticlesEndWithGameTime) {
  World world;
  Object* object = world.Make("sparks");
  object->SetActive(false);
  auto* sparks = object->Add<Particles>();
  sparks->sprites = {"texture/home/coin/cash1"};
  sparks->burst = 10;
  sparks->rate = 100;
  sparks->duration = 0.1f;
  sparks->lifetime = {0.5f, 0.5f};
  sparks->destroysObject = true;
  object->SetActive(true);
  const Ref<Particles> handle = sparks;
  EXPECT_EQ(sparks->Count(), 10u);
  for (int i = 0; i < 20; ++i) world.Frame(0.01);
  EXPECT_NEAR(static_cast<double>(sparks->Count()), 20, 1);
  gameTime.scale = 0;
  for (int i = 0; i < 100; ++i) world.Frame(0.01);
  EXPECT_TRUE(sparks->IsPlaying());
  gameTime.scale = 1;
  for (int i = 0; i < 50; ++i) world.Frame(0.01);
  EXPECT_FALSE(handle);
}

TEST(Thrown, ParticlesGrowWithTheWindowThatThrowsThem) {
  World world;
  Object* window = world.Make("window");
  window->SetLocalScale({0, 0, 0});
  auto* confetti = world.Make("confetti", window)->Add<Particles>();
  confetti->sprites = {"texture/home/coin/cash1"};
  confetti->burst = 10;
  confetti->OnCreate();
  confetti->Play();
  window->SetLocalScale({1, 1, 1});
  DrawList list;
  Brush brush;
  brush.list = &list;
  brush.clip = {-100, -100, 200, 200};
  brush.toScreen = {100, 0, 0, -100, 0, 0};
  confetti->OnDraw(brush);
  EXPECT_EQ(list.Size(), 10u);
}

}  // namespace
}  // namespace engine
