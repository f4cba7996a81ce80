#pragma once

#include "engine/armature/armature.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/count_down_text.h"
#include "kit/reward_ad_button.h"
#include "kit/tutorial_finger.h"

namespace Tamber {

// Where an exploration begins: with a chance that the player holds, or with one of the day's advertisements.
class GoExploreWindow : public WindowBase {
 public:
  Ref<LocalizationText> exploreNumText;     // left today
  Ref<LocalizationText> canExploreNumText;  // chances
  Ref<CountDownText> countDownTimeText;     // until the next one
  Ref<LocalizationText> canAdCountText;
  Ref<Armature> loading;
  Ref<Object> closeBtn;
  Ref<TutorialFinger> finger;
  Ref<Image> normalBtnImg;
  Sprite* normalBtnSprite = nullptr;
  Sprite* normalBtnGraySprite = nullptr;
  Ref<Object> adBtnParent;
  Ref<RewardAdButton> adBtn;
  Ref<Object> adBtnGray;
  COMPONENT(GoExploreWindow, WindowBase, exploreNumText, canExploreNumText, countDownTimeText, canAdCountText,
            loading, closeBtn, finger, normalBtnImg, normalBtnSprite, normalBtnGraySprite, adBtnParent, adBtn,
            adBtnGray)
  METHODS(GoExploreWindow, GoExploreBtnClick, AdGoExploreBtnClick, RefuseAd, CloseBtnClick)

  void GoExploreBtnClick();
  void AdGoExploreBtnClick();  // the advertisement has been watched
  void CloseBtnClick();

  void OnStart() override;

 private:
  void TutorialMode();
  void RefreshTime();
  void RefreshAdCount();
  void RefreshCanAdCount();
  void RefuseAd();
  void Depart(bool hasChance);
};

}  // namespace Tamber
