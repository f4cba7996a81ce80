/*
 * Runs the start of the game in a fresh temporary data folder and collects steps with their times
 * in milliseconds. They come from log messages, from fixed points such as the opened sound device,
 * and from frames that took too long. World and renderer live in an inner block, so they are gone
 * before the services are reset and the sound is closed.
 */
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdlib>
#include <iostream>
#include <thread>

#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/software_renderer.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "engine/platform/memory.h"
#include "engine/sound/sound_device.h"
#include "services/main_svr.h"
#include "shell/main_manager.h"

namespace {

using namespace Tamber;

// A new player's start, at 60 frames to the second, until the loading page is gone. Prints where the time
// goes. Only the first size that a process starts with is cold: --benchmark_filter=ColdStart/1214
void ColdStart(benchmark::State& state) {
  GiveBackLargeBlocks();
  std::string folder = std::filesystem::temp_directory_path() / "showroom-XXXXXX";
  application.dataFolder = mkdtemp(folder.data());
  // The last argument 0 leaves a driver alone that the caller has already chosen.
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  screen.SetSize(static_cast<int>(state.range(0)), static_cast<int>(state.range(1)));
  for (auto _ : state) {
    const auto start = std::chrono::steady_clock::now();
    const auto now = [&] {
      return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    };
    std::vector<std::pair<double, std::string>> steps;
    // Listens to the log while the start runs and keeps the name within the brackets: "=[GL_Home]"
    // has its mark at 0 and its bracket at 9, so 4 letters are taken from 5 on, "Home".
    const LogSink milestones([&](LogType, const std::string& message, const std::string&) {
      const std::size_t name = message.find("=[GL_");
      if (name != std::string::npos)
        steps.emplace_back(now(), message.substr(name + 5, message.find(']') - name - 5));
    });
    OpenSound();
    steps.emplace_back(now(), "(the sound device)");
    double worst = 0;
    {
      World world;
      SoftwareRenderer renderer;
      DrawList list;
      MainManager::GoInit();
      double latest = 0;
      // The first three frames run in any case, so the loop doesn't end if the loading page isn't
      // there at once.
      for (int frame = 0; frame < 3 || world.Find("LoadingPage"); ++frame) {
        const double begun = now();
        // The world gets the time that really passed since the last frame began: 500 after 480 ms
        // makes 0.02 s. The first frame gets all the time since the start.
        world.Frame((begun - latest) / 1000);
        latest = begun;
        DrawWorld(list);
        renderer.Paint(list, screen.width, screen.height, {});
        const double took = now() - begun;
        if (frame == 0) steps.emplace_back(now(), "(the first picture)");
        // The first picture has a step of its own and would hide the later frames, so it doesn't
        // count here.
        if (frame > 0) worst = std::max(worst, took);
        if (took > 16.7) steps.emplace_back(now(), fmt::format("(frame {}, took {:.0f} ms)", frame, took));
        // After a frame of more than 16.7 ms this moment is already past, and the next one begins
        // at once.
        std::this_thread::sleep_until(start + std::chrono::duration<double, std::milli>(begun + 16.7));
      }
      steps.emplace_back(now(), "(the first showroom)");
    }
    for (const auto& [time, what] : steps) std::cerr << fmt::format("{:7.0f} ms  {}\n", time, what);
    state.counters["worst_ms"] = worst;
    MainSvr::Reset();
    CloseSound();
  }
  std::filesystem::remove_all(application.dataFolder);
}
BENCHMARK(ColdStart)->Args({750, 1334})->Args({1214, 2160})->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
