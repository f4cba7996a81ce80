/*
 * Times three jobs of the drawing code: painting thousands of turned pictures, listing and sorting
 * them without painting, and drawing a text that changes. DrawFrame fills the list for the first
 * two, and TurnedPicturesInLove uses it again to check a Lua program that lays out the same scene
 * by the same formulas. That program measures itself and reports back through its standard output
 * and a PNG file. The layout depends on nothing but the frame number, so both sides can be
 * compared at the same frame.
 */
#include <benchmark/benchmark.h>
#include <cairo.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "engine/drawing/brush.h"
#include "engine/drawing/software_renderer.h"
#include "engine/drawing/sprite.h"
#include "engine/text/text.h"

// 5000 turned pictures, here and in the 2D engine of the Debian package love (on the same processor, where
// Mesa plays the graphics card). Both show the same, which is checked.

namespace {

using namespace engine;

constexpr int COUNT = 5000, WIDTH = 750, HEIGHT = 1334, FRAMES = 60;

// The sprite is looked up once and kept in a static, so repeated calls in the drawing loop don't
// search for it again. TurnedPicturesInLove saves these same pixels for love.
const Pixels& Picture() {
  static const Sprite* sprite =
      FindSprite(Look{.drawing = "people/person.svg", .part = "head", .scale = 0.3f});
  return sprite->GetPixels(1);
}

// Fills the list anew with COUNT pictures and leaves it sorted, ready for Paint. The remainders
// scatter the places over the whole area: i = 30 lands at 1110 % 750 = 360 and 2730 % 1334 = 62.
// Each picture stands 7 degrees further than the one before it, and the next frame turns them all
// by one degree more.
void DrawFrame(DrawList& list, int frame) {
  list.Clear();
  Brush brush;
  brush.list = &list;
  brush.clip = {0, 0, WIDTH, HEIGHT};
  const auto width = static_cast<float>(Picture().Width()), height = static_cast<float>(Picture().Height());
  for (int i = 0; i < COUNT; ++i) {
    const Vec2 place{static_cast<float>(i * 37 % WIDTH), static_cast<float>(i * 91 % HEIGHT)};
    const float degrees = static_cast<float>(i * 7 + frame);
    // The rectangle is centred on the origin, so a picture turns around its middle, as the offsets
    // x and y make it do in LOVE_PROGRAM.
    brush.Draw(Picture(), Affine::Of(place, degrees, {1, -1}), {-width / 2, -height / 2, width, height});
  }
  list.Sort();
}

void TurnedPictures(benchmark::State& state) {
  SoftwareRenderer renderer;
  DrawList list;
  int frame = 0;
  for (auto _ : state) {
    DrawFrame(list, ++frame);
    renderer.Paint(list, WIDTH, HEIGHT, {0, 0, 0, 1});
  }
}
// Real time is what compares with love, whose program reads a wall timer, too.
BENCHMARK(TurnedPictures)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(1);

void ListAndSort(benchmark::State& state) {
  DrawList list;
  int frame = 0;
  for (auto _ : state) DrawFrame(list, ++frame);
}
BENCHMARK(ListAndSort)->Unit(benchmark::kMillisecond);

// Without vsync no frame waits for the display. The window can be small because the program paints
// on a canvas of its own.
constexpr const char* LOVE_CONFIGURATION = R"(
function love.conf(t)
  t.window.width, t.window.height, t.window.vsync = 100, 100, 0
  t.modules.audio, t.modules.sound, t.modules.joystick, t.modules.physics = false, false, false, false
end)";

// Its first line repeats the C++ constants, and its loop repeats the formulas of DrawFrame; a
// change on one side needs the same on the other. Ten frames pass before the clock starts at frame
// 11, and it is read at the end of frame 70, so the printed seconds are the average of 60 frames.
constexpr const char* LOVE_PROGRAM = R"(
local COUNT, WIDTH, HEIGHT, FRAMES = 5000, 750, 1334, 60
local image, canvas, start, frame = nil, nil, nil, 0
function love.load()
  image = love.graphics.newImage("picture.png")
  canvas = love.graphics.newCanvas(WIDTH, HEIGHT)
