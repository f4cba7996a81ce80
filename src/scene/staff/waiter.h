#pragma once

#include <map>
#include <memory>

#include "data/records/staff_data.h"
#include "scene/person/person_base.h"
#include "scene/staff/waiter_task.h"
#include "scene/table/seat_item.h"

namespace Tamber {

class StoreSceneFacade;
class WaiterStateMachineBase;

// Who sells the cars: takes the orders, fetches the key of each finished car and hands it over. The same
// figure stands at the information desk and at the exit, where it only talks and bows.
class Waiter : public PersonBase {
 public:
  static constexpr int LOOKS = 5;  // of salespeople

  Ref<SeatItem> dishRight, dishLeft;  // the key in one hand or the other
  SHARED_COMPONENT(Waiter, PersonBase, dishRight, dishLeft)

  Ref<StoreSceneFacade> facade;
  WaiterData data;
  OrderPtr orderData;  // of the present or latest task
  TaskPtr task;
  bool isIdleInKitchen = false;  // stands in his place
  bool canUpgrade = true;
  int number = 1;  // among the showroom's salespeople, who differ in their looks

  void Init(StoreSceneFacade* theFacade, const WaiterData& theData, WaiterTypeEnum type);
  void StartAction() { SwitchState(WaiterStateEnum::IDLE); }
  void Remove();

  void SwitchState(WaiterStateEnum state);
  bool IsIdle() const { return data.state == WaiterStateEnum::IDLE; }
  bool FindTryDoTask();
  void DoTask(const TaskPtr& newTask);
  void StopTask(const TaskPtr& stopped);

  void BackToLineUpPoint(bool immediately);
  // From the point of the walkway that is nearest, unless another is given.
  void MoveToSeat(int seatId, Action complete, const PathPoint* startPoint = nullptr);
  // The same, but not by way of the place where the keys are.
  void MoveToCleanPos(int seatId, Action complete, const PathPoint* startPoint = nullptr);

  void AniStand(int playTime = LOOP, Action complete = nullptr) {
    Play(WaiterAniEnum::STAND, playTime, std::move(complete));
  }
  void AniWalk(int playTime = LOOP, Action complete = nullptr) {
    Play(WaiterAniEnum::WALK, playTime, std::move(complete));
  }
  void AniOrder(int playTime = LOOP, Action complete = nullptr) {
    Play(WaiterAniEnum::ORDER, playTime, std::move(complete));
  }
  void AniServe(int playTime = LOOP, Action complete = nullptr) {
    Play(WaiterAniEnum::SERVE, playTime, std::move(complete));
  }
  void AniClean(int playTime = LOOP, Action complete = nullptr) {
    Play(WaiterAniEnum::CLEAN, playTime, std::move(complete));
  }
  void AniBow(int playTime = LOOP, Action complete = nullptr) {
    Play(WaiterAniEnum::BOW, playTime, std::move(complete));
  }
  void AniTalk(int playTime = LOOP, Action complete = nullptr) {
    Play(WaiterAniEnum::TALK, playTime, std::move(complete));
  }
  void AniPassengerOnly(int playTime = LOOP, Action complete = nullptr) {
    Play(WaiterAniEnum::PASSENGER_ONLY, playTime, std::move(complete));
  }

  void ShowHandDish();
  void HideHandDish();

  void UpdateSpeed() override;
  std::string GetAniName(AniFlow ani) const override;
  std::string GetSkinName(const std::string& skinKey) const override { return skinKey; }
  void FlipX(bool flip) override;
  void ResetSortLayer() override;

  Waiter();
  ~Waiter() override;

 private:
  std::string GetSkinNameByTypeEnum(WaiterTypeEnum type) const;
  void InitStateMachine();
  void OnSpeedUpgrade();
  void Play(WaiterAniEnum ani, int playTime, Action complete);
  void StandAtIdlePoint();
  void WalkTo(Vec2 target, PathPointList way, Action complete);
  PathPointList GetWayToSeat(int seatId, const PathPoint* startPoint) const;

  std::map<WaiterStateEnum, std::unique_ptr<WaiterStateMachineBase>> stateMachineMap;
  WaiterStateMachineBase* curStateMachine = nullptr;
  bool handDishShowing = false;
};

}  // namespace Tamber
