#pragma once

#include <string>

#include "engine/text/text.h"
#include "engine/ui/graphic.h"

namespace engine {

// A text in its rectangle.
class Label : public Graphic {
 public:
  std::string text;  // afterwards use SetText
  float fontSize = 28;
  bool isBold = true;
  float outline = 0;
  Color outlineColor = TextStyle().outlineColor;
  TextAlign align = TextAlign::CENTER;
  TextPlace place = TextPlace::MIDDLE;
  float lineSpacing = 1;
  bool wraps = true;
  float smallestFontSize = 0;  // above 0 the font shrinks down to it until all characters show
  bool fitsWidth = false;      // the rectangle takes the width, or height, of the text
  bool fitsHeight = false;
  SHARED_COMPONENT(Label, Graphic, text, fontSize, isBold, outline, outlineColor, align, place, lineSpacing,
                   wraps, smallestFontSize, fitsWidth, fitsHeight)

  const std::string& GetText() const { return text; }
  void SetText(std::string shown);
  Vec2 GetPreferredSize() const;  // that the text would take without a limit

  void OnCreate() override { Fit(); }
  void OnDraw(Brush& brush) override;

 private:
  TextStyle GetStyle() const;
  void Fit();

  TextPicture picture_;
};

}  // namespace engine
