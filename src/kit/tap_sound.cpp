#include "kit/tap_sound.h"

#include "engine/objects/object.h"
#include "engine/ui/button.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void TapSound::OnCreate() {
  Get<Button>()->onClick.AddListener(this, [this] {
    if (AudioMgr::instance) AudioMgr::instance->PlayEffect(sound, AudioMgr::DEFAULT_VOLUME);
  });
}

}  // namespace Tamber
