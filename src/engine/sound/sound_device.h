#pragma once

#include <cstdint>

namespace engine {

class AudioClip;

// The machine's sound device. Until it is opened, and when none can be opened, everything goes on as usual
// but in silence. Opening it again helps when there was none, or the one that was has gone; what should be heard
// by then is heard. One that hangs can't be closed, and only falls silent until it is opened again.
void OpenSound();
void CloseSound();
bool IsSoundOpen();
bool HasSoundAnswered();       // late, when the last opening had given it up already
int CountSoundOpenings();      // until now
void PauseSound(bool paused);  // all that sounds now
bool IsMusicFading();          // the next music had better wait for its end

// Names a sound that was started, to change it while it lasts. Any number can sound at once, but only one of
// them can be music: the next one ends it.
class Voice {
 public:
  Voice() = default;
  Voice(const AudioClip& clip, float volume, bool loop,
        double from = 0);        // seconds; only music can start late
  void SetVolume(float volume);  // 0 to 1
  void Stop();                   // fades within a moment, and takes no new volume

 private:
  bool IsMine() const;
  int channel_ = -1;
  std::uint64_t number_ = 0;
};

}  // namespace engine
