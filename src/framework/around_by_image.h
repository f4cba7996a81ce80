#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Quillon {

// A marker that runs clockwise around the border of the rectangle that its object lies in.
class AroundByImage : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;
  COMPONENT(AroundByImage, Component)

  void Init(Object* frame = nullptr);  // runs around that one from now on, or around the one it lies in
  void AniState(bool state);           // shows it, from the upper left corner on, or hides it
  void Remove();

  void OnEnable() override { way = 0; }
  void OnFrame() override;

 private:
  static constexpr float SPEED = 200;  // design pixels in a second

  float way = 0;
};

}  // namespace Quillon
