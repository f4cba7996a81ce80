#pragma once

#include <memory>
#include <optional>

#include "engine/objects/component.h"
#include "engine/sound/audio_clip.h"
#include "engine/sound/sound_device.h"

namespace engine {

// Plays a clip, and any number of others over it. It falls silent with its object.
class AudioPlayer : public Component {
 public:
  float volume = 1;  // 0 to 1; while it plays use SetVolume
  bool loop = false;
  SHARED_COMPONENT(AudioPlayer, Component, volume, loop)

  // Taking another clip ends the one that plays.
  void SetClip(std::shared_ptr<const AudioClip> clip);
  const std::shared_ptr<const AudioClip>& GetClip() const { return clip_; }
  void SetVolume(float value);

  void Play(double from = 0);  // seconds into the clip, which only music can skip
  void Stop();
  bool IsPlaying() const;
  double Position() const;  // seconds into the clip that plays, else 0

  // Plays a clip once, beside all others. It can't be stopped.
  void PlayOnce(const AudioClip& clip, float ownVolume);

  void OnFrame() override;
  void OnDisable() override { Stop(); }
  void OnApplicationPause(bool paused) override { PauseSound(paused); }

 private:
  void Begin(double from);

  std::shared_ptr<const AudioClip> clip_;
  Voice voice_;
  double startTime_ = -1;          // below 0 when stopped
  int device_ = 0;                 // the one that the voice was started on, by the number of its opening
  std::optional<double> waiting_;  // to be heard from there
};

}  // namespace engine
