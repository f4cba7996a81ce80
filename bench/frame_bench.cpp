#include <benchmark/benchmark.h>
#include <SDL.h>

#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <fstream>

#include "engine/drawing/camera.h"
#include "engine/drawing/card.h"
#include "engine/drawing/errand.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/screen.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "home/home_camera_mgr.h"
#include "services/main_svr.h"
#include "simulation/offer.h"

namespace {

using namespace Tamber;

// Of the processor, on this thread or on all of them.
double MillisecondsOf(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

// What a frame of a living showroom costs at rest, part by part. "paint" is the work of all cores without a
// graphics card, "card" that of this thread beside one. The shares are those of a core, at 60 frames to the
// second.
void ShowroomAtRest(benchmark::State& state) {
  std::string folder = std::filesystem::temp_directory_path() / "showroom-XXXXXX";
  application.dataFolder = mkdtemp(folder.data());
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  EnableLog(false);
  SDL_InitSubSystem(SDL_INIT_VIDEO);
  screen.SetSize(static_cast<int>(state.range(0)), static_cast<int>(state.range(1)));
  SDL_Window* window = SDL_CreateWindow("", 0, 0, screen.width, screen.height, SDL_WINDOW_OPENGL);
  SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
  double game = 0, listing = 0, painting = 0, handing = 0;
  {
    World world;
    world.LoadScene("Home");
    for (int i = 0; i < 300; ++i) world.Frame(1.0 / 60);
    for (int i = 0; i < 100; ++i) {
      for (const Offer& offer : GetOffers()) offer.buy();
    }
    Painter painter;
    Card card(renderer);
    DrawList list;
    const auto measure = [](clockid_t clock, double& sum, const auto& work) {
      const double start = MillisecondsOf(clock);
      work();
      sum += MillisecondsOf(clock) - start;
    };
    const auto frame = [&] {
      measure(CLOCK_THREAD_CPUTIME_ID, game, [&] { world.Frame(1.0 / 60); });
      measure(CLOCK_THREAD_CPUTIME_ID, listing, [&] { DrawWorld(list); });
      FinishErrands();
      measure(CLOCK_PROCESS_CPUTIME_ID, painting, [&] {
        painter.Paint(list, screen.width, screen.height, {0, 0, 0, 1});
      });
      measure(CLOCK_THREAD_CPUTIME_ID, handing, [&] { card.Draw(list, {0, 0, 0, 1}); });
      const SDL_Rect corner{0, 0, 1, 1};  // asking for it waits until the imitated card has done its part
      std::uint32_t pixel = 0;
      SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, 4);
    };
    for (int i = 0; i < 600; ++i) frame();
    game = listing = painting = handing = 0;
    for (auto _ : state) frame();
  }
  const double frames = static_cast<double>(state.iterations());
  const auto share = [&](double ms) { return ms / frames * 60 / 10; };  // percent of a core
  state.counters["game_ms"] = game / frames;
  state.counters["list_ms"] = listing / frames;
  state.counters["paint_ms"] = painting / frames;
  state.counters["card_ms"] = handing / frames;
  state.counters["painted_%"] = share(game + listing + painting);
  state.counters["by_card_%"] = share(game + listing + handing);
  SDL_DestroyRenderer(renderer);
  SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
  MainSvr::Reset();
  EnableLog(true);
  std::filesystem::remove_all(application.dataFolder);
  application = {};
}
BENCHMARK(ShowroomAtRest)
    ->Args({750, 1334})
    ->Args({1215, 2160})
    ->Iterations(600)
    ->Unit(benchmark::kMillisecond);

}  // namespace
