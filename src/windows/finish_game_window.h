#pragma once

#include "engine/particles/particles.h"
#include "framework/window_base.h"

namespace Tamber {

// Fireworks for those who have reached the end, and the way to another game. Only the developers' menu opens
// it.
class FinishGameWindow : public WindowBase {
 public:
  Ref<Particles> fireWork;  // each of them is made like this one
  Ref<Object> fireworkLayout;
  COMPONENT(FinishGameWindow, WindowBase, fireWork, fireworkLayout)
  METHODS(FinishGameWindow, DownloadBtnClick, CloseBtnClick)

  // Whether the game is at its end, and this window takes over. It has none so far.
  static bool TryShow() { return false; }

  void OnCreate() override;
  void DownloadBtnClick();
  void CloseBtnClick() { Close(); }

 private:
  Routine LetOffFireworks();

  RoutineHandle fireWorkAniCor;
};

}  // namespace Tamber
