/*
 * Works out position, rotation and scale afresh from the time alone, so calls of Act may skip or
 * repeat moments without any drift. OnCreate has to come first: it keeps the position and scale
 * that the movements are laid over.
 */
#include "framework/plugins/ad_actor.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/objects/object.h"
#include "engine/time/ease.h"

namespace Quillon {

namespace {

constexpr float TURN = 2 * std::numbers::pi_v<float>;

}  // namespace

void AdActor::OnCreate() {
  home = GetObject().LocalPosition();
  scale = GetObject().LocalScale();
}

void AdActor::Act(float time) {
  const float round = path.empty() ? time : std::fmod(time, path.back().time);
  // Half a turn of the sine per hop, folded upwards: with hops at 1.5 he leaves the ground three
  // times in two seconds.
  const float bounce = std::abs(std::sin(time * hops * TURN / 2));
  const float breathing = (1 - std::cos(time * breaths * TURN)) / 2;
  const bool isSeen = seen == Vec2() || (round >= seen.x && round < seen.y);
  const Vec2 place = FindPlace(round);
  GetObject().SetLocalPosition(home + Vec3(place.x, place.y + hop * bounce));
  GetObject().SetLocalRotation({0, 0, spin * time + sway * std::sin(time * sways * TURN)});
  // Hidden by a scale of zero, so the object itself stays active.
  GetObject().SetLocalScale(
      isSeen ? Vec3(scale.x * (1 + breath.x * breathing), scale.y * (1 + breath.y * breathing), 1)
             : Vec3(0, 0, 1));
}

// He sets off and stops softly.
Vec2 AdActor::FindPlace(float time) const {
  if (path.empty()) return {};
  // The first keyframe later than time; this needs path sorted by time. It also keeps the division
  // below from zero, as next is later than time and last is not.
  const auto next = std::ranges::upper_bound(path, time, {}, &Keyframe::time);
  if (next == path.begin()) return {next->x, next->y};
  const Keyframe& last = *std::prev(next);
  if (next == path.end()) return {last.x, last.y};
  const float progress = Apply(Ease::IN_OUT_SINE, (time - last.time) / (next->time - last.time));
  return Vec2{last.x, last.y} + Vec2{next->x - last.x, next->y - last.y} * progress;
}

}  // namespace Quillon
