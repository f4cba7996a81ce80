#pragma once

#include "data/tables/car_skin_config.h"
#include "data/tables/easter_egg_config.h"
#include "engine/armature/armature.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "kit/one_of.h"

namespace Tamber {

class ChangeSkinWindow;

// One colour egg. Closed, it tells how far the player is with its clues; with all of them it waits for the
// hammer. Once open it shows what was in it: a skin to put on, or a platform for the rocket.
class CarSkinItem : public Component {
 public:
  using Config = CarSkinConfig::CarSkinDetailConfig;
  using EggConfig = EasterEggConfig::EasterEggDetailConfig;

  Ref<LocalizationText> skinName, carName, addition;
  Ref<Object> light;  // behind the egg while it opens
  Ref<OneOf> parts;   // an egg, or what was in it: a skin or a platform
  Ref<Image> carImg, carKey;
  Ref<Object> changeBtn, cancelBtn, usingText;
  Ref<Object> clueBtn, hammer, catWalkImg;
  Ref<Button> colorEggBtn;
  Ref<Armature> colorEggDb;
  Ref<Image> blackCarPart;
  Ref<LocalizationText> clueCountText;
  Ref<Label> hammerNumber;
  COMPONENT(CarSkinItem, Component, skinName, carName, addition, light, parts, carKey, carImg, changeBtn,
            cancelBtn, usingText, clueBtn, hammer, catWalkImg, colorEggBtn, colorEggDb, blackCarPart,
            clueCountText, hammerNumber)
  METHODS(CarSkinItem, OnEggBtnClick, OnChangeBtnClick, OnCancelBtnClick, OnTipsBtnClick)

  void Init(const EggConfig& egg, ChangeSkinWindow& window);
  void CheckUnlock();

  void OnEggBtnClick();
  void OnChangeBtnClick();
  void OnCancelBtnClick();
  void OnTipsBtnClick();

 private:
  void ShowSkin(bool isUsed);
  void ShowEgg();
  void RefreshHammerNumber();
  void OpenEgg();
  void ShowCar();
  void ShowCatWalk();

  Ref<ChangeSkinWindow> parent;
  const Config* config = nullptr;  // null for a platform
  const EggConfig* eggDetailConfig = nullptr;
  bool isOpening = false;
};

}  // namespace Tamber
