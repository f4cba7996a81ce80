#pragma once

#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// A picture of a car in the handbook. The name of its sprite tells which one it is: handbook_car_ID_VERSION. Until the
// player has built that version, there is only a sketch of it, without a stage.
class HandbookItem : public Component {
 public:
  Color normalColor{1, 1, 1, 1};
  Color maskColor{0.99f, 0.91f, 0.8f, 1};  // of the paper on which the sketch is drawn
  Ref<Label> caption;                      // the version's name, without the car's, which heads the card
  COMPONENT(HandbookItem, Component, normalColor, maskColor, caption)

  // Decides once whether car or sketch is shown. It is called before the object is active, or both would be painted.
  void TryShowLockOrUnlockImg(int scene);

  void OnStart() override;

 private:
  void ReallyTryShowLockOrUnlockImg();
  static bool CheckIsRocket(int carId);
  void FitRocketHandBook(int carId, int stageId);

  int sceneId = 0;
  bool hasCheckUnlock = false;
};

}  // namespace Tamber
