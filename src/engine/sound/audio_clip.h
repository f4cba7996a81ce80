#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A sound that can be played. It is ready to play once loaded: short ones wait decoded in memory, music is
// read from its file while it plays.
//
// What is heard all the time can have several takes, in NAME.ogg, NAME.2.ogg, NAME.3.ogg and so on. Each time
// another one is heard; a loop repeats the first.
class AudioClip {
 public:
  // The Ogg Vorbis file at a resource path; null when it is missing or broken.
  static std::shared_ptr<const AudioClip> Load(std::string_view path);

  double Length() const { return length_; }  // of the first take, in seconds
  bool IsMusic() const { return isMusic_; }

 private:
  friend class Voice;
  static constexpr double LONGEST_DECODED = 15;

  bool LoadTakes() const;
  bool LoadTake(const std::string& file) const;
  void* NextTake(bool loop) const;  // null without a device

  double length_ = 0;
  bool isMusic_ = false;
  std::string path_;
  mutable std::vector<std::shared_ptr<void>> takes_;  // as the device wants them; none without one
  mutable int device_ = 0;                            // by the number of its opening
  mutable std::size_t lastTake_ = 0;
};

}  // namespace engine
