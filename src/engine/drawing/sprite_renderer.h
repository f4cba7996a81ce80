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
  void SetSprite(Sprite* shown);

  void OnCreate() override;
  void OnDraw(Brush& brush) override;

 private:
  Sprite* sprite_ = nullptr;
};

}  // namespace engine
