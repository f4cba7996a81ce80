#pragma once

#include <map>
#include <memory>

#include "engine/sound/audio_player.h"
#include "engine/types/instance.h"
#include "framework/object_pool.h"
#include "shell/audio/audio_effect_enum.h"

namespace Tamber {

// Plays looping sounds beside the music, each on a player of its own.
class ExtractBgmPlayerMgr {
 public:
  static constexpr Instance<ExtractBgmPlayerMgr> INSTANCE{};

  void Init(Object* parent);  // of the players
  void Play(AudioEffectEnum extractBgmEnum);
  void Stop(AudioEffectEnum extractBgmEnum);
  void SetVolume(float volume);  // of all that play now

  bool ExistExtractBgmPlayerForBgm(AudioEffectEnum extractBgmEnum) const;
  AudioPlayer* FindExtractBgmPlayer(AudioEffectEnum extractBgmEnum);  // takes one for it when there is none
  void ReleaseExtractBgmPlayer(AudioEffectEnum extractBgmEnum);

 private:
  std::map<AudioEffectEnum, Ref<AudioPlayer>> extractBgmPlayerMap;
  std::unique_ptr<ObjectPool> extractBgmPlayerPool;
};

}  // namespace Tamber
