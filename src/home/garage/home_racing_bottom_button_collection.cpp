#include "home/garage/home_racing_bottom_button_collection.h"

#include "app/events/app_events.h"
#include "home/garage/home_racing_contest_button.h"
#include "home/garage/home_racing_support_button.h"
#include "home/garage/home_racing_trophy_button.h"
#include "home/home_camera_mgr.h"
#include "services/store_scene_svr.h"

namespace Tamber {

namespace {

bool IsRacingUnlocked() {
  return StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::RACING_CAR);
}

}  // namespace

void HomeRacingBottomButtonCollection::Init() {
  HomeRacingTrophyButton::instance->Init();
  HomeRacingContestButton::instance->Init();
  HomeRacingSupportButton::instance->Init();
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, &HomeRacingBottomButtonCollection::Refresh);
  Refresh();
}

void HomeRacingBottomButtonCollection::Refresh() {
  const bool isGarage = HomeCameraMgr::instance->GetCurSceneType() == SceneTypeEnum::RACING_SCENE;
  GetObject().SetActive(isGarage && IsRacingUnlocked());
}

bool HomeRacingBottomButtonCollection::GetIsAnyRedStateExist() const {
  return IsRacingUnlocked() && (HomeRacingContestButton::instance->GetRedDotState() ||
                                HomeRacingSupportButton::instance->GetRedDotState() ||
                                HomeRacingTrophyButton::instance->GetRedDotState());
}

}  // namespace Tamber
