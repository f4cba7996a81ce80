#include "windows/rocket/rocket_scene_finish_window.h"

namespace Tamber::inline Scene::inline Window::inline SceneUnlock {

void RocketSceneFinishWindow::SureBtnClick() { Close(); }

}  // namespace Tamber::inline Scene::inline Window::inline SceneUnlock
