#pragma once

#include "engine/objects/component.h"
#include "shell/audio/audio_effect_enum.h"

namespace Tamber {

// Lets the button or click mask beside it be heard.
class TapSound : public Component {
 public:
  AudioEffectEnum sound = AudioEffectEnum::NORMAL_CLICK;
  COMPONENT(TapSound, Component, sound)

  void OnCreate() override;
};

}  // namespace Tamber
