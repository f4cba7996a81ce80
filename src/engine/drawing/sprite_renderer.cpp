#include "engine/drawing/sprite_renderer.h"

#include <utility>

#include "engine/drawing/brush.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/object.h"
#include "engine/time/game_time.h"

namespace engine {

const ComponentRegistration<SpriteRenderer> SpriteRenderer::registration;

void SpriteRenderer::OnCreate() {
  if (sprite_ || sprite.empty()) return;
  SetSprite(FindSprite(sprite));
  awaitedUntil_ = 0;  // what is new as a whole appears as a whole
}

void SpriteRenderer::SetSprite(Sprite* shown) {
  constexpr long MOMENT = 10;  // frames
  sprite_ = shown;
  awaitedUntil_ = gameTime.frame + MOMENT;
  if (sprite_) sprite_->Preload();
}

void SpriteRenderer::OnDraw(Brush& brush) {
  brush.OrderBy(sortingLayer, sortingOrder);
  if (!sprite_) return;
  const Affine& place = GetObject().ToWorld();
  const bool isHasty = std::exchange(brush.isHasty, brush.isHasty || gameTime.frame < awaitedUntil_);
  brush.Draw(*sprite_, flipX ? place * Affine{-1, 0, 0, 1, 0, 0} : place, color);
  brush.isHasty = isHasty;
}

}  // namespace engine
