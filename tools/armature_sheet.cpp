// Paints armatures in their animations side by side, for those who draw them:
//   armature_sheet sheet.png person 2001,2002 walk:8 angry:4      eight and four moments of each
//   armature_sheet sheet.png person all stop

#include <fmt/core.h>

#include <algorithm>

#include "engine/armature/armature.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/job_queue.h"
#include "engine/drawing/left_out.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/software_renderer.h"
#include "engine/objects/world.h"
#include "engine/types/string_util.h"

using namespace engine;

namespace {

constexpr float CELL_WIDTH = 2.2f, CELL_HEIGHT = 2.4f;  // units of the world
constexpr int PIXELS = 100;                             // to a unit
constexpr double MOMENT = 0.1;  // a frame that brings all armatures to where they are shown

void Place(const std::string& name, const std::string& animation, float share, int column, int row) {
  Object* object = World::Current().Make(name);
  object->SetLocalPosition(
      {(static_cast<float>(column) + 0.5f) * CELL_WIDTH, 0.25f - static_cast<float>(row + 1) * CELL_HEIGHT});
  auto* armature = object->Add<Armature>();
  if (!armature->Show(name)) return;
  armature->Play(animation, 0);
  armature->timeScale = armature->GetDuration(animation) * share / static_cast<float>(MOMENT);
}

}  // namespace

int main(int count, char** arguments) {
  if (count < 5) {
    fmt::print("armature_sheet FILE.png SET NAME,NAME|all ANIMATION[:MOMENTS] ...\n");
    return 1;
  }
  World world;
  const ArmatureSet* set = LoadArmatures(fmt::format("armatures/{}", arguments[2]));
  if (!set) return 1;
  const std::string wanted = arguments[3];
  const std::vector<std::string_view> names = Split(wanted, ',');
  int rows = 0, columns = 0;
  for (const ArmatureEntry& entry : set->file.armatures) {
    if (wanted != "all" && !std::ranges::count(names, entry.name)) continue;
    int column = 0;
    for (int i = 4; i < count; ++i) {
      const std::string animation = arguments[i];
      const std::size_t colon = animation.find(':');
      const int moments = colon == std::string::npos ? 1 : std::stoi(animation.substr(colon + 1));
      for (int moment = 0; moment < moments; ++moment) {
        Place(entry.name, animation.substr(0, colon),
              static_cast<float>(moment) / static_cast<float>(moments), column++, rows);
      }
    }
    columns = column;
    ++rows;
  }
  screen.width = static_cast<int>(static_cast<float>(columns) * CELL_WIDTH * PIXELS);
  screen.height = static_cast<int>(static_cast<float>(rows) * CELL_HEIGHT * PIXELS);
  Object* eye = world.Make("camera");
  eye->SetLocalPosition(
      {static_cast<float>(columns) * CELL_WIDTH / 2, -static_cast<float>(rows) * CELL_HEIGHT / 2});
  eye->Add<Camera>()->size = static_cast<float>(rows) * CELL_HEIGHT / 2;
  world.Frame(MOMENT);

  // Pictures that are not painted yet are left out.
  DrawList list;
  do {
    FinishJobs();
    list = {};
    DrawWorld(list);
  } while (isPictureLeftOut);
  SoftwareRenderer renderer;
  renderer.Paint(list, screen.width, screen.height, {0.93f, 0.87f, 0.76f, 1});
  return renderer.GetPicture().SavePng(arguments[1]) ? 0 : 1;
}
