#pragma once

#include <cstdint>

namespace engine {

class AudioClip;

// The machine's sound device. Until it is opened, and when none can be opened, everything goes on as usual
// but in silence. Clips must be loaded after it.
void OpenSound();
void CloseSound();
bool IsSoundOpen();
void PauseSound(bool paused);  // all that sounds now

// Names a sound that was started, to change it while it lasts. Any number can sound at once, but only one of
// them can be music: the next one ends it.
class Voice {
 public:
  Voice() = default;
  Voice(const AudioClip& clip, float volume, bool loop,
        double from = 0);        // seconds; only music can start late
  void SetVolume(float volume);  // 0 to 1
  void Stop();

 private:
  bool IsMine() const;
  int channel_ = -1;
  std::uint64_t number_ = 0;
};

}  // namespace engine
