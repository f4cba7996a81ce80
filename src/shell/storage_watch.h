#pragma once

#include "framework/window_base.h"

namespace Tamber {

// Tells the player what he must know about his saved game: that it was damaged, again at each start until he has closed
// the window that says so, and every few minutes that it can't be written. Whoever closes the game then is told what he
// would lose.
class StorageWatch : public Component {
 public:
  inline static Ref<StorageWatch> instance;
  COMPONENT(StorageWatch, Component)

  // Goes on when the player has closed the window, or at once when there is nothing to tell.
  void TellOfLoss(std::function<void()> goOn);
  const std::string& GetUntoldLoss() const { return untoldLoss; }
  void ForgetLoss();  // he has read it

  void OnCreate() override;

 private:
  void NoteLoss();
  Routine Watch();
  bool MayClose();

  std::string untoldLoss;  // the language key that says how much, or nothing
  bool isLossNoted = false;
  Ref<WindowBase> reminder, question;
};

}  // namespace Tamber
