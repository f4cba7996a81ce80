#include <benchmark/benchmark.h>

#include "engine/armature/armature.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/draw_list.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"

namespace {

using namespace engine;

// One frame of a crowd in which everybody is on the screen and moves: animations, poses, and the sorted list
// of all their parts. The time must grow no faster than the crowd.
void FrameOfACrowd(benchmark::State& state) {
  EnableLog(false);
  World world;
  world.Make("camera")->Add<Camera>();
  LoadArmatures("armatures/person");
  const char* const animations[] = {"walk", "stop", "angry_walk", "dialogue"};
  for (int i = 0; i < state.range(0); ++i) {
    Object* object = world.Make("guest");
    object->SetLocalPosition(
        {static_cast<float>(i % 70) * 0.1f - 3.5f, static_cast<float>(i % 97) * 0.1f - 5});
    auto* guest = object->Add<Armature>();
    guest->Show(std::to_string(2001 + i % 33));
    guest->Play(animations[i % 4], 0);
    guest->sortingLayer = "StoreScene";
    guest->sortingOrder = i % 97;
  }
  DrawList list;
  DrawWorld(list);  // paints all pictures that are needed
  for (auto _ : state) {
    world.Frame(1.0 / 60);
    DrawWorld(list);
  }
  state.counters["parts"] = static_cast<double>(list.Size());
  state.SetComplexityN(state.range(0));
}
BENCHMARK(FrameOfACrowd)
    ->Arg(250)
    ->Arg(1000)
    ->Arg(4000)
    ->Unit(benchmark::kMicrosecond)
    ->Complexity(benchmark::oN);

}  // namespace
