#include "engine/drawing/camera.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>
#include <utility>

#include "engine/drawing/brush.h"
#include "engine/drawing/left_out.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/world.h"
#include "engine/time/game_time.h"

namespace engine {

const ComponentRegistration<Camera> Camera::registration;

namespace {

std::vector<Camera*>& Cameras() {
  static std::vector<Camera*> cameras;  // by depth
  return cameras;
}

}  // namespace

void Camera::OnEnable() {
  auto& all = Cameras();
  all.insert(std::ranges::upper_bound(all, depth, {}, &Camera::depth), this);
}

void Camera::OnDisable() { std::erase(Cameras(), this); }

Camera* Camera::Of(const Object& object) {
  for (Camera* camera : Cameras()) {
    if (camera->layers.empty() || std::ranges::count(camera->layers, object.GetLayer())) return camera;
  }
  return nullptr;
}

float Camera::GetAspect() const {
  return static_cast<float>(screen.width) / static_cast<float>(screen.height);
}

Box Camera::GetView() const {
  const Vec2 middle = GetObject().Position();
  const float halfHeight = std::max(size, leastWidth / GetAspect() / 2);
  const float halfWidth = halfHeight * GetAspect();
  return {middle.x - halfWidth, middle.y - halfHeight, 2 * halfWidth, 2 * halfHeight};
}

Vec2 Camera::WorldToScreen(Vec2 world) const {
  const Box view = GetView();
  const Vec2 design = screen.DesignSize();
  return {(world.x - view.x) / view.width * design.x, (world.y - view.y) / view.height * design.y};
}

Vec2 Camera::ScreenToWorld(Vec2 point) const {
  const Box view = GetView();
  const Vec2 design = screen.DesignSize();
  return {view.x + point.x / design.x * view.width, view.y + point.y / design.y * view.height};
}

Affine Camera::ToPixels() const {
  const Box view = GetView();
  const float scale = static_cast<float>(screen.height) / view.height;
  return {scale, 0, 0, -scale, -view.x * scale, (view.y + view.height) * scale};
}

bool Camera::IsOnItsWay() const {
  constexpr long MOMENT = 60;  // frames
  // The farthest that a way leads in this frame, in heights of the view: a slow machine takes longer steps.
  const auto farthest = static_cast<float>(std::max(0.9, 40 * gameTime.delta));
  const Vec2 place = GetObject().Position(), step = place - seenFrom_.value_or(place);
  seenFrom_ = place;
  if (step.Length() > 0 && step.Length() < farthest * GetView().height) restsFrom_ = gameTime.frame + MOMENT;
  return gameTime.frame < restsFrom_;
}

namespace {

// Goes through the tree, parents first, with the view of the camera that shows each object.
class Walk {
 public:
  explicit Walk(DrawList& list) {
    seen_.list = &list;
    // Who was too fast for some pictures does not have to stop and wait for them afterwards.
    seen_.isHasty = std::exchange(isPictureLeftOut, false);
    for (const Camera* camera : Cameras()) seen_.isHasty |= camera->IsOnItsWay();
    seen_.clip = {0, 0, static_cast<float>(screen.width), static_cast<float>(screen.height)};
  }

  void Draw(const Object& object, Brush brush, int layer) {
    if (object.GetLayer() != layer) {
      layer = object.GetLayer();
      brush = Through(Camera::Of(object), brush);
    }
    object.ToWorld();
    brush.isStill = object.LatestMove() < gameTime.frame;
    for (const auto& component : object.Components()) {
      if (component->GetKind().hasDraw && component->enabled) component->OnDraw(brush);
    }
    for (const auto& child : object.Children()) {
      if (child->IsActive()) Draw(*child, brush, layer);
    }
  }

 private:
  // An object that changes cameras inherits the colour, but neither the place in the stack nor the edges of a
  // mask.
  Brush Through(const Camera* camera, const Brush& from) {
    Brush brush = seen_;
    brush.tint = from.tint;
    // What a curtain covers is not painted yet when it opens. Only the curtain's own pictures are worth waiting for.
    const bool isCovered = camera && camera->depth < curtain_;
    isPictureLeftOut |= isCovered;
    if (!camera || isCovered) {
      brush.clip = {};
      return brush;
    }
    if (camera->isCurtain) brush.isHasty = false;
    brush.toScreen = camera->ToPixels();
    // A moving camera takes steps smaller than a pixel, to look smooth. At rest it stands on whole pixels,
    // where everything is sharp.
    camera->GetObject().ToWorld();
    const bool isMoving = camera->GetObject().LatestMove() == gameTime.frame;
    for (auto [place, drift] :
         {std::pair(&brush.toScreen.tx, &brush.drift.x), {&brush.toScreen.ty, &brush.drift.y}}) {
      // The camera rounds halves the other way than the things that it shows do. What fills the screen then
      // does so to the last pixel.
      const float whole = -NearestPixel(-*place);
      // Half a pixel to the right or downwards would already leave the first column or row to nobody.
      constexpr float FARTHEST = 0.49f;
      *drift = isMoving ? std::min(std::round((*place - whole) * 16) / 16, FARTHEST) : 0;
      *place = whole + *drift;
    }
    brush.order.camera = static_cast<std::uint8_t>(std::ranges::find(Cameras(), camera) - Cameras().begin());
    return brush;
  }

  static int FindCurtain() {
    const auto curtain = std::find_if(Cameras().rbegin(), Cameras().rend(), std::mem_fn(&Camera::isCurtain));
    return curtain == Cameras().rend() ? std::numeric_limits<int>::min() : (*curtain)->depth;
  }

  Brush seen_;
  int curtain_ = FindCurtain();
};

}  // namespace

void DrawWorld(DrawList& list) {
  ++ScaledPixels::frame;
  EvictUnusedPictures();
  list.Clear();
  Walk(list).Draw(*World::Current().Root(), {}, -1);
  list.Sort();
}

}  // namespace engine
