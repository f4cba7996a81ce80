#pragma once

#include <memory>
#include <string_view>

namespace engine {

// A sound that can be played. It is ready to play once loaded: short ones wait decoded in memory, music is
// read from its file while it plays.
class AudioClip {
 public:
  // The Ogg Vorbis file at a resource path; null when it is missing or broken.
  static std::shared_ptr<const AudioClip> Load(std::string_view path);

  double Length() const { return length_; }  // in seconds

 private:
  friend class Voice;
  static constexpr double LONGEST_DECODED = 15;

  double length_ = 0;
  bool isMusic_ = false;
  std::shared_ptr<void> sound_;  // as the device wants it; none when the clip was loaded without a device
};

}  // namespace engine
