#include "home/top/check_show_by_scene.h"

#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "engine/objects/object.h"
#include "home/home_camera_mgr.h"

namespace Tamber {

void CheckShowByScene::OnStart() {
  const auto check = [this](auto) { CheckShow(); };
  StoreSceneEventHolder::ON_STORE_SCENE_STAY_CHANGE.AddListener(this, check);
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, check);
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, check);
  CheckShow();
}

void CheckShowByScene::CheckShow() { GetObject().SetActive(HomeCameraMgr::instance->ShowsOpenShowroom()); }

}  // namespace Tamber
