#pragma once

#include <memory>
#include <string>

#include "engine/ui/graphic.h"

namespace engine {

class Material;
class Sprite;

// How much of an image a fill amount below 1 shows. The clock ones start at the top.
ENUMERATION(Fill, ALL, FROM_LEFT, FROM_RIGHT, FROM_BOTTOM, FROM_TOP, CLOCKWISE, COUNTER_CLOCKWISE)

// A picture stretched over its rectangle; without a picture, a plain colour. A template that gives no size
// gets the picture's own.
class Image : public Graphic {
 public:
  std::string sprite;  // resource path, read when the image is created; afterwards use SetSprite
  Fill fill = Fill::ALL;
  float fillAmount = 1;
  Box border;               // left, bottom, right, top: these parts of the picture are not stretched
  bool keepAspect = false;  // shrinks the picture to fit rather than distorting it
  bool glows = false;       // brightens what is behind it
  SHARED_COMPONENT(Image, Graphic, sprite, fill, fillAmount, border, keepAspect, glows)

  Sprite* GetSprite() const { return sprite_; }
  void SetSprite(Sprite* shown);
  void SetNativeSize();
  const std::shared_ptr<Material>& GetMaterial() const { return material_; }
  void SetMaterial(std::shared_ptr<Material> material) { material_ = std::move(material); }

  void OnCreate() override;
  void OnDraw(Brush& brush) override;

 private:
  Box ShownBox() const;
  void DrawPicture(Brush& brush) const;
  void DrawFilled(Brush& brush, const Box& box) const;

  Sprite* sprite_ = nullptr;
  std::shared_ptr<Material> material_;
};

}  // namespace engine
