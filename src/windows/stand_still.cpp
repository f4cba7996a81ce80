#include "windows/stand_still.h"

#include "scene/store_scene_mgr.h"

namespace Tamber {

void StandStill::OnCreate() {
  if (StoreSceneMgr::instance) StoreSceneMgr::instance->AllScenePause();
}

void StandStill::OnDestroy() {
  if (StoreSceneMgr::instance) StoreSceneMgr::instance->AllSceneRestore();
}

}  // namespace Tamber
