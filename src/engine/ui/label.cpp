#include "engine/ui/label.h"

#include "engine/drawing/brush.h"
#include "engine/ui/rect.h"

namespace engine {

const ComponentRegistration<Label> Label::registration;

TextStyle Label::GetStyle() const {
  return {fontSize, isBold, color, outline, outlineColor, align, place, lineSpacing, wraps, smallestFontSize};
}

void Label::SetText(std::string shown) {
  if (shown == text) return;
  text = std::move(shown);
  Fit();
}

Vec2 Label::GetPreferredSize() const { return MeasureText(text, GetStyle()); }

void Label::Fit() {
  if (!fitsWidth && !fitsHeight) return;
  Rect& rect = *GetObject().GetRect();
  const Vec2 size = MeasureText(text, GetStyle(), fitsWidth || !wraps ? 0 : rect.GetSize().x);
  rect.SetSize({fitsWidth ? size.x : rect.GetSize().x, fitsHeight ? size.y : rect.GetSize().y});
}

void Label::OnDraw(Brush& brush) {
  if (text.empty() || color.a <= 0) return;
  picture_.Draw(brush, GetObject().ToWorld(), GetObject().GetRect()->LocalBox(), text, GetStyle());
}

}  // namespace engine
