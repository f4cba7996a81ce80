/*
 * Finds the music for a track's index and the name of a sound for the logs.
 */
#include "shell/audio/audio_effect_enum.h"

#include "engine/platform/log.h"

namespace Tamber {

AudioEffectEnum AudioEffectEnumUtil::GetEnumByBgmIndex(int index) {
  if (index == 2) return AudioEffectEnum::BGM_SCENE_2;
  // Index 5, say, is logged and still gets the first track.
  if (index != 1) LogError("unknown bgmIndex:{0}", index);
  return AudioEffectEnum::BGM_SCENE_1;
}

std::string AudioEffectEnumUtil::GetName(AudioEffectEnum audioEffectEnum) {
  const auto number = static_cast<int>(audioEffectEnum);
  const std::string* name = TypeOf<AudioEffectEnum>().MemberName(number);
  return name ? *name : std::to_string(number);
}

}  // namespace Tamber
