#pragma once

#include "shell/audio/audio_effect_enum.h"

namespace Tamber {

// A sound of the business that goes on in a showroom. Only those who look at that showroom hear it.
void PlayEverydaySound(int sceneId, AudioEffectEnum sound);

}  // namespace Tamber
