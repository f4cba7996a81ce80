#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {

// The photo for which a whole showroom lines up, the cars in front of the guests.
class ClassPhoto : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Image> sceneImage, flash;
  Ref<LocalizationText> caption;
  std::vector<Ref<Image>> guestImageList;
  std::vector<Ref<Object>> carSceneLayoutList;  // of each showroom, with a place for each of its cars
  COMPONENT(ClassPhoto, Component, sceneImage, flash, caption, guestImageList, carSceneLayoutList)

  void LineUp(int sceneId);  // everybody at his best, but still in the dark
  void SwitchOnTheLight();   // on one after another
  void Take();
  void TakeAtOnce();  // whatever has happened so far

 private:
  void LineUpCars(int sceneId);

  int photographed = 0;  // the showroom
  bool isTaken = false;
  std::vector<Ref<Image>> carImageList;
};

}  // namespace Tamber
