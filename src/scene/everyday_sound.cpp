#include "scene/everyday_sound.h"

#include "app/game_views.h"
#include "services/store_scene_svr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void PlayEverydaySound(int sceneId, AudioEffectEnum sound) {
  if (!AudioMgr::instance || !gameViews.showsStoreScenes()) return;
  if (StoreSceneSvr::INSTANCE->GetCurSceneStayId() != sceneId) return;
  AudioMgr::instance->PlayEverydayEffect(sound);
}

}  // namespace Tamber
