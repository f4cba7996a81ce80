#include "scene/everyday_sound.h"

#include "scene/home_screen.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void PlayEverydaySound(int sceneId, AudioEffectEnum sound) {
  if (AudioMgr::instance && HomeScreen::Current().ShowsStoreScene(sceneId))
    AudioMgr::instance->PlayEverydayEffect(sound);
}

}  // namespace Tamber
