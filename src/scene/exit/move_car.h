#pragma once

#include <functional>

#include "data/tables/car_config.h"
#include "engine/armature/armature.h"
#include "engine/time/tween_functions.h"
#include "framework/names.h"
#include "framework/sorting_order_fixer.h"

namespace Tamber {

// The car in which a buyer drives home, or flies, or sails. Pooled.
class MoveCar : public Component {
 public:
  using Action = std::function<void()>;

  Ref<SortingOrderFixer> fixer;
  Ref<Armature> moveCarDB;
  float moveWaterYOffset = -1;
  Vec3 flyRotate{0, 0, 15}, flyMiddleRotate{0, 0, 5};
  float flyStartTime = 0.5f, flyMiddleTime = 0.5f, flyEndTime = 0.5f;
  COMPONENT(MoveCar, Component, fixer, moveCarDB, moveWaterYOffset, flyRotate, flyMiddleRotate, flyStartTime,
            flyMiddleTime, flyEndTime)

  // The action is called when the car has driven up.
  void Init(int sceneId, const BaseCarConfig& car, int carStage, Vec2 carPos, int sortingLayerOffSet,
            Action action);

 private:
  void ShowCar(int carId);
  void PlayAni(const char* name);
  void PlayAudioEffect(int sceneId);
  TweenHandle MoveBy(Vec2 way, float seconds);
  void DriveUp(float seconds, Action action, std::function<void()> leave);
  void DriveOff(float seconds);
  void FlyOff(float seconds);
  void Free();

  int carStageId = 1;
};

}  // namespace Tamber
