#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// The root of the application: brings it from a cold start to its first scene, and survives all scenes.
class MainManager : public Component {
 public:
  inline static Ref<MainManager> instance;
  COMPONENT(MainManager, Component)

  // Whether start-up has finished; until then nothing is saved on a pause.
  static bool HasInit() { return instance && instance->hasInit; }

  // The scene to open once start-up has finished.
  static void Init(std::string scene) { sceneToGoAfterInit = std::move(scene); }
  static inline std::string sceneToGoAfterInit = "Home";

  void OnCreate() override { instance = this; }

  bool hasInit = false;
};

}  // namespace Tamber
