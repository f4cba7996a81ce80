#pragma once

#include "engine/objects/component.h"
#include "engine/text/text.h"

namespace engine {

// A text in the world, around the place where its object stands. 100 of its font's pixels are one unit.
class WorldText : public Component {
 public:
  std::string text;
  float fontSize = 28;
  bool isBold = true;
  Color color;
  float outline = 0;
  Color outlineColor = TextStyle().outlineColor;
  TextAlign align = TextAlign::CENTER;
  float width = 0;           // wraps there, in pixels; 0 never wraps
  std::string sortingLayer;  // "": it is painted where its parent is, whatever the order
  int sortingOrder = 0;
  SHARED_COMPONENT(WorldText, Component, text, fontSize, isBold, color, outline, outlineColor, align, width,
                   sortingLayer, sortingOrder)

  void OnDraw(Brush& brush) override;

 private:
  TextPicture picture_;
};

}  // namespace engine
