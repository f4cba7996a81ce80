#pragma once

#include <string_view>

#include "engine/drawing/draw_list.h"

namespace engine {

class Pixels;
class Sprite;

// The draw context of a frame. Each object gets the brush from its parent and hands it on to its children, so what a
// component changes in OnDraw holds for itself, the later components of its object and all objects below:
//
//   void Image::OnDraw(Brush& brush) {
//     brush.Draw(*sprite, GetObject().ToWorld(), GetRect().LocalBox(), color);
//   }
//   void Mask::OnDraw(Brush& brush) { brush.ClipTo(GetObject().ToWorld(), GetRect().LocalBox()); }
//   void CanvasGroup::OnDraw(Brush& brush) { brush.tint.a *= alpha; }
struct Brush {
  DrawList* list = nullptr;
  Affine toScreen;  // from the world to pixels of the screen
  PaintOrder order;
  Color tint;  // everything is multiplied by it
  Blend blend = Blend::NORMAL;
  Box clip;  // nothing is painted outside of these pixels
  // What does not move may be put onto whole pixels, where it is sharper.
  bool isStill = false;
  Vec2 drift;  // of the camera, less than a pixel, while it moves
  // True while a camera is on its way: pictures that are not yet painted are then left out for the moment, so
  // that they don't halt it.
  bool isHasty = false;

  // The picture in its own size with its middle at the origin of `toWorld`, 100 design pixels to the unit.
  void Draw(const Sprite& sprite, const Affine& toWorld, const Color& color = {}) const;
  // The picture, or a part of it (0 to 1 from the lower left corner), stretched over a box.
  void Draw(const Sprite& sprite, const Affine& toWorld, const Box& box, const Color& color = {},
            const Box& part = {0, 0, 1, 1}) const;
  // The picture with its borders (left, bottom, right, top; in its own design pixels) kept in shape, and only
  // the rest stretched. A box smaller than the borders squeezes them.
  void DrawSliced(const Sprite& sprite, const Affine& toWorld, const Box& box, const Color& color,
                  const Box& border) const;
  // The share of the picture that a clock's hand has passed, from 0 at the top to 1 all around.
  void DrawPie(const Sprite& sprite, const Affine& toWorld, const Box& box, const Color& color, float share,
               bool isClockwise) const;
  // Light between two lines across the picture that lean to the right. They meet its middle row at these
  // places, 0 at the left edge and 1 at the right one.
  static constexpr float BAND_LEAN = 0.35f;  // to the height
  void DrawBand(const Sprite& sprite, const Affine& toWorld, const Box& box, const Color& color, float from,
                float to) const;
  // A plain colour.
  void Fill(const Affine& toWorld, const Box& box, const Color& color) const;
  void Draw(const Pixels& pixels, const Affine& toWorld, const Box& box, const Color& color = {}) const;

  // Moves on to a named sorting layer and an order in it; without a name it stays.
  void OrderBy(std::string_view sortingLayer, int sortingOrder);
  // Narrows the clip to the upright box on the screen around that one.
  void ClipTo(const Affine& toWorld, const Box& box);
  // Whether some of the box lies on the screen and inside of the clip.
  bool Sees(const Affine& toWorld, const Box& box) const;
  // How many pixels of the screen one of `toWorld`'s units takes.
  float ScaleOf(const Affine& toWorld) const;

 private:
  bool CanShow(const Sprite& sprite) const;
  void Add(DrawCommand command, const Affine& place, const Box& box, const Color& color) const;
  DrawCommand Take(const Sprite& sprite, const Affine& toWorld, const Box& box, const Box& part) const;
};

}  // namespace engine
