#include "home/car_button/rocket_launch_button.h"

#include "app/events/showroom_events.h"
#include "data/constants/rocket_scene_module_config.h"
#include "framework/localization_mgr.h"
#include "framework/skeleton_anim_util.h"
#include "services/car_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using Config = RocketSceneModuleConfig;

void RocketLaunchButton::OnCreate() {
  button->onClick.AddListener(this, &RocketLaunchButton::OnClick);
  CarEventHolder::ROCKET_UPGRADE_EVENT.AddListener(this, &RocketLaunchButton::ShowBtnOpenAnim);
}

void RocketLaunchButton::UpdateData(const RocketCarConfig* rocket) {
  config = rocket;
  CheckShow();
  RefreshBtnShow();
}

void RocketLaunchButton::CheckShow() {
  const auto data = CarSvr::INSTANCE->GetRocketData(config->id);
  const auto* last = config->GetLastLaunchStageConfig();
  GetObject().SetActive(data && last && data->alreadyLaunchNum < last->stage);
}

bool RocketLaunchButton::IsReady() const {
  const auto data = config ? CarSvr::INSTANCE->GetRocketData(config->id) : nullptr;
  return data && config->ReachCurrentLaunchStageMaxLevel(CarSvr::INSTANCE->GetRocketLaunchStage(config->id),
                                                         data->level);
}

void RocketLaunchButton::RefreshBtnShow() {
  SkeletonAnimUtil::PlayAnim(
      buttonDb, IsReady() ? Config::LAUNCH_BTN_OPEN_STOP_ANIM_NAME : Config::LAUNCH_BTN_OFF_STOP_ANIM_NAME,
      1);
}

void RocketLaunchButton::ShowBtnOpenAnim() {
  if (IsReady()) SkeletonAnimUtil::PlayAnim(buttonDb, Config::LAUNCH_BTN_OPEN_ANIM_NAME, 1);
}

void RocketLaunchButton::ShowBtnPressAnim() {
  SkeletonAnimUtil::PlayAnim(buttonDb, Config::LAUNCH_BTN_PRESS_ANIM_NAME, 1, [this] {
    SkeletonAnimUtil::PlayAnim(buttonDb, Config::LAUNCH_BTN_OFF_ANIM_NAME, 1);
  });
}

void RocketLaunchButton::OnClick() {
  if (!config) return;
  if (IsReady()) {
    ShowBtnPressAnim();
    CarSvr::INSTANCE->LaunchRocket(config->id);
    return CheckShow();
  }
  const std::string stageName =
      config->GetLaunchStageName(CarSvr::INSTANCE->GetRocketLaunchStage(config->id));
  WindowMgr::instance->ShowNormalToast(
      LocalizationMgr::INSTANCE->Format("rocket_launch_tip",
                                        LocalizationMgr::INSTANCE->GetLocalizationText(stageName)),
      false, 2);
}

}  // namespace Tamber
