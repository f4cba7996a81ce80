#include "windows/rocket/rocket_scene_finish_window.h"

namespace Tamber {

void RocketSceneFinishWindow::SureBtnClick() { Close(); }

}  // namespace Tamber
