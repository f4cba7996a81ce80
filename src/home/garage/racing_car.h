#pragma once

#include "data/records/racing_total_data.h"
#include "data/tables/racing_config.h"
#include "engine/armature/armature.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/object.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/click_mask.h"
#include "framework/localization_text.h"

namespace Tamber::Garage {

// A racing car in the garage: locked, waiting to be opened by a tap, ready, or in repair.
class RacingCar : public Component {
 public:
  Ref<ClickMask> clickMask;
  Ref<SpriteRenderer> carSpriteRenderer;  // the car as long as it is locked
  Ref<Armature> carDB;                    // and from then on
  Ref<Armature> engineerDB;               // repairs it
  Ref<Canvas> signs;
  Ref<Object> unlockTextBg;  // says what is still missing
  Ref<Label> unlockText;
  Ref<Object> unlockedImg;  // waits for the tap
  Ref<Object> repairPartTrans;
  Ref<Image> repairProgressBarImg;
  Ref<LocalizationText> repairDescText;
  COMPONENT(RacingCar, Component, clickMask, carSpriteRenderer, carDB, engineerDB, signs, unlockTextBg,
            unlockText, unlockedImg, repairPartTrans, repairProgressBarImg, repairDescText)
  TEMPLATE_NAME(RacingCar, "GarageRacingCar")

  void Init(const RacingCarConfig& config);

 private:
  void SetOrderLayer();
  void OnClick();
  void OnCarStateChange(int carId, RacingCarStateEnum state);
  void Refresh();
  void RefreshUnlockText();
  void RefreshRepair();
  void Beckon();
  void ShakeNowAndThen();
  void PlayCarAnim(const char* name, std::function<void()> complete = {});
  void CelebrateUnlock();
  void ShowName();

  const RacingCarConfig* racingCarConfig = nullptr;
  std::shared_ptr<const RacingCarData> racingCarData;
  RacingCarStateEnum lastState{};
  RoutineHandle habit;  // what the car does again and again in its state
};

}  // namespace Tamber::Garage
