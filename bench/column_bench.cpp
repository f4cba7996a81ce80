#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <fstream>
#include <thread>

#include "data/skeleton_data_loader.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"
#include "framework/json_util.h"
#include "scene/store_scene_mgr.h"

namespace {

using namespace Tamber;

double MemoryInMb() {
  std::ifstream status("/proc/self/status");
  for (std::string line; std::getline(status, line);) {
    if (line.starts_with("VmRSS:")) return std::stod(line.substr(6)) / 1024;
  }
  return 0;
}

// The camera goes up through all ten showrooms, one in half a second, as in a hasty drag, at 60 frames to the
// second. "worst" and "late" tell what a player would notice: the longest frame, and how many took longer
// than a sixtieth.
void ThroughTheColumn(benchmark::State& state) {
  EnableLog(false);
  std::vector<double> frames;
  for (auto _ : state) {
    World world;
    JsonUtil::ToObject<SkeletonDataLoader>(*ReadResource(SkeletonDataLoader::PATH))->LoadAllData();
    auto* camera = world.Make("camera")->Add<Camera>();
    auto* column = world.Make("column")->Add<StoreSceneMgr>();
    Painter painter;
    DrawList list;
    column->ChangeStoreScene(1);
    world.Frame(0);
    std::this_thread::sleep_for(std::chrono::seconds(1));  // the loading page
    const float top = StoreScene::SceneIdToPosY(10);
    constexpr int FRAMES = 9 * 30;
    for (int i = 0; i <= FRAMES; ++i) {
      const auto start = std::chrono::steady_clock::now();
      const float y = top * static_cast<float>(i) / FRAMES;
      camera->GetObject().SetPosition({0, y});
      column->ChangeStoreScene(StoreScene::PosToSceneId(y));
      world.Frame(1.0 / 60);
      DrawWorld(list);
      painter.Paint(list, screen.width, screen.height, {});
      const std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - start;
      frames.push_back(took.count());
      std::this_thread::sleep_until(start + std::chrono::microseconds(16'667));
    }
    state.counters["MB"] = MemoryInMb();
  }
  EnableLog(true);
  state.counters["worst_ms"] = *std::ranges::max_element(frames);
  state.counters["late"] =
      static_cast<double>(std::ranges::count_if(frames, [](double ms) { return ms > 16.7; }));
  std::ranges::sort(frames);
  state.counters["median_ms"] = frames[frames.size() / 2];
}
BENCHMARK(ThroughTheColumn)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
