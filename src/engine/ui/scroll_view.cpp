#include "engine/ui/scroll_view.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/time/game_time.h"
#include "engine/ui/rect.h"

namespace engine {

const ComponentRegistration<ScrollView> ScrollView::registration;

ScrollView::Range ScrollView::Reach() const {
  const Box view = GetObject().GetRect()->LocalBox();
  const Box inner = content->GetRect()->LocalBox();
  // Where the content stands when its left edge is on the view's, and when its right edge is; the same for
  // bottom and top.
  const Vec2 low{view.x - inner.x, view.y - inner.y};
  const Vec2 high{view.x + view.width - inner.x - inner.width, view.y + view.height - inner.y - inner.height};
  // Content that is smaller than the view stays at the left and at the top.
  const float top = high.y;
  return {{std::min(low.x, high.x), top}, {low.x, std::max(low.y, top)}};
}

Vec2 ScrollView::GetNormalizedPosition() const {
  const Range reach = Reach();
  const Vec2 place = content->LocalPosition();
  const auto share = [](float at, float min, float max) { return max > min ? (max - at) / (max - min) : 1; };
  return {share(place.x, reach.min.x, reach.max.x), share(place.y, reach.min.y, reach.max.y)};
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
  const Range reach = Reach();
  Stop();
  MoveTo({reach.max.x - position.x * (reach.max.x - reach.min.x),
          reach.max.y - position.y * (reach.max.y - reach.min.y)});
}

void ScrollView::MoveTo(Vec2 place) {
  const Vec3& old = content->LocalPosition();
  const Vec2 next{horizontal ? place.x : old.x, vertical ? place.y : old.y};
  if (next == Vec2(old)) return;
  content->SetLocalPosition({next, old.z});
  onValueChanged.Invoke(GetNormalizedPosition());
}

// While it moves faster than the eye follows, nobody has aimed at what comes to lie under the finger.
bool ScrollView::OnCatch() {
  constexpr float FAST = 150;
  const bool wasFast = speed_.Length() > FAST;
  Stop();
  return wasFast;
}

void ScrollView::OnDragBegin(const Touch&) {
  isHeld_ = true;
  movedAt_ = gameTime.realNow - gameTime.realDelta;
  Stop();
}

void ScrollView::OnDragMove(const Touch& touch) {
  const float unit = std::max(1e-6f, GetObject().ToWorld().d);
  Vec2 step = touch.step * (1 / unit);
  const Range reach = Reach();
  const Vec2 place = content->LocalPosition();
  constexpr float RESISTANCE = 0.4f;  // beyond the end it follows reluctantly
  if (place.x < reach.min.x || place.x > reach.max.x) step.x *= RESISTANCE;
  if (place.y < reach.min.y || place.y > reach.max.y) step.y *= RESISTANCE;
  MoveTo(place + step);
  const Vec2 moved = Vec2(content->LocalPosition()) - place;
  const auto seconds = static_cast<float>(gameTime.realNow - std::exchange(movedAt_, gameTime.realNow));
  speed_ = speed_ * 0.5f + moved * (0.5f / std::max(0.001f, seconds));
}

// Downwards leads on: to what lies below, or to the right.
void ScrollView::OnWheel(float steps) {
  constexpr float PIXELS = 90;
  const Range reach = Reach();
  const Vec2 place =
      Vec2(content->LocalPosition()) - Vec2{vertical ? 0 : -steps, vertical ? steps : 0} * PIXELS;
  MoveTo({std::clamp(place.x, reach.min.x, reach.max.x), std::clamp(place.y, reach.min.y, reach.max.y)});
}

void ScrollView::OnFrame() {
  constexpr double STILL = 0.1;
  if (isHeld_ && gameTime.realNow - movedAt_ > STILL) Stop();
  if (isHeld_ || !content) return;
  const Range reach = Reach();
  const Vec2 place = content->LocalPosition();
  const Vec2 inside{std::clamp(place.x, reach.min.x, reach.max.x),
                    std::clamp(place.y, reach.min.y, reach.max.y)};
  const bool isOutside = (horizontal && place.x != inside.x) || (vertical && place.y != inside.y);
  if (!isOutside && speed_.Length() < 5) return Stop();
  const float delta = static_cast<float>(gameTime.realDelta);
  speed_ = speed_ * std::pow(isOutside ? 0.0001f : 0.1f, delta);
  Vec2 next = place + speed_ * delta;
  if (isOutside) next = next + (inside - next) * std::min(1.0f, 12 * delta);
  if (isOutside && (next - inside).Length() < 0.5f) next = inside;
  MoveTo(next);
}

}  // namespace engine
