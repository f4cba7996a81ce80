#include "home/home_ctrl.h"

#include "app/main_manager.h"
#include "engine/platform/log.h"
#include "home/home_camera_mgr.h"
#include "home/home_change_scene_arrow_holder.h"
#include "home/racing_scene_mgr.h"
#include "services/store_scene_svr.h"

namespace Tamber::inline Scene::inline Home {

void HomeCtrl::OnCreate() {
  LogInfo("Home");
  instance = this;
  homeUICanvas = Get<Canvas>();
  MainManager::Init("Home");
}

void HomeCtrl::HomeUICanvasClickEnable(bool state) { homeUICanvas->touchable = state; }

void HomeCtrl::Init() {
  // The camera's first place decides which showroom is stayed in, so everything that asks for it comes later.
  HomeCameraMgr::instance->Init(std::max(1, StoreSceneSvr::INSTANCE->GetInitSceneId()));
  RacingSceneMgr::instance->Init();
  HomeChangeSceneArrowHolder::instance->Init();
}

}  // namespace Tamber::inline Scene::inline Home
