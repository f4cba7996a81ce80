#pragma once

#include <functional>

#include "data/enums/application_enums.h"
#include "data/enums/tutorial_enums.h"
#include "framework/names.h"

namespace Tamber {

// Knows when each tutorial is due, and starts it on the overlay.
struct TutorialMgr {
  static void Init();  // for each new home screen
  static void ShowTutorialBeginner(std::function<void()> action);
  static void ShowTutorialCarModel();  // a car model has been won
  static void ShowTutorialCarModelByCheat();
  static void ShowTutorialCarModelSecond(int sceneId);
  static void OnSceneSwitch(SceneTypeEnum sceneTypeEnum);
  static void OnSoftTutorial();  // hints from now on
};

}  // namespace Tamber
