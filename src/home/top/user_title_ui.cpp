#include "home/top/user_title_ui.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "data/constants/racing_module_config.h"
#include "data/tables/scene_config.h"
#include "home/home_camera_mgr.h"
#include "services/hot_sell_svr.h"
#include "services/store_scene_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

bool IsGarage() { return HomeCameraMgr::instance->GetCurSceneType() == SceneTypeEnum::RACING_SCENE; }

}  // namespace

void UserTitleUI::OnStart() {
  Refresh();
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, &UserTitleUI::Refresh);
  StoreSceneEventHolder::ON_STORE_SCENE_STAY_CHANGE.AddListener(this, &UserTitleUI::Refresh);
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, &UserTitleUI::Refresh);
}

void UserTitleUI::Refresh() {
  if (IsGarage()) return titleText->SetKeyWithParam(RacingModuleConfig::SHOW_NAME_KEY);
  const auto* scene =
      SceneConfigAccessor::INSTANCE->GetSceneConfig(StoreSceneSvr::INSTANCE->GetCurSceneStayId());
  if (scene) titleText->SetKeyWithParam(scene->name);
}

void UserTitleUI::MapBtnClick() {
  if (HotSellSvr::INSTANCE->hotSelling || IsGarage() || cantShow) return;
  AnalysisMgr::SendUserBehaviorEvent("ClickMap");
  Open("NewSceneMap");
}

}  // namespace Tamber
