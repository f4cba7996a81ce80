#pragma once

#include "engine/armature/skeleton.h"

namespace engine {

// How far a figure is in its animation.
class Playback {
 public:
  // `times` is how often it plays: 0 endlessly, -1 as often as the animation says. The pose of this moment
  // turns into the new animation within `fade` seconds.
  void Play(const Skeleton& skeleton, const Animation& animation, int times, float fade);
  // True when the last round has just ended; the figure then stays as it ended.
  bool Advance(float seconds);
  void Stop() { playing_ = false; }
  void Continue() { playing_ = animation_ && !completed_; }  // with the rounds that were left

  const Animation* GetAnimation() const { return animation_; }  // the latest, null before the first
  bool IsPlaying() const { return playing_; }
  bool IsMoving(int bone) const {
    return playing_ && (fadeTime_ < fadeLength_ || (animation_->moving >> bone & 1) != 0);
  }
  float GetTime() const { return time_; }
  void Pose(const Skeleton& skeleton, std::span<BoneState> pose) const;

 private:
  const Animation* animation_ = nullptr;
  float time_ = 0;
  int roundsLeft_ = 0;  // 0 is endless
  bool playing_ = false;
  bool completed_ = false;
  float fadeTime_ = 0, fadeLength_ = 0;
  std::vector<BoneState> fadeFrom_;
};

}  // namespace engine
