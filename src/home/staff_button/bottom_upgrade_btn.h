#pragma once

#include "engine/objects/object.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "home/staff_button/staff_upgrade.h"

namespace Tamber {

// Sells the next step of one kind of staff in the showroom on screen: one tap, one level.
class BottomUpgradeBtn : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  AttributeUpgradeBtnTypeEnum btnType{};
  Ref<LocalizationText> titleText, attributeText;
  Ref<Label> levelText, curNeedCoinNumText;
  Ref<Object> levelProgressBarLayout;
  Ref<Image> levelProgressBarCompleteImg;
  Ref<Button> mainBtn;
  Ref<Image> bottomBtnImg;  // the face of the button
  Ref<Image> effectImg;     // flashes after a purchase
  Ref<Image> icon;
  std::string iconSprite;
  std::string enoughMoneyBtnSprite, notEnoughMoneyBtnSprite, finishBtnSprite, unlockNumBtnSprite;
  Ref<Object> finishLayout, notFinishLayout, sceneLockLayout;
  COMPONENT(BottomUpgradeBtn, Component, btnType, titleText, attributeText, levelText, curNeedCoinNumText,
            levelProgressBarLayout, levelProgressBarCompleteImg, mainBtn, bottomBtnImg, effectImg, icon,
            iconSprite, enoughMoneyBtnSprite, notEnoughMoneyBtnSprite, finishBtnSprite, unlockNumBtnSprite,
            finishLayout, notFinishLayout, sceneLockLayout)
  METHODS(BottomUpgradeBtn, OnUpgradeBtnClick)

  void Init();
  void UpdateData();
  void OnUpgradeBtnClick();

  bool CanClickIgnoreCoin() const;
  bool CanClick() const;
  bool CanNotClickBecauseCoinNotEnough() const;
  bool ReachMaxLevel() const { return dataHolder->ReachMaxLevel(); }

 private:
  void RefreshBtnState();
  void RefreshShowState();
  void OnSceneChange();
  void CelebrateLevel();

  BottomUpgradeBtnDataHolder* dataHolder = nullptr;
  TweenHandle levelProgressBarTween, scaleTweener;
};

}  // namespace Tamber
