#pragma once

#include "data/enums/item_enums.h"
#include "engine/armature/armature.h"
#include "engine/drawing/sprite.h"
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
  Sprite* normalHeadImg = nullptr;
  Sprite* vipHeadImg = nullptr;
  Ref<Image> headImg, coinImg, diamondImg;
  Ref<Object> headRedDotImg;
  Ref<Button> headImgBtn, coinBtn, diamondBtn, easterEggBtn;
  Ref<Image> newExpImg;  // the filling of the experience bar
  Ref<Object> expBg;
  Ref<Label> levelText, expRateText;
  Ref<Button> levelUpBtn, cowBtn;
  Ref<Object> levelUpFace;  // what is seen of the button, which is higher
  Ref<Armature> cowDb;
  COMPONENT(TopUserBar, Component, normalHeadImg, vipHeadImg, headImg, coinImg, diamondImg, headRedDotImg,
            headImgBtn, coinBtn, diamondBtn, easterEggBtn, newExpImg, expBg, levelText, expRateText,
            levelUpBtn, cowBtn, levelUpFace, cowDb)
  METHODS(TopUserBar, LevelUp, OnCowClick, OnClickHeadImg, OnClickCoin, OnEasterEggClick)

  void Init();

  // In the world of the user interface.
  Vec2 GetItemPoint(ItemTypeEnum type) const;
  void GreetItem(ItemTypeEnum type);
  Vec2 GetHeadImagePos() const { return headImg->GetObject().Position(); }
  Vec2 GetEasterEggBtnPos() const { return easterEggBtn->GetObject().Position(); }

  void RefreshHeadImg();
  void SetTopClick(bool state);  // whether head and money lead anywhere

  void LevelUp();
  void OnCowClick();
  void OnClickHeadImg();
  void OnClickCoin();
  void OnEasterEggClick();

  void OnCreate() override { instance = this; }

 private:
  void AddEvent();
  void RefreshHeadRedDot();

  void InitExp();
  void AddExp(int ms);
  void RefreshLevelUpResult();
  void ReachCurrentLevelMaxExp();
  void UnReachCurrentLevelMaxExp();
  void PointAtFirstLevelUp(bool isDue);
  void ShowExpRate();

  BigNumber expNumber;  // what the bar shows
  BigNumber levelUpNeedNumber;
  TweenHandle expTween;
};

}  // namespace Tamber
