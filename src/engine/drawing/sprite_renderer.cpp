#include "engine/drawing/sprite_renderer.h"

#include "engine/drawing/brush.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/object.h"

namespace engine {

const ComponentRegistration<SpriteRenderer> SpriteRenderer::registration;

void SpriteRenderer::OnCreate() {
  if (!sprite_ && !sprite.empty()) SetSprite(FindSprite(sprite));
}

void SpriteRenderer::SetSprite(Sprite* shown) {
  sprite_ = shown;
  if (sprite_) sprite_->Prepare();
}

void SpriteRenderer::OnDraw(Brush& brush) {
  brush.OrderBy(sortingLayer, sortingOrder);
  const Affine& place = GetObject().ToWorld();
  if (sprite_) brush.Draw(*sprite_, flipX ? place * Affine{-1, 0, 0, 1, 0, 0} : place, color);
}

}  // namespace engine
