#include "scene/exit/move_car.h"

#include "data/constants/store_scene_module_config.h"
#include "data/constants/table_module_config.h"
#include "fmt/format.h"
#include "framework/skeleton_anim_util.h"
#include "scene/everyday_sound.h"
#include "services/car_skin_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

using Ani = TableAniModuleConfig;
using Showrooms = StoreSceneModuleConfig;

void MoveCar::Init(int sceneId, const BaseCarConfig& car, int carStage, Vec2 carPos, int sortingLayerOffSet,
                   Action action) {
  constexpr float X_OFF_SET = -1, Y_OFF_SET = -0.8f;
  const bool isSmall = car.IsSizeType(CarSizeTypeEnum::SMALL), isShip = sceneId == Showrooms::SHIP_SCENE_ID,
             isPlane = sceneId == Showrooms::PLANE_SCENE_ID;
  const float comeSeconds = isSmall ? 0.5f : 0.75f;
  const float leaveSeconds = (isSmall ? 1.5f : 3.0f) * (isShip || isPlane ? 0.5f : 1);
  carStageId = carStage;
  PlayAudioEffect(sceneId);
  ShowCar(car.id);
  GetObject().SetPosition(isShip ? Vec3(carPos.x, carPos.y + moveWaterYOffset)
                                 : Vec3(carPos.x + X_OFF_SET, carPos.y + Y_OFF_SET));
  moveCarDB->sortingOrder = SortingOrderFixer::GetSortingOrder(GetObject().Position().y) - sortingLayerOffSet;
  if (isPlane) {
    PlayAni(Ani::CAR_ANI_NAME_DRIVE_SMOG);
    DriveUp(comeSeconds, std::move(action), [=, this] { FlyOff(leaveSeconds); });
  } else {
    if (isShip) PlayAni(Ani::CAR_ANI_NAME_WATER);
    DriveUp(comeSeconds, std::move(action), [=, this] { DriveOff(leaveSeconds); });
  }
}

void MoveCar::ShowCar(int carId) {
  moveCarDB = SkeletonAnimUtil::ChangeSkin(moveCarDB, CarSkinSvr::INSTANCE->GetCarArmatureName(carId),
                                           nullptr, false);
  moveCarDB->flipX = true;
  moveCarDB->GetObject().SetLocalRotation({});
  PlayAni(Ani::CAR_ANI_NAME_SHAKE);
}

void MoveCar::PlayAni(const char* name) {
  moveCarDB->Play(fmt::format("{}{}", name, TableModuleConfig::GetCarVersionByStageId(carStageId)));
}

TweenHandle MoveCar::MoveBy(Vec2 way, float seconds) {
  return tween::LocalMoveBy(&GetObject(), way, seconds);
}

void MoveCar::DriveUp(float seconds, Action action, std::function<void()> leave) {
  MoveBy({1, 0}, seconds)->OnComplete([action = std::move(action), leave = std::move(leave)] {
    if (action) action();
    leave();
  });
}

constexpr float BOARDING_TIME = 0.5f;

void MoveCar::DriveOff(float seconds) {
  MoveBy({10, 0}, seconds)->SetDelay(BOARDING_TIME)->SetEase(Ease::IN_CUBIC)->OnComplete([this] { Free(); });
}

// Takes off without a halt between its legs, and goes on climbing until it is out of sight.
void MoveCar::FlyOff(float seconds) {
  constexpr float OUT_OF_SIGHT = 1.8f;
  Object* car = &moveCarDB->GetObject();
  const auto roll = MoveBy({1.5f, 0}, flyStartTime)->SetDelay(BOARDING_TIME)->SetEase(Ease::IN_SINE);
  roll->OnComplete([=, this] {
    tween::Rotate(car, flyMiddleRotate.z, flyMiddleTime);
    MoveBy({2, 1}, flyMiddleTime)->SetEase(Ease::LINEAR)->OnComplete([=, this] {
      tween::Rotate(car, flyRotate.z, seconds * 0.5f);
      const Vec2 way = Vec2{4, 2.5f} * OUT_OF_SIGHT;
      MoveBy(way, flyEndTime * 2)->SetEase(Ease::LINEAR)->OnComplete([this] { Free(); });
    });
  });
}

void MoveCar::Free() {
  tween::Kill(&moveCarDB->GetObject());
  moveCarDB->GetObject().SetLocalRotation({});
  ObjectMgr::instance->Free(this);
}

void MoveCar::PlayAudioEffect(int sceneId) {
  struct Sound {
    int sceneId;
    AudioEffectEnum effect;
    double delay;
  };
  constexpr int TANK_SCENE_ID = 6;
  constexpr Sound SOUNDS[] = {{TANK_SCENE_ID, AudioEffectEnum::TANK_LEAVE, 1.5},
                              {Showrooms::TRAIN_SCENE_ID, AudioEffectEnum::TRAIN_LEAVE, 0},
                              {Showrooms::PLANE_SCENE_ID, AudioEffectEnum::FLY_LEAVE, 0},
                              {Showrooms::SHIP_SCENE_ID, AudioEffectEnum::SHIP_LEAVE, 1.5}};
  Sound sound{sceneId, AudioEffectEnum::CAR_LEAVE, 0};
  for (const Sound& one : SOUNDS) {
    if (one.sceneId == sceneId) sound = one;
  }
  CallLater(sound.delay, [=] { PlayEverydaySound(sceneId, sound.effect); });
}

}  // namespace Tamber
