#pragma once

#include <vector>

#include "data/tables/car_skin_config.h"
#include "data/tables/easter_egg_config.h"
#include "engine/armature/armature.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "windows/color_egg/color_egg_clue.h"

namespace Tamber {

// What is known about an egg, and hints at the rest: some a day for free, the others for an advertisement.
class ColorEggClueWindow
    : public WindowBase,
      public Takes<const EasterEggConfig::EasterEggDetailConfig*, const CarSkinConfig::CarSkinDetailConfig*> {
 public:
  using Egg = EasterEggConfig::EasterEggDetailConfig;
  using Skin = CarSkinConfig::CarSkinDetailConfig;

  Ref<Image> colorEggImage;
  Ref<Armature> colorEggDb;
  Ref<LocalizationText> skinName, getClueCount;
  Ref<Object> colorEggClueParent, colorEggClue;  // where the lines stand, and what they are made like
  Ref<Object> rewardAdButton, freeBtn;
  COMPONENT(ColorEggClueWindow, WindowBase, colorEggImage, colorEggDb, skinName, getClueCount,
            colorEggClueParent, colorEggClue, rewardAdButton, freeBtn)
  METHODS(ColorEggClueWindow, OnFreeBtnClick, OnAdWatched, OnCloseBtnClick)

  void Init(const Egg* egg, const Skin* skin) override;

  void OnFreeBtnClick();
  void OnAdWatched();
  void OnCloseBtnClick() { Close(); }

 private:
  void RefreshClues();
  void RefreshBtnStatus();
  void ShowHint(int clueId);

  const Egg* eggDetailConfig = nullptr;
  std::vector<Ref<ColorEggClue>> colorEggClueList;
};

}  // namespace Tamber
