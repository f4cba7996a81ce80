#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/time/tween.h"
#include "scene/store_scene_clickable_item.h"

namespace Tamber {

// The base of the bubbles over visitors who want something of the player. They beat like a heart until they
// are tapped. Each kind gives itself back to its pool in GoBack.
class GuestBubble : public StoreSceneClickableItem {
 public:
  Ref<SpriteRenderer> bgSpriteRenderer, itemSpriteRenderer;
  Ref<Object> aniTran;  // what beats
  COMPONENT(GuestBubble, StoreSceneClickableItem, bgSpriteRenderer, itemSpriteRenderer, aniTran)

  using StoreSceneClickableItem::Init;
  void Init(std::function<void()> action, Vec2 pos);
  void SetOrderLayer() override;
  void Remove() final;  // once, however often it is called

  void OnEnable() override { ScaleAni(); }
  void OnDisable() override { StopAni(); }

 protected:
  virtual void GoBack() {}
  virtual float GetBeat() const { return 1.25f; }  // how large it grows

 private:
  void ScaleAni();
  void StopAni();

  bool isShown = false;
  TweenHandle shakeTweener;
};

}  // namespace Tamber
