#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// The racing garage, always beside the showroom on screen.
class RacingSceneMgr : public Component {
 public:
  inline static Ref<RacingSceneMgr> instance;
  COMPONENT(RacingSceneMgr, Component)

  void Init();

  void OnCreate() override { instance = this; }

 private:
  void StandBeside(int sceneId);
};

}  // namespace Tamber
