#pragma once

#include <span>

#include "engine/drawing/draw_list.h"

namespace engine {

class Sprite;

// Paints a frame. Each object gets the brush from its parent and hands it on to its children, so what a
// component changes in OnDraw holds for itself, the later components of its object and all objects below:
//
//   void Image::OnDraw(Brush& brush) { brush.Draw(*sprite, GetObject().ToWorld(), GetRect().LocalBox(), color); }
//   void Mask::OnDraw(Brush& brush) { brush.ClipTo(GetObject().ToWorld(), GetRect().LocalBox()); }
//   void CanvasGroup::OnDraw(Brush& brush) { brush.tint.a *= alpha; }
struct Brush {
  DrawList* list = nullptr;
  Affine toScreen;  // from the world to pixels of the window
  PaintOrder order;
  Color tint;  // everything is multiplied by it
  Blend blend = Blend::NORMAL;
  Box clip;  // nothing is painted outside of these pixels

  // The picture in its own size with its pivot at the origin of `toWorld`, 100 design pixels to the unit.
  void Draw(const Sprite& sprite, const Affine& toWorld, const Color& color = {});
  // The picture, or a part of it (0 to 1 from the lower left corner), stretched over a box.
  void Draw(const Sprite& sprite, const Affine& toWorld, const Box& box, const Color& color = {},
            const Box& part = {0, 0, 1, 1});
  // Triangles cut from the picture, three corners each.
  struct Corner {
    Vec2 at;
    Vec2 part;  // 0 to 1 from the picture's lower left corner
    Color color;
  };
  void DrawTriangles(const Sprite& sprite, const Affine& toWorld, std::span<const Corner> corners);
  // A plain colour.
  void Fill(const Affine& toWorld, const Box& box, const Color& color);

  // Narrows the clip to the upright box on the screen around that one.
  void ClipTo(const Affine& toWorld, const Box& box);
};

}  // namespace engine
