#include "kit/tap_sound.h"

#include "engine/objects/object.h"
#include "engine/ui/button.h"
#include "framework/click_mask.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void TapSound::OnCreate() {
  const auto play = [this] {
    if (AudioMgr::instance) AudioMgr::instance->PlayEffect(sound, AudioMgr::DEFAULT_VOLUME);
  };
  if (auto* button = Get<Button>()) button->onClick.AddListener(this, play);
  if (auto* mask = Get<ClickMask>()) mask->onClick.AddListener(this, play);
}

}  // namespace Tamber
