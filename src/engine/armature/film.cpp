#include "engine/armature/film.h"

#include <algorithm>
#include <cmath>

#include "engine/armature/skeleton.h"

namespace engine {

namespace {

constexpr float FRAMES_PER_SECOND = 60;

float Sample(const std::vector<Key>& keys, float time) {
  auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
  if (next == keys.begin()) return next->value;
  const Key& from = *(next - 1);
  if (next == keys.end() || from.hold || next->value == from.value) return from.value;
  return from.value +
         (next->value - from.value) * Apply(from.ease, (time - from.time) / (next->time - from.time));
}

// A track of an endless animation goes on from its last key to its first one.
std::vector<Key> Closed(std::vector<Key> keys, float duration) {
  Key before = keys.back(), after = keys.front();
  before.time -= duration;
  after.time += duration;
  keys.insert(keys.begin(), before);
  keys.push_back(after);
  return keys;
}

}  // namespace

void BoneState::Apply(Change change, float value) {
  constexpr float RADIANS = 0.017453292f;
  switch (change) {
    case Change::RIGHT:
      right += value;
      break;
    case Change::UP:
      up += value;
      break;
    case Change::TURN:
      turn += value * RADIANS;
      break;
    case Change::WIDE:
      wide *= value;
      break;
    case Change::TALL:
      tall *= value;
      break;
    case Change::SQUASH:
      wide *= 1 + value;
      tall /= 1 + value;
      break;
    case Change::SEEN:
      seen *= value;
      break;
    case Change::SHOWS:
      break;
  }
}

BoneState Mix(const BoneState& from, const BoneState& to, float part) {
  auto mix = [part](float a, float b) { return a + (b - a) * part; };
  const bool turnsRound = from.wide * to.wide < 0;
  return {
      mix(from.right, to.right), mix(from.up, to.up),
      mix(from.turn, to.turn),   turnsRound ? (part < 0.5f ? from.wide : to.wide) : mix(from.wide, to.wide),
      mix(from.tall, to.tall),   mix(from.seen, to.seen)};
}

Film::Film(const Skeleton& skeleton, const Animation& animation)
    : boneCount_(skeleton.bones.size()),
      partCount_(skeleton.parts.size()),
      last_(std::max<std::size_t>(
          1, static_cast<std::size_t>(std::ceil(animation.Length() * FRAMES_PER_SECOND)))),
      framesPerSecond_(static_cast<float>(last_) / animation.Length()),
      roundLength_(animation.duration),
      bones_(boneCount_ * (last_ + 1)) {
  elements_.reserve(partCount_ * (last_ + 1));
  for (std::size_t frame = 0; frame <= last_; ++frame) {
    for (const Part& part : skeleton.parts) elements_.push_back(part.element);
  }
  for (const Track& track : animation.tracks) Shoot(track, animation);
  const auto rounds = static_cast<std::size_t>(animation.rounds);
  for (std::size_t round = 0; round < rounds; ++round) {
    moving_.push_back(FindMoving(skeleton, last_ * round / rounds, last_ * (round + 1) / rounds));
  }
}

void Film::Shoot(const Track& track, const Animation& animation) {
  // What is written for one round only comes again in each.
  const bool isForOneRound = track.keys.back().time <= animation.duration;
  const float length = isForOneRound ? animation.duration : animation.Length();
  const std::vector<Key> keys = animation.times == 0 ? Closed(track.keys, length) : track.keys;
  const auto target = static_cast<std::size_t>(track.target);
  for (std::size_t frame = 0; frame <= last_; ++frame) {
    const float time = static_cast<float>(frame) / framesPerSecond_;
    const float value = Sample(keys, length < animation.Length() ? std::fmod(time, length) : time);
    if (track.change == Change::SHOWS) {
      elements_[frame * partCount_ + target] = static_cast<std::int16_t>(value);
    } else {
      bones_[frame * boneCount_ + target].Apply(track.change, value);
    }
  }
}

std::uint64_t Film::FindMoving(const Skeleton& skeleton, std::size_t firstFrame,
                               std::size_t lastFrame) const {
  std::uint64_t moving = 0;
  for (std::size_t bone = 0; bone < boneCount_; ++bone) {
    bool moves = bone > 0 && (moving >> skeleton.bones[bone].parent & 1) != 0;
    const BoneState& first = bones_[firstFrame * boneCount_ + bone];
    for (std::size_t frame = firstFrame + 1; frame <= lastFrame && !moves; ++frame) {
      moves = bones_[frame * boneCount_ + bone] != first;
    }
    moving |= std::uint64_t{moves} << bone;
  }
  return moving;
}

void Film::Pose(float time, std::span<BoneState> pose) const {
  const float place = std::clamp(time * framesPerSecond_, 0.0f, static_cast<float>(last_));
  const std::size_t frame = std::min(static_cast<std::size_t>(place), last_ - 1);
  const BoneState* from = &bones_[frame * boneCount_];
  const BoneState* to = from + boneCount_;
  const float part = place - static_cast<float>(frame);
  for (std::size_t i = 0; i < boneCount_; ++i) pose[i] = Mix(from[i], to[i], part);
}

std::span<const std::int16_t> Film::ElementsAt(float time) const {
  const float place = std::clamp(time * framesPerSecond_, 0.0f, static_cast<float>(last_));
  return std::span(elements_).subspan(static_cast<std::size_t>(place) * partCount_, partCount_);
}

bool Film::IsMoving(int bone, float time) const {
  const std::size_t round = std::min(static_cast<std::size_t>(time / roundLength_), moving_.size() - 1);
  return (moving_[round] >> bone & 1) != 0;
}

}  // namespace engine
