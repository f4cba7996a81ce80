#include "windows/scene_map/new_scene_map.h"

#include <algorithm>

#include "data/constants/scene_map_module_config.h"
#include "engine/platform/log.h"
#include "engine/ui/rect.h"
#include "engine/ui/ui_tweens.h"
#include "framework/skeleton_anim_util.h"
#include "home/top/user_title_ui.h"
#include "services/store_scene_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using Config = SceneMapModuleConfig;

namespace {

// The last showroom is no place for a vehicle: its guests come by rocket.
constexpr std::size_t LAST = StoreSceneModuleConfig::SCENE_MAX_COUNT - 1;

// Each vehicle leaves with its own noise, and some take their time.
void PlayDepartureSound(std::size_t newShowroom) {
  struct Departure {
    AudioEffectEnum sound;
    float delay;
  };
  const Departure departure = [&]() -> Departure {
    switch (newShowroom) {
      case 7:
        return {AudioEffectEnum::TANK_LEAVE, 1.5f};
      case 8:
        return {AudioEffectEnum::TRAIN_LEAVE, 0};
      case 9:
        return {AudioEffectEnum::FLY_LEAVE, 0};
      case 10:
        return {AudioEffectEnum::SHIP_LEAVE, 1.5f};
      default:
        return {AudioEffectEnum::CAR_LEAVE, 0};
    }
  }();
  AudioMgr::instance->CallLater(departure.delay,
                                [sound = departure.sound] { AudioMgr::instance->PlayEffect(sound, 1); });
}

}  // namespace

void NewSceneMap::OnCreate() {
  instance = this;
  WindowBase::OnCreate();
  xOffset = WindowMgr::instance->GetWindowWidth() * 0.5f;
  highestId = StoreSceneSvr::INSTANCE->GetHighestLevelSceneId();
}

void NewSceneMap::OnCloseBtnClick() {
  if (mask->IsActive()) return LogInfo("mask active, 说明正在播放解锁动画，此时不能关闭窗口");
  Close();
}

void NewSceneMap::Init() {
  highestId = StoreSceneSvr::INSTANCE->GetHighestLevelSceneId();
  InitScenes(highestId);
  const auto newest = static_cast<std::size_t>(highestId - 1);
  MoveContentToTargetPos(sceneList[newest]->GetObject(), 0);
  SetMoveCarPosition(newest);
  sceneList[newest]->SetLightImg();
}

void NewSceneMap::InitScenes(int openId) {
  const auto& scenes = SceneConfigAccessor::INSTANCE->GetAllSceneConfig();
  for (std::size_t i = 0; i < std::min(scenes.size(), sceneList.size()); ++i) {
    sceneList[i]->Init(scenes[i], openId);
    sceneList[i]->SetParent(this);
  }
}

// A little left of the middle, so that the way ahead is seen.
void NewSceneMap::MoveContentToTargetPos(const Object& target, float time) {
  constexpr float LEFT_OF_THE_MIDDLE = 200;
  const Vec2 old = content->GetRect()->GetAnchoredPosition();
  const float x = -target.GetRect()->GetAnchoredPosition().x - xOffset - LEFT_OF_THE_MIDDLE;
  if (time <= 0) return content->GetRect()->SetAnchoredPosition({x, old.y});
  tween::AnchoredMove(content, {x, old.y}, time);
}

// ---- The drive ----

void NewSceneMap::UnlockScene() {
  mask->SetActive(true);
  InitScenes(highestId - 1);
  const auto previous = static_cast<std::size_t>(std::max(highestId - 2, 0));
  MoveContentToTargetPos(sceneList[previous]->GetObject(), 0);
  SetMoveCarPosition(previous);
  MoveToNext(previous);
}

void NewSceneMap::MoveToNext(std::size_t index) {
  std::vector<Object*> route;
  for (const auto& point : roadLists[index]->Children()) route.push_back(point.get());
  PlayCarAnim(index);
  PlayDepartureSound(index + 2);
  CarMove(route, 1, index);
}

void NewSceneMap::Hurry() {
  if (std::exchange(isInHurry, true)) return;
  tween::Kill(content, true);
  tween::Kill(moveCarParent, true);
}

void NewSceneMap::CarMove(const std::vector<Object*>& route, std::size_t next, std::size_t index) {
  if (next >= route.size()) return void(CallLater(isInHurry ? 0 : 1, [this, index] { Arrive(index + 1); }));
  const Vec3 from = moveCarParent->LocalPosition(), to = route[next]->LocalPosition();
  const float duration = isInHurry ? 0 : (Vec2(to) - Vec2(from)).Length() / speed;
  moveCarDB->flipX = from.x < to.x;
  SetTailGasPos(moveCarDB->flipX);
  MoveContentToTargetPos(*route[next], duration);
  tween::LocalMove(moveCarParent, to, duration)->OnComplete([=, this] { CarMove(route, next + 1, index); });
}

// The next showroom lights up, and its own vehicle takes over.
void NewSceneMap::Arrive(std::size_t index) {
  constexpr double ADMIRE_SECONDS = 1.5;
  if (index == LAST) {
    HideCar();
  } else {
    ShowCar(index);
    PlayCarChangeAnim(index);
  }
  sceneList[index]->SetLightImg();
  sceneList[index]->PlayUnlockEffect();
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, 1);
  CallLater(ADMIRE_SECONDS, [this] {
    mask->SetActive(false);
    Close();
  });
}

// ---- The vehicle ----

void NewSceneMap::SetMoveCarPosition(std::size_t index) {
  moveCarParent->SetPosition(roadLists[index]->Children().front()->Position());
  if (index == LAST) return HideCar();
  ShowCar(index);
  PlayCarStopAnim(index);
}

void NewSceneMap::ShowCar(std::size_t index) {
  moveCarDB->GetObject().SetActive(true);
  moveCarDB = SkeletonAnimUtil::ChangeSkin(moveCarDB, std::to_string(Config::SCENE_NEED_CAR_ID[index]),
                                           nullptr, true);
}

void NewSceneMap::HideCar() {
  moveCarDB->GetObject().SetActive(false);
  tailGas->SetActive(false);
}

void NewSceneMap::PlayCarStopAnim(std::size_t index) {
  SkeletonAnimUtil::PlayAnim(moveCarDB, Config::SCENE_CAR_STOP_ANIM[index], -1);
  moveCarDB->flipX = Config::SCENE_CAR_NEED_FLIP[index];
  tailGas->SetActive(false);
}

void NewSceneMap::PlayCarAnim(std::size_t index) {
  SkeletonAnimUtil::PlayAnim(moveCarDB, Config::SCENE_CAR_MOVE_ANIM[index], -1);
}

void NewSceneMap::PlayCarChangeAnim(std::size_t index) {
  SkeletonAnimUtil::PlayAnim(moveCarDB, Config::SCENE_CAR_CHANGE_ANIM[index], 1);
  moveCarDB->flipX = Config::SCENE_CAR_NEED_FLIP[index];
  tailGas->SetActive(false);
}

void NewSceneMap::SetTailGasPos(bool flipX) {
  tailGas->SetActive(true);
  tailGas->SetLocalPosition({flipX ? tailGasPosX : -tailGasPosX, tailGas->LocalPosition().y, 0});
  tailGas->SetLocalScale({flipX ? -1.0f : 1.0f, 1, 1});
}

}  // namespace Tamber
