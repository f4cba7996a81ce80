#pragma once

#include "data/enums/item_enums.h"
#include "engine/armature/armature.h"
#include "engine/objects/object.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/big_number.h"

namespace Tamber {

// The player's money and progress at the top of the home screen, and the places to which rewards fly.
class TopUserBar : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<TopUserBar> instance;
  Ref<Image> headImg, coinImg, diamondImg;
  Ref<Image> newExpImg;  // the filling of the experience bar
  Ref<Object> expBg;
  Ref<Label> coinText, diamondText, levelText, expRateText;
  Ref<Button> levelUpBtn, cowBtn;
  Ref<Armature> cowDb;
  COMPONENT(TopUserBar, Component, headImg, coinImg, diamondImg, newExpImg, expBg, coinText, diamondText,
            levelText, expRateText, levelUpBtn, cowBtn, cowDb)
  METHODS(TopUserBar, LevelUp, OnCowClick)

  void Init();

  // In the world of the user interface.
  Vec2 GetItemPoint(ItemTypeEnum type) const;
  void GreetItem(ItemTypeEnum type);
  Vec2 GetHeadImagePos() const { return headImg->GetObject().Position(); }

  void LevelUp();
  void OnCowClick();

  void OnCreate() override { instance = this; }

 private:
  void AddEvent();

  void RefreshCoin();
  Routine CountCoins();
  void RefreshDiamond();

  void InitExp();
  void AddExp(int ms);
  void RefreshLevelUpResult();
  void ReachCurrentLevelMaxExp();
  void UnReachCurrentLevelMaxExp();
  void PointAtFirstLevelUp(bool isDue);
  void ShowExpRate();

  BigNumber counterShow;  // what the counting coins have reached
  RoutineHandle counterCor;
  BigNumber expNumber;  // what the bar shows
  BigNumber levelUpNeedNumber;
  TweenHandle expTween;
};

}  // namespace Tamber
