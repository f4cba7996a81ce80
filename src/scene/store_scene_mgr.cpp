#include "scene/store_scene_mgr.h"

#include <cstdlib>

#include "app/events/showroom_events.h"
#include "data/constants/store_scene_module_config.h"
#include "engine/objects/template.h"
#include "services/store_scene_svr.h"

namespace Tamber::inline Scene {

StoreScene* StoreSceneMgr::GetStoreScene(int sceneId) const {
  const auto found = storeScenes.find(sceneId);
  return found == storeScenes.end() ? nullptr : found->second.Get();
}

StoreSceneFacade* StoreSceneMgr::GetFacade(int sceneId) const {
  const StoreScene* scene = GetStoreScene(sceneId);
  return scene ? scene->Get<StoreSceneFacade>() : nullptr;
}

void StoreSceneMgr::ChangeStoreScene(int sceneId) {
  if (sceneId == curSceneStayId || !StoreSceneSvr::INSTANCE->ChangeStayStoreScene(sceneId)) return;
  const bool isFirst = curSceneStayId == 0;
  curSceneStayId = sceneId;
  ShowNeighbours();
  if (isFirst) PrepareOthers();
  StoreSceneEventHolder::ON_STORE_SCENE_STAY_CHANGE.Invoke(sceneId);
}

// A hasty player is through the whole column within a second.
void StoreSceneMgr::PrepareOthers() const {
  for (int distance = 2; distance < StoreSceneModuleConfig::SCENE_MAX_COUNT; ++distance) {
    for (int id : {curSceneStayId + distance, curSceneStayId - distance}) {
      if (id >= 1 && id <= StoreSceneModuleConfig::SCENE_MAX_COUNT) StoreScene::Prepare(id);
    }
  }
}

void StoreSceneMgr::ShowNeighbours() {
  for (int id = 1; id <= StoreSceneModuleConfig::SCENE_MAX_COUNT; ++id) {
    const int distance = std::abs(id - curSceneStayId);
    StoreScene* shown = GetStoreScene(id);
    if (distance <= 1 && !shown) {
      auto* scene = Instantiate<StoreScene>("Prefab/StoreScene/StoreScene", &GetObject());
      if (!scene) continue;
      scene->GetObject().SetLocalPosition({0, StoreScene::SceneIdToPosY(id)});
      scene->Init(id);
      storeScenes[id] = scene;
    } else if (distance > 2 && shown) {
      shown->GetObject().Destroy();
      storeScenes.erase(id);
      StoreSceneEventHolder::ON_STORE_SCENE_REMOVE.Invoke(id);
    }
  }
}

}  // namespace Tamber::inline Scene
