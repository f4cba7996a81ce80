#pragma once

#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// Shows how many frames a second are made, measured every tenth of a second of real time.
class FrameRateMgr : public Component {
 public:
  Ref<Label> fpsText;
  COMPONENT(FrameRateMgr, Component, fpsText)

  void OnStart() override;
  void OnFrame() override;

 private:
  double mLastUpdateShowTime = 0;
  float mUpdateShowDeltaTime = 0.1f;
  int mFrameUpdate = 0;
  int mFps = 0;
};

}  // namespace Tamber
