/*
 * Moves a salesperson through his work by a small state machine. DoTask notes the task and its
 * order, gives up his waiting place and switches to the matching state, whose object then calls
 * back for walks, animations and the key in his hand. When the work is done he goes to IDLE, which
 * looks for the next task or sends him back to a waiting place. Init has to come before
 * StartAction, because the states are made there.
 */
#include "scene/staff/waiter.h"

#include <fmt/format.h>

#include "effects/effect_mgr.h"
#include "scene/path/store_scene_path_mgr.h"
#include "scene/person/person_speed_mgr.h"
#include "scene/staff/task_mgr.h"
#include "scene/staff/waiter_line_up_mgr.h"
#include "scene/staff/waiter_mgr.h"
#include "scene/staff/waiter_state.h"
#include "scene/store_scene_facade.h"
#include "scene/table/seat.h"
#include "scene/table/table_mgr.h"

namespace Tamber {

const ComponentRegistration<Waiter> Waiter::registration;

namespace {

// Whoever has learned to hurry walks and serves quicker, but does these like everybody.
bool IsUnhurried(WaiterAniEnum ani) {
  using enum WaiterAniEnum;
  return ani == STAND || ani == BOW || ani == TALK || ani == PASSENGER_ONLY;
}

}  // namespace

Waiter::Waiter() = default;
Waiter::~Waiter() = default;

// ---- Coming and going ----

// Salespeople are all different, and they and the lady at the desk dress for their showroom.
std::string Waiter::GetSkinNameByTypeEnum(WaiterTypeEnum type) const {
  const int skin = 1000 + static_cast<int>(type), sceneId = facade->GetSceneId();
  switch (type) {
    case WaiterTypeEnum::NORMAL:
      // The looks repeat after LOOKS salespeople: number 5 gets look 5, number 6 gets 1, and
      // number 7 gets (7 - 1) % 5 + 1 = 2.
      return fmt::format("{}_{}_{}", skin, (number - 1) % LOOKS + 1, sceneId);
    case WaiterTypeEnum::INFORMATION_DESK:
      return fmt::format("{}_{}", skin, sceneId);
    default:
      return std::to_string(skin);
  }
}

void Waiter::Init(StoreSceneFacade* theFacade, const WaiterData& theData, WaiterTypeEnum type) {
  facade = theFacade;
  data = theData;
  // BackToLineUpPoint does nothing while this is set, so a figure that is initialised again would
  // otherwise not be put on a place.
  isIdleInKitchen = false;
  HideHandDish();
  SkinInit(GetSkinNameByTypeEnum(type));
  UpdateSpeed();
  InitStateMachine();
  BackToLineUpPoint(true);
  facade->waiterSpeedUpgradeEvent.AddListener(this, &Waiter::OnSpeedUpgrade);
  ResetSortLayer();
}

void Waiter::InitStateMachine() {
  curStateMachine = nullptr;
  // The states refer to this very waiter, so they are kept when he is initialised a second time.
  if (!stateMachineMap.empty()) return;
  stateMachineMap[WaiterStateEnum::IDLE] = std::make_unique<WaiterStateIdle>(*this);
  stateMachineMap[WaiterStateEnum::ORDER] = std::make_unique<WaiterStateOrder>(*this);
  stateMachineMap[WaiterStateEnum::SERVE] = std::make_unique<WaiterStateServe>(*this);
  stateMachineMap[WaiterStateEnum::CLEAN] = std::make_unique<WaiterStateClean>(*this);
}

// He gives up his listener and his place first, because RemoveNormalWaiter hands the object back
// to ObjectMgr and nothing of him may be used afterwards.
void Waiter::Remove() {
  StopMovement();
  facade->waiterSpeedUpgradeEvent.RemoveListeners(this);
  facade->waiterLineUpMgr->RemoveWaiterFromList(this);
  facade->waiterMgr->RemoveNormalWaiter(this);
}

// ---- Tasks ----

void Waiter::SwitchState(WaiterStateEnum state) {
  // A state is not entered again while it lasts, so a waiter with two orders in a row passes
  // through IDLE between them.
  if (state == WaiterStateEnum::UNSET || state == data.state) return;
  if (curStateMachine) curStateMachine->ExitState();
  curStateMachine = stateMachineMap.at(state).get();
  // The new state is noted before EnterState, which may switch again at once: IDLE does so when it
  // finds a task. lastState tells the new state where he came from.
  curStateMachine->lastState = std::exchange(data.state, state);
  curStateMachine->EnterState();
}

bool Waiter::FindTryDoTask() {
  const TaskPtr next = facade->taskMgr->GetWaiterNextTask();
  if (next) DoTask(next);
  return next != nullptr;
}

void Waiter::DoTask(const TaskPtr& newTask) {
  if (!newTask) return SwitchState(WaiterStateEnum::IDLE);
  // The states read orderData as soon as they are entered, so it is set before the switch. The
  // order also learns who serves it, which StopTask checks later.
  task = newTask;
  orderData = newTask->orderData;
  orderData->waiter = this;
  facade->waiterLineUpMgr->RemoveWaiterFromList(this);
  isIdleInKitchen = false;
  switch (newTask->taskType) {
    case WaiterTaskTypeEnum::PlaceOrder:
      return SwitchState(WaiterStateEnum::ORDER);
    case WaiterTaskTypeEnum::ServeDish:
      return SwitchState(WaiterStateEnum::SERVE);
    case WaiterTaskTypeEnum::CleanTable:
      return SwitchState(WaiterStateEnum::CLEAN);
  }
}

void Waiter::StopTask(const TaskPtr& stopped) {
  // task stays set after the work is done, so he may be asked about an old one. If another waiter
  // has the order by now, he goes on undisturbed; if he is idle already, the switch does nothing.
  if (stopped->orderData->waiter == this) SwitchState(WaiterStateEnum::IDLE);
}

// ---- Walking ----

void Waiter::BackToLineUpPoint(bool immediately) {
  if (isIdleInKitchen) return;
  if (immediately) {
    if (const WaiterIdlePoint* point = facade->waiterLineUpMgr->AddWaiterToList(this)) {
      GetObject().SetPosition(point->pointTran->Position());
      StandAtIdlePoint();
    }
    return;
  }
  AniWalk();
  const StoreScenePathMgr& paths = *facade->storeScenePathMgr;
  // The place is chosen at the end of the path and not at the start, so nobody holds one while
  // still walking. If none is free by then, he stands where the path ended.
  MoveTo(paths.GetToIdlePath(paths.GetNearPathPoint(GetObject().Position())), [this] {
    const WaiterIdlePoint* point = facade->waiterLineUpMgr->AddWaiterToList(this);
    if (!point) return AniStand();
    PersonBase::MoveTo(point->pointTran->Position(), [this] { StandAtIdlePoint(); });
  });
}

void Waiter::StandAtIdlePoint() {
  isIdleInKitchen = true;
  ResetSortLayer();
  FlipX(true);
  AniStand();
}

void Waiter::MoveToSeat(int seatId, Action complete, const PathPoint* startPoint) {
  if (const Seat* seat = facade->tableMgr->GetAimSeat(seatId)) {
    WalkTo(seat->WaiterPos(), GetWayToSeat(seatId, startPoint), std::move(complete));
  }
}

void Waiter::MoveToCleanPos(int seatId, Action complete, const PathPoint* startPoint) {
  const Seat* seat = facade->tableMgr->GetAimSeat(seatId);
  if (!seat) return;
  // This is his own copy of the path, so taking a point out of it leaves the path manager's list
  // whole.
  PathPointList way = GetWayToSeat(seatId, startPoint);
  std::erase(way, facade->storeScenePathMgr->getDishPoint);
  WalkTo(seat->WaiterCleanPos(), std::move(way), std::move(complete));
}

PathPointList Waiter::GetWayToSeat(int seatId, const PathPoint* startPoint) const {
  const StoreScenePathMgr& paths = *facade->storeScenePathMgr;
  if (!startPoint) startPoint = paths.GetNearPathPoint(GetObject().Position());
  const PathPointList* way = paths.GetToSeatPath(seatId, startPoint);
  return way ? *way : PathPointList();
}

void Waiter::WalkTo(Vec2 target, PathPointList way, Action complete) {
  AniWalk();
  // First along the walkway, then straight from its last point to the target; complete is passed
  // on to the second walk.
  MoveTo(&way, [=, this] { PersonBase::MoveTo(target, complete); });
}

// ---- Looks ----

void Waiter::Play(WaiterAniEnum ani, int playTime, Action complete) {
  data.aniState = ani;
  ChangeAni(ani, playTime, std::move(complete));
  if (IsUnhurried(ani)) TakeTime();
}

std::string Waiter::GetAniName(AniFlow ani) const {
  switch (ani.As<WaiterAniEnum>()) {
    case WaiterAniEnum::STAND:
    // Cleaning has no picture of its own and looks like standing.
    case WaiterAniEnum::CLEAN:
    case WaiterAniEnum::CLEAN1:
      return "stop";
    case WaiterAniEnum::ORDER:
      return "bow_openthebook";
    case WaiterAniEnum::SERVE:
      return "walk_giftbox";
    case WaiterAniEnum::BOW:
      return "bow";
    case WaiterAniEnum::TALK:
      return "sell_dialogue";
    case WaiterAniEnum::PASSENGER_ONLY:
      return "passengeronly";
    default:
      return "walk";
  }
}

void Waiter::UpdateSpeed() {
  ChangeMoveSpeed(PersonSpeedMgr::INSTANCE->GetWaiterMoveSpeed(facade->GetSceneId()));
  // Depends on moveSpeed, so the walking speed is set first.
  UpdateAniSpeed(PersonSpeedMgr::INSTANCE->GetWaiterAniSpeed(moveSpeed));
}

void Waiter::OnSpeedUpgrade() {
  UpdateSpeed();
  if (canUpgrade)
    EffectMgr::instance->PlayWaiterUpgradeFx(GetObject().Position(), &GetObject(), GetLayerOrder());
}

// While a key is shown, turning swaps the two: flipped shows the right one, unflipped the left
// one.
void Waiter::FlipX(bool flip) {
  PersonBase::FlipX(flip);
  if (!handDishShowing) return;
  dishRight->GetObject().SetActive(flip);
  dishLeft->GetObject().SetActive(!flip);
}

void Waiter::ResetSortLayer() {
  PersonBase::ResetSortLayer();
  if (!handDishShowing) return;
  dishRight->RefreshLayer(GetLayerOrder() + 1);
  dishLeft->RefreshLayer(GetLayerOrder() + 1);
}

void Waiter::ShowHandDish() {
  handDishShowing = true;
  dishRight->Init(orderData);
  dishLeft->Init(orderData);
  // He does not turn here. The call makes the key on the proper side visible, and it needs
  // handDishShowing to be set already.
  FlipX(GetFlipX());
}

void Waiter::HideHandDish() {
  // Cleared as well as hiding both keys, or the next turn would bring one back.
  handDishShowing = false;
  for (SeatItem* dish : {dishRight.Get(), dishLeft.Get()}) {
    if (dish) dish->GetObject().SetActive(false);
  }
}

}  // namespace Tamber
