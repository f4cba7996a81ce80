#include "engine/sound/audio_player.h"

#include <cmath>

#include "engine/time/game_time.h"

namespace engine {

const ComponentRegistration<AudioPlayer> AudioPlayer::registration;

void AudioPlayer::SetClip(std::shared_ptr<const AudioClip> clip) {
  if (clip == clip_) return;
  Stop();
  clip_ = std::move(clip);
}

void AudioPlayer::SetVolume(float value) {
  volume = value;
  voice_.SetVolume(value);
}

void AudioPlayer::Play(double from) {
  Stop();
  if (!clip_ || !IsActive()) return;
  startTime_ = gameTime.realNow - from;
  Begin(from);
}

// Music waits until the one before it has faded.
void AudioPlayer::Begin(double from) {
  device_ = CountSoundOpenings();
  waiting_.reset();
  if (clip_->IsMusic() && IsMusicFading()) {
    waiting_ = from;
  } else {
    voice_ = Voice(*clip_, volume, loop, from);
  }
}

void AudioPlayer::OnFrame() {
  if (!IsPlaying()) return;
  const bool isNewDevice = device_ != CountSoundOpenings();  // opened meanwhile
  if (waiting_ || isNewDevice) Begin(waiting_.value_or(Position()));
}

void AudioPlayer::Stop() {
  voice_.Stop();
  waiting_.reset();
  startTime_ = -1;
}

// The clock decides and not the device, so that a run without sound takes the same course.
bool AudioPlayer::IsPlaying() const {
  return startTime_ >= 0 && (loop || gameTime.realNow - startTime_ < clip_->Length());
}

double AudioPlayer::Position() const {
  return IsPlaying() ? std::fmod(gameTime.realNow - startTime_, clip_->Length()) : 0;
}

void AudioPlayer::PlayOnce(const AudioClip& clip, float ownVolume) {
  if (IsActive()) Voice(clip, ownVolume, false);
}

}  // namespace engine
