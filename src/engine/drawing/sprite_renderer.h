#pragma once

#include <string>

#include "engine/objects/component.h"
#include "engine/types/geometry.h"

namespace engine {

class Sprite;

// Shows a picture in the world, with its middle where the object stands.
class SpriteRenderer : public Component {
 public:
  std::string sprite;  // resource path, read when it is created; afterwards use SetSprite
  Color color;
  bool flipX = false;
  std::string sortingLayer;  // "": it is painted where its parent is, whatever the order
  int sortingOrder = 0;
  SHARED_COMPONENT(SpriteRenderer, Component, sprite, color, flipX, sortingLayer, sortingOrder)

  Sprite* GetSprite() const { return sprite_; }
  // Another picture may appear a moment later: the game doesn't halt while it is being painted.
  void SetSprite(Sprite* shown);

  void OnCreate() override;
  void OnDraw(Brush& brush) override;

 private:
  Sprite* sprite_ = nullptr;
  long awaitedUntil_ = 0;  // up to that frame the picture may be missing
};

}  // namespace engine
