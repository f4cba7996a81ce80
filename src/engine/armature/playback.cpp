#include "engine/armature/playback.h"

#include <cmath>

namespace engine {

void Playback::Play(const Skeleton& skeleton, const Animation& animation, int times, float fade) {
  if (!animation_) fade = 0;
  if (fade > 0) {
    BoneState now[Skeleton::MOST_BONES];
    Pose(skeleton, now);
    fadeFrom_.assign(now, now + skeleton.bones.size());
  }
  animation_ = &animation;
  time_ = fadeTime_ = 0;
  fadeLength_ = fade;
  roundsLeft_ = times < 0 ? animation.times : times;
  playing_ = true;
  completed_ = false;
}

bool Playback::Advance(float seconds) {
  if (!playing_) return false;
  fadeTime_ += seconds;
  time_ += seconds;
  if (time_ < animation_->duration) return false;
  const float rounds = std::floor(time_ / animation_->duration);
  if (roundsLeft_ == 0 || rounds < static_cast<float>(roundsLeft_)) {
    time_ -= rounds * animation_->duration;
    if (roundsLeft_ > 0) roundsLeft_ -= static_cast<int>(rounds);
    return false;
  }
  time_ = animation_->duration;
  playing_ = false;
  completed_ = true;
  return true;
}

void Playback::Pose(const Skeleton& skeleton, std::span<BoneState> pose) const {
  if (!animation_) {
    for (std::size_t i = 0; i < skeleton.bones.size(); ++i) pose[i] = {};
    return;
  }
  skeleton.Pose(*animation_, time_, pose);
  if (fadeTime_ >= fadeLength_) return;
  const float part = fadeTime_ / fadeLength_;
  for (std::size_t i = 0; i < skeleton.bones.size(); ++i) pose[i] = Mix(fadeFrom_[i], pose[i], part);
}

}  // namespace engine
