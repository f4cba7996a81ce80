#include "engine/ui/image.h"

#include <algorithm>

#include "engine/drawing/brush.h"
#include "engine/drawing/material.h"
#include "engine/drawing/sprite.h"
#include "engine/ui/rect.h"

namespace engine {

const ComponentRegistration<Image> Image::registration;

namespace {

// What a fill amount shows, where 1 is the whole width or height.
Box FilledPart(Fill fill, float fillAmount) {
  const float amount = std::clamp(fillAmount, 0.0f, 1.0f);
  Box part{0, 0, 1, 1};
  if (fill == Fill::FROM_LEFT || fill == Fill::FROM_RIGHT) part.width = amount;
  if (fill == Fill::FROM_BOTTOM || fill == Fill::FROM_TOP) part.height = amount;
  if (fill == Fill::FROM_RIGHT) part.x = 1 - amount;
  if (fill == Fill::FROM_TOP) part.y = 1 - amount;
  return part;
}

Box Within(const Box& box, const Box& part) {
  return {box.x + part.x * box.width, box.y + part.y * box.height, part.width * box.width,
          part.height * box.height};
}

// A lying bar begins as a dot, or its short piece would stick out where the track is round.
Box FitHeight(Box bar, const Box& border) {
  const float share = std::min(1.0f, bar.width / (border.x + border.width));
  bar.y += bar.height * (1 - share) / 2;
  bar.height *= share;
  return bar;
}

}  // namespace

void Image::OnCreate() {
  if (sprite.empty()) return;
  SetSprite(FindSprite(sprite));
  if (!GetObject().GetRect()->HasSize()) SetNativeSize();
}

void Image::SetSprite(Sprite* shown) {
  sprite_ = shown;
  if (sprite_) sprite_->Preload();
}

void Image::SetNativeSize() {
  if (sprite_) GetObject().GetRect()->SetSize(sprite_->GetSize());
}

Box Image::ShownBox() const {
  Box box = GetObject().GetRect()->LocalBox();
  if (!keepAspect || !sprite_) return box;
  const Vec2 size = sprite_->GetSize();
  const float scale = std::min(box.width / size.x, box.height / size.y);
  const Vec2 middle = box.Center();
  return {middle.x - size.x * scale / 2, middle.y - size.y * scale / 2, size.x * scale, size.y * scale};
}

void Image::OnDraw(Brush& brush) {
  if (color.a <= 0) return;
  Brush own = brush;
  if (glows) own.blend = Blend::ADD;
  DrawPicture(own);
}

void Image::DrawPicture(Brush& brush) const {
  const Box box = ShownBox();
  if (!sprite_) {
    if (sprite.empty()) brush.Fill(GetObject().ToWorld(), Within(box, FilledPart(fill, fillAmount)), color);
  } else if (fill == Fill::CLOCKWISE || fill == Fill::COUNTER_CLOCKWISE) {
    brush.DrawPie(*sprite_, GetObject().ToWorld(), box, color, std::clamp(fillAmount, 0.0f, 1.0f),
                  fill == Fill::CLOCKWISE);
  } else if (fill != Fill::ALL && fillAmount < 1) {
    DrawFilled(brush, box);
  } else if (border != Box()) {
    brush.DrawSliced(*sprite_, GetObject().ToWorld(), box, color, border);
  } else {
    brush.Draw(*sprite_, GetObject().ToWorld(), box, color);
  }
  if (material_ && sprite_) material_->DrawOver(brush, *sprite_, GetObject().ToWorld(), box);
}

void Image::DrawFilled(Brush& brush, const Box& box) const {
  if (fillAmount <= 0) return;
  const Box part = FilledPart(fill, fillAmount), at = Within(box, part);
  if (border != Box()) {  // a bar keeps its round ends
    brush.DrawSliced(*sprite_, GetObject().ToWorld(), part.height == 1 ? FitHeight(at, border) : at, color,
                     border);
  } else {
    brush.Draw(*sprite_, GetObject().ToWorld(), at, color, part);
  }
}

}  // namespace engine
