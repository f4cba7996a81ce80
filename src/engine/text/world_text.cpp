#include "engine/text/world_text.h"

#include "engine/drawing/brush.h"
#include "engine/objects/object.h"

namespace engine {

const ComponentRegistration<WorldText> WorldText::registration;

void WorldText::OnDraw(Brush& brush) {
  brush.OrderBy(sortingLayer, sortingOrder);
  const TextStyle style{.fontSize = fontSize,
                        .isBold = isBold,
                        .color = color,
                        .outline = outline,
                        .outlineColor = outlineColor,
                        .align = align,
                        .wraps = width > 0};
  // A text without a width hangs on its left end, middle or right end.
  const Box box{-width / 2, 0, width, 0};
  picture_.Draw(brush, GetObject().ToWorld() * Affine{0.01f, 0, 0, 0.01f, 0, 0}, box, text, style);
}

}  // namespace engine
