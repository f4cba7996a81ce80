#pragma once

#include "framework/window_base.h"

namespace Tamber {

// Tells the player what he must know about his saved game: once that it was damaged, and every few minutes that it
// can't be written. Whoever closes the game then is told what he would lose.
class StorageWatch : public Component {
 public:
  COMPONENT(StorageWatch, Component)

  void OnCreate() override;

 private:
  Routine Watch();
  bool MayClose();

  Ref<WindowBase> reminder, question;
};

}  // namespace Tamber
