#include "home/home_camera_mgr.h"

#include <algorithm>
#include <cmath>

#include "app/audio/audio_mgr.h"
#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/constants/camera_module_config.h"
#include "engine/input/input.h"
#include "engine/platform/log.h"
#include "engine/time/game_time.h"
#include "engine/time/tween_functions.h"
#include "scene/store_scene_mgr.h"
#include "services/store_scene_svr.h"

namespace Tamber::inline Scene::inline Home {

namespace {

constexpr float UNITS_PER_PIXEL = 0.01f;
constexpr float MIN_CAMERA_SIZE = 6.67f;

float PosXOf(SceneTypeEnum sceneType) {
  return sceneType == SceneTypeEnum::RACING_SCENE ? CameraHorizontalModuleConfig::CHANGE_X : 0;
}

SceneTypeEnum PosXToSceneType(float x) {
  return x >= CameraHorizontalModuleConfig::DETECT_X ? SceneTypeEnum::RACING_SCENE
                                                     : SceneTypeEnum::STORE_SCENE;
}

// A negative time asks for the default speed.
template <class Config>
float MoveSeconds(float time, float distance) {
  const float seconds = time < 0 ? std::abs(distance) * Config::DEFAULT_MOVE_SPEED : time;
  return std::clamp(seconds, Config::CHANGE_TIME_RANGE.x, Config::CHANGE_TIME_RANGE.y);
}

// The clock of the day may be set back during a drag; this one only goes forward.
std::int64_t NowMs() { return static_cast<std::int64_t>(gameTime.realNow * 1000); }

bool IsRunning(const TweenHandle& tween) { return tween && !tween->IsOver(); }

void Kill(const TweenHandle& tween) {
  if (tween) tween->Kill();
}

}  // namespace

void HomeCameraMgr::Init() {
  FitCameras();
  GoToStoreScene(StoreSceneSvr::INSTANCE->GetInitSceneId(), 0);
  AddEvent();
}

void HomeCameraMgr::OnDestroy() {
  RemoveEvent();
  instance = nullptr;
}

void HomeCameraMgr::AddEvent() {
  using Events = StoreSceneSwitchEventHolder;
  Events::ON_HORIZONTAL_TOUCH_START.AddListener(this, &HomeCameraMgr::OnHorizontalStart);
  Events::ON_HORIZONTAL_TOUCH_DRAG.AddListener(this, &HomeCameraMgr::OnHorizontalDrag);
  Events::ON_HORIZONTAL_TOUCH_END.AddListener(this, &HomeCameraMgr::OnHorizontalEnd);
  Events::ON_VERTICAL_TOUCH_START.AddListener(this, &HomeCameraMgr::OnVerticalStart);
  Events::ON_VERTICAL_TOUCH_DRAG.AddListener(this, &HomeCameraMgr::OnVerticalDrag);
  Events::ON_VERTICAL_TOUCH_END.AddListener(this, &HomeCameraMgr::OnVerticalEnd);
  HotSellEventHolder::ON_HOT_SELL_STATE_CHANGE.AddListener(this, &HomeCameraMgr::OnHotSell);
}

void HomeCameraMgr::RemoveEvent() {
  using Events = StoreSceneSwitchEventHolder;
  Events::ON_HORIZONTAL_TOUCH_START.RemoveListeners(this);
  Events::ON_HORIZONTAL_TOUCH_DRAG.RemoveListeners(this);
  Events::ON_HORIZONTAL_TOUCH_END.RemoveListeners(this);
  Events::ON_VERTICAL_TOUCH_START.RemoveListeners(this);
  Events::ON_VERTICAL_TOUCH_DRAG.RemoveListeners(this);
  Events::ON_VERTICAL_TOUCH_END.RemoveListeners(this);
  HotSellEventHolder::ON_HOT_SELL_STATE_CHANGE.RemoveListeners(this);
}

// A long phone sees more of the height, so that a showroom's whole width is always there.
void HomeCameraMgr::FitCameras() {
  const float need = CameraModuleConfig::SCREEN_WIDTH / cameraUI->GetAspect() * 0.5f;
  const float scaled = need / cameraUI->size * cameraStoreScene->size;
  const bool isWide = scaled < MIN_CAMERA_SIZE;
  cameraUI->size = isWide ? MIN_CAMERA_SIZE : need;
  cameraStoreScene->size = cameraTop->size = isWide ? MIN_CAMERA_SIZE : scaled;
}

void HomeCameraMgr::HorGoToScene(SceneTypeEnum sceneTypeEnum, float time, Action complete) {
  if (horizontalLockType != SceneDragHorizontalLockEnum::UNLOCK) {
    LogError("lock.");
    return;
  }
  if (sceneTypeEnum != SceneTypeEnum::STORE_SCENE && sceneTypeEnum != SceneTypeEnum::RACING_SCENE) {
    LogError("unknown sceneType:{0}", static_cast<int>(sceneTypeEnum));
  }
  TakeOver(horizontalTweener);
  const float target = PosXOf(sceneTypeEnum), x = GetObject().Position().x;
  if (curSceneType == sceneTypeEnum && x == target) {
    if (complete) complete();
    return;
  }
  constexpr float NO_TIME = 1e-8f;
  const float seconds =
      std::abs(time) <= NO_TIME ? 0 : MoveSeconds<CameraHorizontalModuleConfig>(time, target - x);
  horizontalTweener = tween::MoveX(&GetObject(), target, seconds)->OnComplete([=, this] {
    ArriveAt(sceneTypeEnum);
    if (complete) complete();
  });
}

void HomeCameraMgr::ArriveAt(SceneTypeEnum sceneTypeEnum) {
  if (std::exchange(curSceneType, sceneTypeEnum) != sceneTypeEnum) {
    if (sceneTypeEnum == SceneTypeEnum::RACING_SCENE) {
      AudioMgr::instance->PlayRacingSceneBgm();
    } else {
      AudioMgr::instance->StopRacingSceneBgm();
    }
  }
  SceneSwitchEventHolder::ON_SCENE_SWITCH.Invoke(curSceneType);
}

void HomeCameraMgr::GoToStoreScene(int sceneId, float time, Action action) {
  HorGoToScene(SceneTypeEnum::STORE_SCENE, 0, [=, this] { RealGoToStoreScene(sceneId, time, action); });
}

void HomeCameraMgr::RealGoToStoreScene(int sceneId, float time, Action action) {
  if (!sceneMoving) StoreSceneSwitchEventHolder::ON_STORE_SCENE_START_MOVE.Invoke();
  TakeOver(verticalTweener);
  const float target = StoreScene::SceneIdToPosY(sceneId);
  constexpr float NO_TIME = 0.001f;
  if (std::abs(time) <= NO_TIME) {
    MoveRigY(target);
    StoreSceneMgr::instance->ChangeStoreScene(sceneId);
    if (action) action();
    return;
  }
  sceneMoving = true;
  const float seconds = MoveSeconds<CameraVerticalModuleConfig>(time, target - GetObject().Position().y);
  verticalTweener = tween::MoveY(&GetObject(), target, seconds)
                        ->SetEase(Ease::OUT_QUAD)
                        ->OnUpdate([this] { StayCheck(); })
                        ->OnComplete([=, this] {
                          if (action) action();
                          StoreSceneMgr::instance->ChangeStoreScene(sceneId);
                          sceneMoving = false;
                          StoreSceneSwitchEventHolder::ON_STORE_SCENE_END_MOVE.Invoke();
                        });
}

void HomeCameraMgr::MoveRigY(float y) {
  const Vec3 place = GetObject().Position();
  GetObject().SetPosition({place.x, y, place.z});
}

void HomeCameraMgr::StayCheck() {
  StoreSceneMgr::instance->ChangeStoreScene(StoreScene::PosToSceneId(GetObject().Position().y));
}

void HomeCameraMgr::TakeOver(const TweenHandle& running) {
  Kill(running);
  dragAxis = Axis::NONE;
}

void HomeCameraMgr::ComeToRest() {
  const bool isLocked = verticalLockType != SceneDragVerticalLockEnum::UNLOCK ||
                        horizontalLockType != SceneDragHorizontalLockEnum::UNLOCK;
  if (isLocked || dragAxis != Axis::NONE || IsRunning(horizontalTweener) || IsRunning(verticalTweener))
    return;
  constexpr float CLOSE = 0.001f;
  const Vec3 place = GetObject().Position();
  if (std::abs(place.x - PosXOf(curSceneType)) > CLOSE) {
    HorGoToScene(PosXToSceneType(place.x), -1);
  }
  const int showroom = StoreScene::PosToSceneId(place.y);
  if (sceneMoving || std::abs(place.y - StoreScene::SceneIdToPosY(showroom)) > CLOSE) {
    RealGoToStoreScene(showroom, -1);
  }
}

void HomeCameraMgr::OnHotSell(bool isOn) {
  if (isOn) GoToStoreScene(StoreSceneSvr::INSTANCE->GetHighestLevelSceneId(), 0);
  ChangeVerticalLockType(isOn ? SceneDragVerticalLockEnum::LOCK_ALL : SceneDragVerticalLockEnum::UNLOCK);
  ChangeHorizontalLockType(isOn ? SceneDragHorizontalLockEnum::LOCK_ALL
                                : SceneDragHorizontalLockEnum::UNLOCK);
}

void HomeCameraMgr::StartDrag() {
  sceneDragData = {};
  sceneDragData.startDragTimeMap = NowMs();
  sceneDragData.startDragCameraPos = GetObject().Position();
  sceneDragData.startDragTouchPos = input.position;
}

void HomeCameraMgr::EndDrag() {
  sceneDragData.endDragTimeMap = NowMs();
  sceneDragData.endDragCameraPos = GetObject().Position();
  sceneDragData.endDragTouchPos = input.position;
}

void HomeCameraMgr::OnHorizontalStart() {
  if (horizontalLockType == SceneDragHorizontalLockEnum::LOCK_ALL) return;
  Kill(horizontalTweener);
  dragAxis = Axis::HORIZONTAL;
  StartDrag();
}

void HomeCameraMgr::OnHorizontalDrag(Vec2 change) {
  if (dragAxis != Axis::HORIZONTAL || horizontalLockType == SceneDragHorizontalLockEnum::LOCK_ALL) return;
  const Vec2 range = CameraHorizontalModuleConfig::CAN_HORIZONTAL_MOVE_RANGE;
  const Vec3 place = GetObject().Position();
  GetObject().SetPosition(
      {std::clamp(place.x - UNITS_PER_PIXEL * change.x, range.x, range.y), place.y, place.z});
}

void HomeCameraMgr::OnHorizontalEnd() {
  const Axis axis = std::exchange(dragAxis, Axis::NONE);
  if (axis != Axis::HORIZONTAL || horizontalLockType == SceneDragHorizontalLockEnum::LOCK_ALL) return;
  EndDrag();
  const float fit = CameraHorizontalModuleConfig::GetFitChangeDis(sceneDragData.GetTimeDis(),
                                                                  sceneDragData.GetXChangeValue());
  const Vec2 range = CameraHorizontalModuleConfig::CAN_HORIZONTAL_MOVE_RANGE;
  const float landing = std::clamp(sceneDragData.startDragCameraPos.x + fit, range.x, range.y);
  HorGoToScene(PosXToSceneType(landing), -1);
}

void HomeCameraMgr::OnVerticalStart() {
  if (verticalLockType == SceneDragVerticalLockEnum::LOCK_ALL || curSceneType != SceneTypeEnum::STORE_SCENE)
    return;
  Kill(verticalTweener);
  dragAxis = Axis::VERTICAL;
  StartDrag();
}

void HomeCameraMgr::OnVerticalDrag(Vec2 change) {
  if (dragAxis != Axis::VERTICAL || verticalLockType == SceneDragVerticalLockEnum::LOCK_ALL ||
      curSceneType != SceneTypeEnum::STORE_SCENE)
    return;
  if (!sceneMoving) StoreSceneSwitchEventHolder::ON_STORE_SCENE_START_MOVE.Invoke();
  sceneMoving = true;
  const Vec2 range = CameraVerticalModuleConfig::CAN_VERTICAL_MOVE_RANGE;
  MoveRigY(std::clamp(GetObject().Position().y - UNITS_PER_PIXEL * change.y, range.x, range.y));
  StayCheck();
}

void HomeCameraMgr::OnVerticalEnd() {
  const Axis axis = std::exchange(dragAxis, Axis::NONE);
  if (axis != Axis::VERTICAL || verticalLockType == SceneDragVerticalLockEnum::LOCK_ALL) return;
  EndDrag();
  const float fit = CameraVerticalModuleConfig::GetFitChangeDis(sceneDragData.GetTimeDis(),
                                                                sceneDragData.GetYChangeValue());
  const Vec2 range = CameraVerticalModuleConfig::CAN_VERTICAL_MOVE_RANGE;
  const float landing = std::clamp(sceneDragData.startDragCameraPos.y + fit, range.x, range.y);
  // Not by way of the column: a move to the garage may be under way, and goes on.
  RealGoToStoreScene(StoreScene::PosToSceneId(landing), -1);
}

Vec2 HomeCameraMgr::GetUIToStoreSceneWorldPos(Vec2 aimPos) const {
  return cameraStoreScene->ScreenToWorld(cameraUI->WorldToScreen(aimPos));
}

Vec2 HomeCameraMgr::GetStoreSceneToUIPos(Vec2 aimPos) const {
  return cameraUI->ScreenToWorld(cameraStoreScene->WorldToScreen(aimPos));
}

}  // namespace Tamber::inline Scene::inline Home
