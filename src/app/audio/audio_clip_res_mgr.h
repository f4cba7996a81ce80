#pragma once

#include <map>
#include <memory>
#include <string>

#include "app/audio/audio_effect_enum.h"
#include "engine/sound/audio_clip.h"
#include "engine/types/instance.h"

namespace Tamber::inline Manager {

// Loads all sounds at start-up and keeps them, so that none has to be waited for.
class AudioClipResMgr {
 public:
  using Clip = std::shared_ptr<const AudioClip>;
  static constexpr Instance<AudioClipResMgr> INSTANCE{};

  AudioClipResMgr();
  void Init();

  Clip GetClip(AudioEffectEnum audioEffectEnum) const;  // null when it was not loaded
  const std::string* GetClipPath(AudioEffectEnum audioEffectEnum) const;
  Clip LoadClip(AudioEffectEnum audioEffectEnum) const;
  Clip LoadClipAtPath(const std::string& path) const { return AudioClip::Load("audio/" + path); }

 private:
  std::map<AudioEffectEnum, std::string> enum2PathDict;
  std::map<AudioEffectEnum, Clip> enum2ClipDict;
};

}  // namespace Tamber::inline Manager
