#include "scene/store_scene_inner.h"

#include <cstdlib>

#include "app/events/showroom_events.h"
#include "data/constants/store_scene_module_config.h"
#include "scene/king/special_guest_mgr.h"
#include "scene/store_scene_mgr.h"
#include "services/store_scene_svr.h"

namespace Tamber {

using enum StoreSceneStateEnum;

StoreSceneFacade* StoreSceneInner::GetFacade() const {
  return storeScene ? storeScene->facade.Get() : nullptr;
}

void StoreSceneInner::Init() {
  if (std::exchange(hadInit, true)) return;
  StoreSceneEventHolder::ON_STORE_SCENE_STAY_CHANGE.AddListener(
      this, [this](int storeSceneId) { OnStoreSceneStayChange(storeSceneId, false); });
}

void StoreSceneInner::OnStoreSceneStayChange(int storeSceneId, bool force) {
  if (force || sceneState != NEWEST) RefreshState(storeSceneId);
}

void StoreSceneInner::SetAsOlderScene() { RefreshState(StoreSceneMgr::instance->GetCurSceneStayId()); }

void StoreSceneInner::RefreshState(int curStaySceneId) {
  const int distance = std::abs(curStaySceneId - SceneId());
  if (SceneId() == StoreSceneSvr::INSTANCE->GetHighestLevelSceneId()) {
    ChangeState(NEWEST);
  } else if (StoreSceneMgr::instance->IsLockedInMainScene()) {
    ChangeState(HIDE);
  } else {
    ChangeState(distance == 0 ? SHOW_IN_SCREEN : distance == 1 ? SHOW_OUT_SCREEN : PREPARE_HIDE);
  }
}

void StoreSceneInner::ChangeState(StoreSceneStateEnum state) {
  sceneState = state;
  if (state == NEWEST) {
    hasGuestsOfNewest = true;
  } else if (hasGuestsOfNewest && state != SHOW_IN_SCREEN) {
    Remove();
  }
  if (state == PREPARE_HIDE) {
    if (storeScene && !removeCor.IsRunning()) {
      removeCor = StoreSceneMgr::instance->CallLater(StoreSceneModuleConfig::SCENE_DESTROY_INTERVAL, [this] {
        removeCor = {};
        ChangeState(HIDE);
      });
    }
  } else {
    removeCor.Stop();
    if (state == HIDE) {
      Remove();
    } else if (state != UNSET) {
      Build();
    }
  }
  SceneRunState(CheckSceneCanActive());
}

void StoreSceneInner::Build() {
  if (storeScene) return;
  storeScene = StoreSceneMgr::instance->CreatNewScene();
  if (storeScene) storeScene->Init(data);
}

void StoreSceneInner::Remove() {
  if (!storeScene || IsKept()) return;
  storeScene->ForceRemove();
  storeScene = nullptr;
  hasGuestsOfNewest = false;
}

bool StoreSceneInner::IsKept() const { return SpecialGuestMgr::INSTANCE->CheckHadBigStomachKing(SceneId()); }

bool StoreSceneInner::CheckSceneCanActive() const {
  return !StoreSceneMgr::instance->IsPaused() &&
         (sceneState == NEWEST || sceneState == SHOW_IN_SCREEN || IsKept());
}

bool StoreSceneInner::EarnsByItself() const {
  return IsUnlock() && sceneState != NEWEST && sceneState != SHOW_IN_SCREEN;
}

void StoreSceneInner::SceneRunState(bool active) {
  if (StoreSceneFacade* facade = GetFacade()) facade->SetRunning(active);
}

void StoreSceneInner::StoreSceneRunStateRestore() {
  if (sceneState != NEWEST) SetAsOlderScene();
}

}  // namespace Tamber
