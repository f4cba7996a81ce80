#include "engine/objects/world.h"
#include "engine/program/program.h"

int main(int argc, char** argv) {
  const auto [options, exitStatus] = engine::ReadOptions(argc, argv);
  if (exitStatus) return *exitStatus;
  return engine::RunProgram(options, "Showroom", [&] {
    engine::World::Current().LoadScene(options.scene.empty() ? "Init" : options.scene);
  });
}
