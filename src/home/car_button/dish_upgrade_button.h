#pragma once

#include <string>

#include "effects/image_shine.h"
#include "effects/string_show_effect.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "home/car_button/car_offer.h"
#include "kit/new_price.h"

namespace Tamber {

class Table;

// Unlocks a car of the showroom on screen and then upgrades it, one level a tap. In the rocket's showroom
// each button is a launch stage of the rocket.
class DishUpgradeButton : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Button> button;
  Ref<Image> dishBgImg, dishImg;
  std::string dishBgLockImg, dishBgUnlockImg;
  Ref<Object> clickNoticeActive, clickNoticeDeactive, clickNoticeReachMax;  // the price plate's three looks
  Ref<Object> upgradeIcon, lockStateLayout, progressBarLayout, sceneLockLayout;
  Ref<Image> progressBarCompleteImg;  // the ring
  Ref<Image> costItemIcon;
  Ref<Label> dishCostNumTxt;
  Ref<ImageShine> imageShine;
  float duration = 1, delay = 0, scale = 0.13f;  // of the pulse that asks for a tap
  COMPONENT(DishUpgradeButton, Component, button, dishBgImg, dishImg, dishBgLockImg, dishBgUnlockImg,
            clickNoticeActive, clickNoticeDeactive, clickNoticeReachMax, upgradeIcon, lockStateLayout,
            progressBarLayout, sceneLockLayout, progressBarCompleteImg, costItemIcon, dishCostNumTxt,
            imageShine, duration, delay, scale)

  // Turns to that car and shows it.
  void Show(CarOffer shown);
  void Hide();
  bool Visitable() const { return visitable; }
  bool IsDish(int carId) const { return offer.config && offer.config->id == carId; }
  DishUpgradeButtonState GetButtonState() const { return offer.GetState(); }

  void OnClick();
  void OnClickByAd() { DoUnlockOrUpgrade(false); }  // the advertisement has been watched

  bool CanClickIgnoreCoin() const;
  bool CanClick() const { return CanClickIgnoreCoin() && offer.IsLaunchStageReached() && offer.CanPay(); }

  // The ring begins and ends at the price plate.
  static constexpr float CIRCLE_ANGLE = 360;
  static constexpr float START_ANGLE = 40.69f;
  static constexpr float EFFECT_ANGLE = 276.8f;
  static constexpr float ConvertCompletePercentToFillAmount(float percent) {
    return (percent * EFFECT_ANGLE + START_ANGLE) / CIRCLE_ANGLE;
  }

  void OnCreate() override;

 private:
  void RefreshStatus();
  void RefreshLockLook();
  void RefreshClickLook();
  void OnMainRefresh(int ms);
  void PlayEffect();
  void StopPulse();
  void SayWhyNot() const;

  void DoUnlockOrUpgrade(bool reduce);
  void Unlock(bool reduce);
  void Upgrade(bool reduce);
  void ShowSolvedClue() const;
  Table* FindStand() const;                                       // of the car, while its showroom is there
  void ShowNewLook(const std::function<void()>& complete) const;  // falls onto the stand
  void ShowTextEffect();                                          // what the car is worth more

  CarOffer offer;
  NewPrice newPrice;  // some levels of the rocket cost diamonds
  bool visitable = false;
  std::int64_t curCdTimeAccumulationMs = 0;
  Ref<StringShowEffect> latestText;
  double latestTextTime = 0;
  TweenHandle scaleTweener;
};

}  // namespace Tamber
