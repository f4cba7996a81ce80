#pragma once

#include <string>

#include "engine/drawing/draw_list.h"
#include "engine/objects/component.h"
#include "engine/types/geometry.h"

namespace engine {

// The top of a piece of user interface. The first canvas from the top fits itself to what its camera shows;
// 100 of its pixels are one unit of the world. A canvas with a sorting layer of its own is painted, and
// touched, in that place of the stack, with all below it.
class Canvas : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  bool overrideSorting = false;
  std::string sortingLayer;
  int sortingOrder = 0;
  bool fitsCamera = false;  // takes the size and place of its camera's view
  bool touchable = true;    // whether the finger finds anything in it
  SHARED_COMPONENT(Canvas, Component, overrideSorting, sortingLayer, sortingOrder, fitsCamera, touchable)

  PaintOrder GetOrder(PaintOrder inherited) const;

  void OnCreate() override;
  void OnFrame() override;
  void OnDraw(Brush& brush) override;

 private:
  void FitCamera();
};

// Fades everything below it, or takes it out of the finger's reach.
class CanvasGroup : public Component {
 public:
  float alpha = 1;
  bool touchable = true;
  SHARED_COMPONENT(CanvasGroup, Component, alpha, touchable)

  void OnDraw(Brush& brush) override;
};

// Clips all below it to its rectangle.
class Mask : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;
  SHARED_COMPONENT(Mask, Component)

  void OnDraw(Brush& brush) override;
};

}  // namespace engine
