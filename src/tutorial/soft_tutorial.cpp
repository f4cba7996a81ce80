#include "tutorial/soft_tutorial.h"

#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/constants/feature_module_config.h"
#include "engine/platform/log.h"
#include "home/car_button/dish_upgrade_button_collection.h"
#include "home/home_camera_mgr.h"
#include "services/store_scene_svr.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"
#include "tutorial/game_tutorial.h"

namespace Tamber {

using enum TutorialPositionEnum;

void SoftTutorial::Init() {
  const bool isExperienced =
      UserSvr::INSTANCE->GetLevel() > TutorialModuleConfig::MAX_SOFT_TUTORIAL_USER_LEVEL;
  if (isExperienced || std::exchange(hasInit, true)) return;
  using Switch = StoreSceneSwitchEventHolder;
  UserEventHolder::ON_COIN_CHANGE.AddListener(this, &SoftTutorial::CheckAll);
  for (auto* start : {&Switch::ON_VERTICAL_TOUCH_START, &Switch::ON_HORIZONTAL_TOUCH_START}) {
    start->AddListener(this, [this](Vec2) { SetDragged(true); });
  }
  for (auto* end : {&Switch::ON_VERTICAL_TOUCH_END, &Switch::ON_HORIZONTAL_TOUCH_END}) {
    end->AddListener(this, [this] { SetDragged(false); });
  }
  Switch::ON_STORE_SCENE_END_MOVE.AddListener(this, &SoftTutorial::CheckAll);
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, [this](SceneTypeEnum) {
    CancelFinger();
    CheckAll();
  });
  CarEventHolder::CAR_UPGRADE_EVENT.AddListener(this, [this](int, int) { Finish(UPGRADE_DISH); });
  CarEventHolder::CAR_UNLOCK_EVENT.AddListener(this, [this](int, int) { Finish(UNLOCK_DISH); });
  CheckAll();
}

void SoftTutorial::LendFinger(const std::function<Vec2()>& place, bool isHeld) {
  if (!place && !usingHandTutorial) return;
  usingHandTutorial = place != nullptr;
  nowType = NONE;  // what it pointed at is pointed at anew afterwards
  TutorialFinger& finger = *GameTutorial::instance->softTutorialFinger;
  if (!place) {
    finger.Hide();
  } else if (isHeld) {
    finger.Press(place);
  } else {
    finger.Tap(place);
  }
}

void SoftTutorial::SetDragged(bool state) {
  isDrag = state;
  if (isDrag) CancelFinger();
  CheckAll();
}

// Whoever has it.
void SoftTutorial::CancelFinger() {
  nowType = NONE;
  GameTutorial::instance->StopSoftTutorialFinger();
}

TutorialPositionEnum SoftTutorial::FindPosition() const {
  const bool seesFirstShowroom = HomeCameraMgr::instance->GetCurSceneType() == SceneTypeEnum::STORE_SCENE &&
                                 StoreSceneSvr::INSTANCE->GetCurSceneStayId() == 1;
  return isDrag || !seesFirstShowroom ? NONE : TutorialSvr::INSTANCE->GetSoftTutorialPosition();
}

void SoftTutorial::CheckAll() {
  if (usingHandTutorial) return;
  const TutorialPositionEnum position = FindPosition();
  if (position == nowType) return;
  nowType = position;
  GameTutorial::instance->StopSoftTutorialFinger();
  if (position == UPGRADE_DISH || position == UNLOCK_DISH) PointAtCar();
}

// Buttons may move, and another car may become the first that can be paid.
void SoftTutorial::PointAtCar() {
  const auto state =
      nowType == UPGRADE_DISH ? DishUpgradeButtonState::UPGRADE_DOING : DishUpgradeButtonState::LOCK;
  const auto find = [state] { return DishUpgradeButtonCollection::instance->FindAffordable(state); };
  if (!find()) {
    LogError("can't dish button of state:{0}", NameOf(state));
    nowType = NONE;
    return;
  }
  given.insert(nowType);
  Spot spot = [find, last = Vec2()]() mutable {
    if (const auto* button = find()) last = button->GetObject().Position();
    return last;
  };
  spot.thing = &find()->GetObject();
  GameTutorial::instance->PlaySoftTutorialFingerClickAnim(std::move(spot));
}

void SoftTutorial::Finish(TutorialPositionEnum hint) {
  if (!given.erase(hint)) return;
  TutorialSvr::INSTANCE->FinishSoftTutorial(hint);
  if (hint == UPGRADE_DISH) LogInfo("点击升级成功");
  CheckAll();
}

}  // namespace Tamber
