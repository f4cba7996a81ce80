#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/time/tween.h"
#include "engine/types/multicast_event.h"
#include "framework/click_mask.h"

namespace Tamber {

// Praise that somebody has dropped in a showroom. It lies there for some seconds, and a tap sends it to the
// praise bar.
class PraiseItem : public Component {
 public:
  static constexpr double TO_SHINE_TIME = 7;

  Ref<SpriteRenderer> praiseBgSprite;
  Ref<ClickMask> clickMask;
  COMPONENT(PraiseItem, Component, praiseBgSprite, clickMask)

  MulticastEvent<> onPraiseGetClick;

  void Init(Vec2 pos);
  void Remove();
  Vec2 GetDropPos() const { return dropPos; }

 private:
  void Drop(Vec2 from);
  void Breathe();
  void StopBreathing();
  void OnClick();
  void Fly();
  void RemoveOverTime();

  Vec2 dropPos;  // where it lands
  bool canClick = false;
  TweenHandle moveSequence, scaleTweener;
  RoutineHandle removeCor;
};

}  // namespace Tamber
