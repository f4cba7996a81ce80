#include "engine/drawing/gpu_renderer.h"

#include <gtest/gtest.h>

#include "engine/drawing/brush.h"
#include "engine/drawing/job_queue.h"
#include "engine/drawing/presenter.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/surroundings.h"
#include "support/imitated_card.h"

namespace engine {
namespace {

constexpr int WIDTH = 300, HEIGHT = 200;
const Color GROUND{0.2f, 0.1f, 0.4f, 1};

// Whatever a brush can do looks the same from the card and from the software renderer.
TEST(GpuRenderer, ShowsWhatTheSoftwareRendererPaints) {
  const Sprite& head = *FindSprite(Look{.drawing = "people/person.svg", .part = "head", .scale = 0.3f});
  const auto at = [](float x, float y, float turn = 0, Vec2 scale = {1, 1}) {
    return Affine::Of({x, y}, turn, {scale.x, -scale.y});
  };
  const Box box{-50, -50, 100, 100};
  struct Case {
    const char* name;
    std::function<void(Brush&)> draw;
  };
  const Case cases[] = {
      {"still", [&](Brush& b) { b.isStill = true, b.Draw(head, at(100.3f, 100.6f), box); }},
      {"turned", [&](Brush& b) { b.Draw(head, at(100, 100, 33), box); }},
      {"mirrored",
       [&](Brush& b) {
         b.Draw(head, at(100, 100, 5, {-1.3f, 0.8f}), box);
       }},
      {"tinted",
       [&](Brush& b) {
         b.Draw(head, at(100, 100), box, {1, 0.5f, 0.2f, 0.7f});
       }},
      {"part",
       [&](Brush& b) {
         b.Draw(head, at(100, 100), box, {}, {0.2f, 0.3f, 0.5f, 0.4f});
       }},
      {"clipped",
       [&](Brush& b) {
         b.clip = {80.4f, 60.7f, 50, 60}, b.Draw(head, at(100, 100, 20), box);
       }},
      {"glowing",
       [&](Brush& b) {
         b.blend = Blend::ADD, b.Draw(head, at(100, 100), box, {1, 1, 1, 0.6f});
       }},
      {"slices",
       [&](Brush& b) {
         b.DrawSliced(head, at(150, 100), {-140, -50, 280, 100}, {}, {20, 20, 20, 20});
       }},
      {"narrow pie", [&](Brush& b) { b.DrawPie(head, at(100, 100), box, {}, 0.2f, true); }},
      {"wide pie", [&](Brush& b) { b.DrawPie(head, at(100, 100), box, {}, 0.8f, false); }},
      {"band",
       [&](Brush& b) {
         b.Draw(head, at(100, 100), box), b.DrawBand(head, at(100, 100), box, {1, 1, 1, 0.5f}, 0.3f, 0.6f);
       }},
      {"fill",
       [&](Brush& b) {
         b.Fill(at(150, 100, 10), {-60.2f, -30, 120, 60}, {0.1f, 0.9f, 0.3f, 0.5f});
       }},
  };
  ImitatedCard imitated(WIDTH, HEIGHT);
  imitated.MakeRenderer();
  ASSERT_TRUE(imitated.renderer) << SDL_GetError();
  GpuRenderer card(imitated.renderer);
  SoftwareRenderer renderer(2);
  DrawList list;
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    list.Clear();
    Brush brush;
    brush.list = &list;
    brush.clip = {0, 0, WIDTH, HEIGHT};
    c.draw(brush);
    list.Sort();
    renderer.Paint(list, WIDTH, HEIGHT, GROUND);
    ASSERT_TRUE(card.Draw(list, GROUND));
    const Difference difference(renderer.GetPicture(), imitated.Read());
    EXPECT_LT(difference.average, 0.3);
    EXPECT_LT(difference.visible, 1);
    SoftwareRenderer empty(1);
    list.Clear();
    empty.Paint(list, WIDTH, HEIGHT, GROUND);
    EXPECT_GT(Difference(renderer.GetPicture(), empty.GetPicture()).average, 0.5);
  }
}

// Two translucent colours fill the picture and meet somewhere, be it upon the middle of a row of pixels. They are
// moved by half a pixel, as by a camera in a picture of odd size. Each pixel belongs to just one of them.
TEST(GpuRenderer, LeavesNoPixelBetweenNeighboursOrAtTheRim) {
  ImitatedCard imitated(WIDTH, HEIGHT);
  imitated.MakeRenderer();
  ASSERT_TRUE(imitated.renderer) << SDL_GetError();
  GpuRenderer card(imitated.renderer);
  SoftwareRenderer renderer(1);
  DrawList list;
  const Color black{0, 0, 0, 1}, shade{1, 1, 1, 0.5f};
  const auto isEven = [](const Pixels& shown) {
    for (int i = 0; i < WIDTH * HEIGHT; ++i) {
      if (std::abs(static_cast<int>(*shown.At(i % WIDTH, i / WIDTH) & 255) - 128) > 2) return false;
    }
    return true;
  };
  constexpr float BARELY = 0.0001f;  // what is lost by calculating
  for (const float meeting : {0.0f, 0.25f, 0.5f - BARELY, 0.5f, 0.5f + BARELY, 0.75f}) {
    for (const bool isClipped : {false, true}) {
      for (const bool isSideBySide : {false, true}) {
        list.Clear();
        Brush brush;
        brush.list = &list;
        brush.clip = {0, 0, WIDTH, HEIGHT};
        const Box whole{-0.5f, -0.5f, WIDTH, HEIGHT};
        Box first = whole, second = whole;
        (isSideBySide ? first.width : first.height) = 50.5f + meeting;
        (isSideBySide ? second.x : second.y) += 50.5f + meeting + BARELY / 2;
        brush.Fill({}, second, shade);
        if (isClipped) brush.ClipTo({}, first);
        brush.Fill({}, isClipped ? whole : first, shade);
        list.Sort();
        renderer.Paint(list, WIDTH, HEIGHT, black);
        ASSERT_TRUE(card.Draw(list, black));
        EXPECT_TRUE(isEven(renderer.GetPicture())) << meeting << " " << isClipped << " " << isSideBySide;
        EXPECT_TRUE(isEven(imitated.Read())) << meeting << " " << isClipped << " " << isSideBySide;
      }
    }
  }
}

// Whatever reaches beyond the texture is refused, and the game would do without the card from then on.
TEST(GpuRenderer, TakesPicturesThatAreNearlySeenFromTheirEdge) {
  ImitatedCard imitated(WIDTH, HEIGHT);
  imitated.MakeRenderer();
  ASSERT_TRUE(imitated.renderer) << SDL_GetError();
  GpuRenderer card(imitated.renderer);
  const Pixels picture(1100, 100);  // so large that it fills a texture of its own
  DrawList list;
  for (int i = 0; i < 64; ++i) {
    list.Clear();
    Brush brush;
    brush.list = &list;
    brush.clip = {0, 0, WIDTH, HEIGHT};
    brush.Draw(picture, {}, {0, 50 + static_cast<float>(i) / 64, 11000, 4});
    list.Sort();
    ASSERT_EQ(list.Size(), 1);
    ASSERT_TRUE(card.Draw(list, GROUND)) << i << " " << SDL_GetError();
  }
}

// As if it were lost: it can't take what the software renderer can.
TEST(GpuRenderer, HandsOverToTheSoftwareRendererInTheSameFrame) {
  ImitatedCard display(WIDTH, HEIGHT);
  Presenter presenter(display.window, Presenter::ANY_CARD);
  ASSERT_TRUE(presenter.HasCard());
  const Pixels tooLong(20000, 1);
  DrawList list;
  Brush brush;
  brush.list = &list;
  brush.clip = {0, 0, WIDTH, HEIGHT};
  brush.Draw(tooLong, {}, {0, 0, 20000, 1});
  brush.Fill({}, {0, 0, WIDTH, HEIGHT}, {0, 1, 0, 1});
  list.Sort();
  presenter.Show(list, WIDTH, HEIGHT, GROUND);
  EXPECT_FALSE(presenter.HasCard());
  const SDL_Surface* shown = SDL_GetWindowSurface(display.window);
  ASSERT_TRUE(shown);
  Uint8 red = 0, green = 0, blue = 0;
  SDL_GetRGB(*static_cast<const Uint32*>(shown->pixels), shown->format, &red, &green, &blue);
  EXPECT_EQ(green, 255);
}

// The card's own names for the textures that it has.
std::vector<unsigned> FindTextures() {
  using IsTexture = unsigned char (*)(unsigned);
  const auto isTexture = reinterpret_cast<IsTexture>(SDL_GL_GetProcAddress("glIsTexture"));
  constexpr unsigned MORE_THAN_EVER = 1000;
  std::vector<unsigned> names;
  for (unsigned name = 1; name < MORE_THAN_EVER; ++name) {
    if (isTexture(name)) names.push_back(name);
  }
  return names;
}

// A driver may lose all textures, and tells so. The same list, which the window would show already, is then painted
// from new ones.
TEST(GpuRenderer, PaintsAgainWhatTheDriverHasLost) {
  ImitatedCard display(WIDTH, HEIGHT);
  Presenter presenter(display.window, Presenter::ANY_CARD);
  ASSERT_TRUE(presenter.HasCard());
  Pixels green(WIDTH, HEIGHT);
  for (int y = 0; y < HEIGHT; ++y) std::fill_n(green.At(0, y), WIDTH, 0xff00ff00);
  DrawList list;
  Brush brush;
  brush.list = &list;
  brush.clip = {0, 0, WIDTH, HEIGHT};
  brush.Draw(green, {}, {0, 0, WIDTH, HEIGHT});
  list.Sort();
  display.renderer = SDL_GetRenderer(display.window);
  const auto show = [&] {
    presenter.Show(list, WIDTH, HEIGHT, GROUND);
    return *display.Read().At(WIDTH / 2, HEIGHT / 2);
  };
  EXPECT_EQ(show(), 0xff00ff00);
  const std::vector<unsigned> names = FindTextures();
  using Delete = void (*)(int, const unsigned*);
  reinterpret_cast<Delete>(SDL_GL_GetProcAddress("glDeleteTextures"))(static_cast<int>(names.size()),
                                                                      names.data());
  presenter.ForgetPicture();
  EXPECT_NE(show(), 0xff00ff00);
  presenter.ForgetCard();
  EXPECT_EQ(show(), 0xff00ff00);
  display.renderer = nullptr;  // the presenter's
}

// Hours of play show thousands of pictures, each for a while.
TEST(GpuRenderer, KeepsOnlyWhatIsShown) {
  ImitatedCard imitated(WIDTH, HEIGHT);
  imitated.MakeRenderer();
  ASSERT_TRUE(imitated.renderer) << SDL_GetError();
  GpuRenderer card(imitated.renderer);
  DrawList list;
  Brush brush;
  brush.list = &list;
  brush.clip = {0, 0, 10, 10};
  std::size_t most = 0;
  for (int i = 0; i < 30; ++i) {
    const Pixels small(600, 600), large(1500, 10);  // one shares its texture with others
    list.Clear();
    brush.Draw(small, {}, {0, 0, 600, 600});
    brush.Draw(large, {}, {0, 0, 1500, 10});
    list.Sort();
    ASSERT_EQ(list.Size(), 2u);
    for (int frame = 0; frame < 40; ++frame) ASSERT_TRUE(card.Draw(list, GROUND));
    most = std::max(most, FindTextures().size());
  }
  EXPECT_LT(most, 20u);
}

// With a card and without one. The picture in the middle hides them, and a window that is no wider has none.
TEST(Surroundings, FillTheSidesOfAWideWindow) {
  constexpr float LEFT = 100, RIGHT = 200;
  const Sprite* street = FindSprite("drawings/surroundings/street_1");
  const Sprite* track = FindSprite("drawings/surroundings/track");
  ASSERT_TRUE(street && track);
  Surroundings surroundings;
  DrawList sides, list;
  const auto draw = [&](const Sprite* wanted) {
    surroundings.Draw(sides, wanted, {WIDTH, HEIGHT}, LEFT, RIGHT);
    return sides.Hash();
  };
  surroundings.Draw(sides, street, {WIDTH, HEIGHT}, 0, WIDTH);
  EXPECT_EQ(sides.Size(), 0);
  const std::uint64_t before = draw(street);
  EXPECT_EQ(sides.Size(), 2);
  EXPECT_EQ(draw(street), before);
  track->Preload();
  FinishJobs();
  const std::uint64_t first = draw(track);
  EXPECT_EQ(sides.Size(), 4);  // one fades in over the other
  EXPECT_NE(draw(track), first);
  constexpr int CHANGE = 30;  // frames
  for (int i = 0; i < CHANGE; ++i) draw(track);
  EXPECT_EQ(sides.Size(), 2);

  Brush brush;
  brush.list = &list;
  brush.clip = {0, 0, RIGHT - LEFT, HEIGHT};
  brush.Fill({}, {0, 0, WIDTH, HEIGHT}, {0, 1, 0, 1});
  constexpr std::uint32_t GREEN = 0xff00ff00;
  ImitatedCard display(WIDTH, HEIGHT);
  Presenter presenter(display.window);
  ASSERT_FALSE(presenter.HasCard());
  presenter.Show(list, RIGHT - LEFT, HEIGHT, GROUND, sides);
  const SDL_Surface* shown = SDL_GetWindowSurface(display.window);
  ASSERT_TRUE(shown);
  Pixels painted(WIDTH, HEIGHT);
  SDL_ConvertPixels(WIDTH, HEIGHT, shown->format->format, shown->pixels, shown->pitch,
                    SDL_PIXELFORMAT_ARGB8888, painted.At(0, 0), painted.Stride() * 4);
  for (const auto& [x, isGreen] :
       {std::pair(0, false), {99, false}, {100, true}, {199, true}, {200, false}, {299, false}}) {
    EXPECT_EQ((*painted.At(x, 50) | 0xff000000) == GREEN, isGreen) << x;
  }

  ImitatedCard imitated(WIDTH, HEIGHT);
  imitated.MakeRenderer();
  ASSERT_TRUE(imitated.renderer) << SDL_GetError();
  ASSERT_TRUE(GpuRenderer(imitated.renderer).Draw(list, GROUND, LEFT, sides));
  const Difference difference(painted, imitated.Read());
  EXPECT_LT(difference.average, 0.5);
  EXPECT_LT(difference.visible, 1);
}

}  // namespace
}  // namespace engine
