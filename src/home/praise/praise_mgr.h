#pragma once

#include "data/records/item_config.h"
#include "engine/drawing/sprite.h"
#include "engine/particles/particles.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {

// The bar that the guests' praise fills, and the box of rewards behind it. Only the developers' menu brings
// praise into the showrooms; until somebody calls Init the bar stays hidden.
class PraiseMgr : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<PraiseMgr> instance;
  Ref<Object> praiseBar, tailLight;
  Ref<Image> iconImage, praiseBgImage, praiseFgImage;
  Ref<LocalizationText> praiseValueText;
  Sprite* praiseSprite = nullptr;
  Sprite* boxSprite = nullptr;
  Ref<Particles> praiseShineParticleSystem;
  COMPONENT(PraiseMgr, Component, praiseBar, tailLight, iconImage, praiseBgImage, praiseFgImage,
            praiseValueText, praiseSprite, boxSprite, praiseShineParticleSystem)
  METHODS(PraiseMgr, TryGetBoxReward)

  void Init();
  void CreatePraiseAtPos(Vec2 targetPos);
  bool CheckCreatePraise() const;
  void SetPraiseCreateEnable(bool state) { praiseCreateEnable += state ? 1 : -1; }  // each off needs an on
  void TryGetBoxReward();
  void GetPraiseSuccess();  // one has reached the bar
  Vec2 GetPraisePos() const { return iconImage->GetObject().Position(); }

  void OnCreate() override;

 private:
  void CheckUnlock();
  void RefreshPraise();
  void ShowTips(bool isOn);
  void Shake();  // again and again, with a rest between
  void CreatePraiseRefresh(int ms);

  bool functionUnlock = false;
  int praiseCreateEnable = 1;
  bool praiseCountDownFinished = false;
  TweenHandle shakeTweener;
};

}  // namespace Tamber
