#include "kit/tutorial_finger.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/drawing/camera.h"
#include "engine/time/game_time.h"

namespace Tamber {

constexpr float TAP_SECONDS = 0.9f;

void TutorialFinger::Tap(Spot at) {
  end.reset();
  Begin(std::move(at), TAP_SECONDS);
}

void TutorialFinger::Press(Spot at) {
  constexpr double SECONDS = 2.6;
  end.reset();
  Begin(std::move(at), SECONDS);
}

void TutorialFinger::Drag(Spot from, Spot to, float seconds) {
  end = std::move(to);
  Begin(std::move(from), std::max(seconds, 0.01f));
}

void TutorialFinger::SetSeen(bool isSeen) {
  hand->SetActive(isSeen);
  ring->GetObject().SetActive(isSeen);
}

void TutorialFinger::Begin(Spot at, double seconds) {
  start = std::move(at);
  roundSeconds = seconds;
  time = 0;
  GetObject().SetActive(true);
  OnFrame();
}

void TutorialFinger::OnFrame() {
  time += gameTime.delta;
  const auto now = static_cast<float>(std::fmod(time, roundSeconds));
  Point();
  if (end) {
    GetObject().SetPosition(start() + ((*end)() - start()) * (now / static_cast<float>(roundSeconds)));
    Reach(1);
    ring->SetAlpha(0);
    return;
  }
  GetObject().SetPosition(start());
  // Down in the first half of a tap, up in the second; a long press stays down between the two.
  constexpr float HALF = TAP_SECONDS / 2;
  const float up = static_cast<float>(roundSeconds) - HALF;
  const float turn = now < HALF ? now / HALF : now < up ? 1 : 1 + (now - up) / HALF;
  Reach(0.5f - 0.5f * std::cos(turn * std::numbers::pi_v<float>));
  const float spread = now < HALF ? 1 : std::min(1.0f, std::fmod(now - HALF, TAP_SECONDS) / HALF);
  ring->GetObject().SetLocalScale({0.4f + spread, 0.4f + spread, 1});
  ring->SetAlpha(1 - spread);
}

// The hand lies to the right of the tip and below it, unless the rim of the screen is near.
void TutorialFinger::Point() {
  const Camera* camera = Camera::Of(GetObject());
  if (!camera) return;
  constexpr float HAND = 1.4f;  // units
  const Box view = camera->GetView();
  const Vec2 tip = GetObject().Position();
  hand->SetLocalScale(
      {tip.x + HAND > view.x + view.width ? -1.0f : 1.0f, tip.y - HAND < view.y ? -1.0f : 1.0f, 1});
}

// From a little way off (0) down to the place (1).
void TutorialFinger::Reach(float depth) {
  constexpr float WAY = 26;
  const Vec3 side = hand->LocalScale();
  const float away = (1 - depth) * WAY;
  hand->SetLocalPosition({away * side.x, -away * side.y});
}

}  // namespace Tamber
