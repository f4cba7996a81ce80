#include "engine/sound/sound_device.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <vector>

#include "engine/platform/log.h"
#include "engine/sound/audio_clip.h"

namespace engine {

namespace {

constexpr int MUSIC = 0;  // the place in `sounding` that is not a channel of the mixer
bool isOpen = false;
int openings = 0;
std::atomic<bool> isLost = false;  // the server or the device has gone while it was open
std::uint64_t lastNumber = 0;
std::vector<std::uint64_t> sounding;  // which voice had the music and each channel last

int MixerVolume(float volume) {
  return static_cast<int>(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}

// Adds channels when all are busy.
int FreeChannel() {
  const int found = Mix_GroupAvailable(-1);
  if (found >= 0) return found;
  const int count = Mix_AllocateChannels(-1);
  Mix_AllocateChannels(count + 16);
  return count;
}

// Called on any thread.
int WatchForLoss(void*, SDL_Event* event) {
  if (event->type == SDL_AUDIODEVICEREMOVED && event->adevice.which != 0 && !event->adevice.iscapture)
    isLost = true;
  return 0;
}

}  // namespace

void OpenSound() {
  if (isOpen && isLost) CloseSound();
  if (isOpen) return;
  // The device is opened in the form that our files have, whatever it would like better: converted clips
  // would click where they loop.
  isOpen = Mix_OpenAudioDevice(44100, AUDIO_S16SYS, 2, 1024, nullptr, 0) == 0;
  if (!isOpen) return LogWarning("no sound: {0}", Mix_GetError());
  ++openings;
  isLost = false;
  SDL_AddEventWatch(WatchForLoss, nullptr);
}

void CloseSound() {
  if (!std::exchange(isOpen, false)) return;
  SDL_DelEventWatch(WatchForLoss, nullptr);
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);  // the next device may be reached in another way
}

bool IsSoundOpen() { return isOpen; }
int CountSoundOpenings() { return openings; }

void PauseSound(bool paused) {
  if (!isOpen) return;
  paused ? Mix_Pause(-1) : Mix_Resume(-1);
  paused ? Mix_PauseMusic() : Mix_ResumeMusic();
}

Voice::Voice(const AudioClip& clip, float volume, bool loop, double from) {
  void* take = isOpen ? clip.NextTake(loop) : nullptr;
  if (!take) return;
  const int loops = loop ? -1 : 0;
  if (clip.isMusic_) {
    channel_ = MUSIC;
    Mix_VolumeMusic(MixerVolume(volume));
    constexpr int SOFT_ENTRY = 600;  // milliseconds, into the middle of a piece
    Mix_FadeInMusicPos(static_cast<Mix_Music*>(take), loops, from > 0 ? SOFT_ENTRY : 0, from);
  } else {
    const int channel = FreeChannel();
    channel_ = channel + 1;
    Mix_Volume(channel, MixerVolume(volume));
    Mix_PlayChannel(channel, static_cast<Mix_Chunk*>(take), loops);
  }
  number_ = ++lastNumber;
  const auto place = static_cast<std::size_t>(channel_);
  if (sounding.size() <= place) sounding.resize(place + 1);
  sounding[place] = number_;
}

bool Voice::IsMine() const {
  return isOpen && channel_ >= 0 && sounding[static_cast<std::size_t>(channel_)] == number_;
}

void Voice::SetVolume(float volume) {
  if (!IsMine()) return;
  channel_ == MUSIC ? Mix_VolumeMusic(MixerVolume(volume)) : Mix_Volume(channel_ - 1, MixerVolume(volume));
}

void Voice::Stop() {
  constexpr int FADE = 100;  // milliseconds: what ends at once clicks
  if (!IsMine()) return;
  channel_ == MUSIC ? Mix_HaltMusic() : Mix_FadeOutChannel(channel_ - 1, FADE);
}

}  // namespace engine
