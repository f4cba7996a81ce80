#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/time/tween.h"
#include "engine/types/multicast_event.h"
#include "framework/click_mask.h"

namespace Tamber {

// A star that a buyer drops. Who taps it in time gets it: it flies to the fever bar.
class HotSellStarItem : public Component {
 public:
  static constexpr float TO_SHINE_TIME = 7, TO_REMOVE_TIME = 3;

  Ref<SpriteRenderer> starShineSprite, starBgSprite;
  Ref<ClickMask> clickMask;
  COMPONENT(HotSellStarItem, Component, starShineSprite, starBgSprite, clickMask)

  MulticastEvent<> onStarGetClick;
  bool removeOverTime = true;  // the tutorial's star waits

  void Init(Vec2 pos);
  Vec2 GetDropPos() const { return dropPos; }

 private:
  void Drop(Vec2 pos);
  void Shine();
  void RemoveOverTime();
  void Remove();
  void StopTimers();

  void OnClick();
  void FlyToBar();
  void SecretaryCheck();

  Vec2 dropPos;
  bool canClick = false;
  bool isPendingAutoRemoveForSecretary = false;  // the secretary is about to pick it up
  TweenHandle moveSequence, autoFade, shine;
  RoutineHandle removeCor, secretaryCor;
};

}  // namespace Tamber
