#pragma once

#include <future>
#include <map>
#include <memory>
#include <string>

#include "engine/sound/audio_clip.h"
#include "engine/types/instance.h"
#include "shell/audio/audio_effect_enum.h"

namespace Tamber {

// Loads all sounds at start-up and keeps them, so that none has to be waited for: music at once, as it is
// read while it plays, and everything else in the background.
class AudioClipResMgr {
 public:
  using Clip = std::shared_ptr<const AudioClip>;
  static constexpr Instance<AudioClipResMgr> INSTANCE{};

  AudioClipResMgr();
  void Init();

  void FinishLoading();  // before the sound device closes

  Clip GetClip(AudioEffectEnum audioEffectEnum);  // null when it was not loaded
  const std::string* GetClipPath(AudioEffectEnum audioEffectEnum) const;
  Clip LoadClip(AudioEffectEnum audioEffectEnum) const;
  Clip LoadClipAtPath(const std::string& path) const { return AudioClip::Load("audio/" + path); }

 private:
  using Clips = std::map<AudioEffectEnum, Clip>;

  void Keep(AudioEffectEnum audioEffectEnum, Clip clip);

  std::map<AudioEffectEnum, std::string> enum2PathDict;
  Clips enum2ClipDict;
  std::future<Clips> loading;
};

}  // namespace Tamber