end
function love.draw()
  frame = frame + 1
  if frame == 11 then start = love.timer.getTime() end
  love.graphics.setCanvas(canvas)
  love.graphics.clear(0, 0, 0, 1)
  local x, y = image:getWidth() / 2, image:getHeight() / 2
  for i = 0, COUNT - 1 do
    love.graphics.draw(image, i * 37 % WIDTH, i * 91 % HEIGHT, math.rad(i * 7 + frame), 1, 1, x, y)
  end
  love.graphics.setCanvas()
  canvas:newImageData(1, 1, 0, 0, 1, 1)  -- waits until all is painted
  if frame == FRAMES + 10 then
    io.stdout:write((love.timer.getTime() - start) / FRAMES, "\n")
    local file = io.open(love.filesystem.getSource() .. "/shown.png", "wb")
    file:write(canvas:newImageData():encode("png"):getString())
    file:close()
    love.event.quit()
  end
end)";

// How much the pictures differ, on average, of 255.
double Difference(const Pixels& ours, const std::filesystem::path& file) {
  cairo_surface_t* theirs = cairo_image_surface_create_from_png(file.c_str());
  double sum = 0;
  // Cairo gives an unreadable file a surface of width 0, so a missing picture counts as the
  // greatest possible difference.
  if (cairo_image_surface_get_width(theirs) != WIDTH) return 255;
  const int stride = cairo_image_surface_get_stride(theirs);
  for (int y = 0; y < HEIGHT; ++y) {
    const auto* a = reinterpret_cast<const unsigned char*>(ours.At(0, y));
    const unsigned char* b = cairo_image_surface_get_data(theirs) + y * stride;
    // Compares byte by byte over all four channels. If one channel were off by 20 everywhere and
    // the others equal, the result would be 20 / 4 = 5, which the caller still accepts.
    for (int i = 0; i < WIDTH * 4; ++i) sum += std::abs(a[i] - b[i]);
  }
  cairo_surface_destroy(theirs);
  return sum / (WIDTH * HEIGHT * 4);
}

void TurnedPicturesInLove(benchmark::State& state) {
  if (std::system("command -v love >/dev/null") != 0)
    return state.SkipWithError("the package love is not installed");
  const auto folder = std::filesystem::temp_directory_path() / "love-bench";
  std::filesystem::create_directories(folder);
  std::ofstream(folder / "conf.lua") << LOVE_CONFIGURATION;
  std::ofstream(folder / "main.lua") << LOVE_PROGRAM;
  Picture().SavePng(folder / "picture.png");
  for (auto _ : state) {
    double seconds = 0;
    // Love's error output is thrown away, and fscanf expects the seconds for one frame as the
    // first thing on its standard output.
    FILE* love = popen(("SDL_VIDEODRIVER=offscreen love " + folder.string() + " 2>/dev/null").c_str(), "r");
    if (!love || fscanf(love, "%lf", &seconds) != 1) state.SkipWithError("love could not draw");
    // Waits until love has ended, so shown.png is complete before it is compared below.
    if (love) pclose(love);
    // Takes love's own figure, which leaves out the start of the process and the loading.
    state.SetIterationTime(seconds);
  }
  SoftwareRenderer renderer;
  DrawList list;
  // Love saves its picture at frame 70, so ours must be drawn for the same number to have the same
  // angles.
  DrawFrame(list, FRAMES + 10);
  renderer.Paint(list, WIDTH, HEIGHT, {0, 0, 0, 1});
  const double difference = Difference(renderer.GetPicture(), folder / "shown.png");
  state.counters["difference"] = difference;
  if (difference > 5) state.SkipWithError("love shows another picture");
  std::filesystem::remove_all(folder);
}
BENCHMARK(TurnedPicturesInLove)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

// A number that counts up, with an outline.
void ChangedText(benchmark::State& state) {
  DrawList list;
  Brush brush;
  brush.list = &list;
  brush.clip = {0, 0, WIDTH, HEIGHT};
  TextPicture picture;
  // Counting up gives each Draw another text of the same kind, while the picture object itself
  // lives on through all iterations.
  int number = 1000000;
  for (auto _ : state) {
    list.Clear();
    picture.Draw(brush, {}, {0, 0, 400, 60}, std::to_string(++number),
                 {.fontSize = 40, .isBold = true, .outline = 3});
  }
}
BENCHMARK(ChangedText)->Unit(benchmark::kMicrosecond);

}  // namespace
