#pragma once

#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// A picture of a car in the handbook, a pale shadow without a stage until the player has built that version. The
// name of its sprite tells which one it is: handbook_car_ID_VERSION.
class HandbookItem : public Component {
 public:
  Color normalColor{1, 1, 1, 1};
  Color maskColor{0.25f, 0.17f, 0.38f, 0.55f};
  Ref<Label> caption;  // the version's name, without the car's, which heads the card
  COMPONENT(HandbookItem, Component, normalColor, maskColor, caption)

  void TryShowLockOrUnlockImg(int scene);  // decides it once

 private:
  void ReallyTryShowLockOrUnlockImg();
  void ShortenCaption();
  static bool CheckIsRocket(int carId);
  void FitRocketHandBook(int carId, int stageId);

  int sceneId = 0;
  bool hasCheckUnlock = false;
};

}  // namespace Tamber
