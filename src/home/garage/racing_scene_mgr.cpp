#include "home/garage/racing_scene_mgr.h"

#include "app/events/showroom_events.h"
#include "engine/objects/template.h"
#include "home/garage/racing_scene.h"
#include "scene/store_scene_mgr.h"

namespace Tamber {

void RacingSceneMgr::Init() {
  StandBeside(StoreSceneMgr::instance->GetCurSceneStayId());
  Instantiate<RacingScene>("Prefab/RacingScene/RacingScene", &GetObject())->Init();
  StoreSceneEventHolder::ON_STORE_SCENE_STAY_CHANGE.AddListener(this, &RacingSceneMgr::StandBeside);
}

void RacingSceneMgr::StandBeside(int sceneId) {
  const Vec3 place = GetObject().Position();
  GetObject().SetPosition({place.x, StoreScene::SceneIdToPosY(sceneId), place.z});
}

}  // namespace Tamber
