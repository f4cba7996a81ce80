#include "engine/ui/canvas.h"

#include "engine/drawing/brush.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/sorting_layers.h"
#include "engine/objects/world.h"
#include "engine/ui/rect.h"

namespace engine {

const ComponentRegistration<Canvas> Canvas::registration;
const ComponentRegistration<CanvasGroup> CanvasGroup::registration;
const ComponentRegistration<Mask> Mask::registration;

void Canvas::OnCreate() {
  if (!fitsCamera) return;
  constexpr float UNITS_PER_PIXEL = 1 / PIXELS_PER_UNIT;
  GetObject().SetLocalScale({UNITS_PER_PIXEL, UNITS_PER_PIXEL, 1});
  FitCamera();
}

void Canvas::OnFrame() {
  if (fitsCamera) FitCamera();
}

void Canvas::FitCamera() {
  const Camera* camera = Camera::Of(GetObject());
  if (!camera) return;
  const Box view = camera->GetView();
  const Vec2 middle = view.Center();
  const Vec3 place = GetObject().Position();
  if (Vec2(place) != middle) GetObject().SetPosition({middle.x, middle.y, place.z});
  GetObject().GetRect()->SetSize(Vec2{view.width, view.height} * PIXELS_PER_UNIT);
}

PaintOrder Canvas::GetOrder(PaintOrder inherited) const {
  if (!overrideSorting) return inherited;
  if (!sortingLayer.empty()) inherited.layer = FindSortingLayer(sortingLayer);
  inherited.order = sortingOrder;
  return inherited;
}

void Canvas::OnDraw(Brush& brush) { brush.order = GetOrder(brush.order); }

void CanvasGroup::OnDraw(Brush& brush) { brush.tint.a *= alpha; }

void Mask::OnDraw(Brush& brush) { brush.ClipTo(GetObject().ToWorld(), GetObject().GetRect()->LocalBox()); }

}  // namespace engine
