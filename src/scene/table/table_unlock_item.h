#pragma once

#include <string>

#include "data/tables/car_config.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/world_text.h"
#include "framework/click_mask.h"

namespace Tamber {

// The sign in the place of a stand whose car is locked: its outline, the car's name and price. A tap on it
// does what the car's button at the bottom does.
class TableUnlockItem : public Component {
 public:
  std::string canUnlockSprite, canNotUnlockSprite;  // behind the price, if the player can pay it or not
  Ref<SpriteRenderer> tableSpriteRenderer;          // the stand's outline
  Ref<Object> sign;                                 // all that follows
  Ref<SpriteRenderer> lockSpriteRenderer;
  Ref<WorldText> carNameText;
  // The price alone, and beside a button that shows an advertisement instead.
  Ref<Object> coinLayout, adLayout;
  Ref<SpriteRenderer> unlockBgSpriteRenderer, unlockBgSpriteRenderer2;
  Ref<WorldText> unlockCostText, unlockCostText2;
  Ref<SpriteRenderer> coinSpriteRenderer, coinSpriteRenderer2;
  Ref<ClickMask> clickMask, clickMask2, adClickMask;
  COMPONENT(TableUnlockItem, Component, canUnlockSprite, canNotUnlockSprite, tableSpriteRenderer, sign,
            lockSpriteRenderer, carNameText, coinLayout, adLayout, unlockBgSpriteRenderer,
            unlockBgSpriteRenderer2, unlockCostText, unlockCostText2, coinSpriteRenderer, coinSpriteRenderer2,
            clickMask, clickMask2, adClickMask)

  void Init(int sceneIdx, int tableIdx, int dishIdx);
  void SetPos(Vec2 pos);
  void AdUnlockShowState(bool state);
  void Remove();

 private:
  void AddEvent();
  void RefreshCostText();
  void OnClick();
  void OnClickByAd();

  int dishId = 0;
  int sceneId = 0;
  const BaseCarConfig* smallCarConfig = nullptr;
  bool clickable = true;  // not while an advertisement plays
  bool hadInit = false;
};

}  // namespace Tamber
