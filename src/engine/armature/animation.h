#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/time/ease.h"

namespace engine {

class Film;

enum class Change { RIGHT, UP, TURN, WIDE, TALL, SQUASH, SEEN, SHOWS };

// The value at a moment, and how it moves on to the next key.
struct Key {
  float time = 0;
  float value = 0;
  Ease ease = Ease::IN_OUT_SINE;
  bool hold = false;
};

// How one thing changes.
struct Track {
  int target = 0;  // a part for SHOWS, else a bone
  Change change = Change::UP;
  std::vector<Key> keys;
};

// An animation as it is written, in keyframes. What is shown is its film (Skeleton::FilmOf).
struct Animation {
  std::string name;
  float duration = 0;  // seconds of one round
  int rounds = 1;      // that differ, and that an endless animation goes through
  int times = 1;       // 0 is endless
  float fade = 0.15f;  // seconds for taking over from the animation before
  int look = 0;        // counted from 0
  std::vector<Track> tracks;
  mutable std::shared_ptr<const Film> film;

  float Length() const { return duration * static_cast<float>(rounds); }
};

}  // namespace engine
