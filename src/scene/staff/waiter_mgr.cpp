/*
 * Hires the salespeople of a showroom and gives them their tasks. New ones are made until their
 * number matches what WaiterSvr says, and they join waiterList when they are shown. From then on
 * TaskMgr's events drive the work: a new task goes to a random idle waiter, and a cancelled one
 * stops the waiter who holds it.
 */
#include "scene/staff/waiter_mgr.h"

#include "app/events/user_events.h"
#include "framework/random_util.h"
#include "scene/sequence/unlock_sequences.h"
#include "scene/staff/task_mgr.h"
#include "scene/staff/waiter.h"
#include "scene/store_scene_facade.h"
#include "services/waiter_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

void WaiterMgr::Init() {
  HotSellEventHolder::ON_HOT_SELL_STATE_CHANGE.AddListener(this, &WaiterMgr::UpdateWaiterSpeed);
  facade->onAllSkillFullStartLevel.AddListener(this, &WaiterMgr::UpdateWaiterSpeed);
  facade->onAllSkillFullEndLevel.AddListener(this, &WaiterMgr::UpdateWaiterSpeed);
  facade->taskCreateEvent.AddListener(this, &WaiterMgr::CheckTaskToWaiter);
  facade->taskCancelEvent.AddListener(this, &WaiterMgr::CancelTaskToWaiter);
  facade->waiterNumUpgradeEvent.AddListener(this, [this] { UpdateWaiterByWaiterNum(true); });
  UpdateWaiterByWaiterNum(false);
}

// ---- Hiring ----

void WaiterMgr::UpdateWaiterByWaiterNum(bool needAni) {
  const int wanted = WaiterSvr::INSTANCE->GetWaiterNumber(GetSceneId());
  // Only adds. With 1 here and 3 wanted, two are made, numbered 2 and 3.
  while (curWaiterNum < wanted) {
    ++curWaiterNum;
    TryCreatWaiter(needAni);
  }
}

void WaiterMgr::TryCreatWaiter(bool needAni) {
  auto* waiter = ObjectMgr::instance->Get<Waiter>(facade->waiterHolder);
  if (!waiter) return;
  // Init picks the skin by this number, so it is set first.
  waiter->number = curWaiterNum;
  waiter->Init(facade, WaiterSvr::INSTANCE->CreatWaiterData(), WaiterTypeEnum::NORMAL);
  if (!needAni) {
    // He joins the list before he starts, since StartAction may take up a task at once and
    // CancelTaskToWaiter looks only in the list.
    ShowWaiter(waiter);
    waiter->StartAction();
    return;
  }
  waiter->GetObject().SetActive(false);
  UnlockSequences::ShowWaiterUnlockEffect(
      waiter->GetObject().Position(), waiter->GetObject(),
      [self = Ref(this), shown = Ref(waiter)] {
        // The light may outlast the showroom, so both are checked before use.
        if (self && shown) self->ShowWaiter(shown);
      },
      [shown = Ref(waiter)] {
        if (shown) shown->StartAction();
      });
}

void WaiterMgr::ShowWaiter(Waiter* waiter) {
  waiter->GetObject().SetActive(true);
  waiterList.push_back(waiter);
}

void WaiterMgr::RemoveNormalWaiter(Waiter* waiter) {
  if (!waiter) return;
  WaiterSvr::INSTANCE->RemoveNormalWaiter(waiter->data);
  std::erase(waiterList, waiter);
  ObjectMgr::instance->Free(waiter);
}

// ---- Handing out tasks ----

std::vector<Waiter*> WaiterMgr::GetIdleWaiterList() const {
  std::vector<Waiter*> idle;
  for (Waiter* waiter : waiterList) {
    if (waiter && waiter->IsIdle()) idle.push_back(waiter);
  }
  return idle;
}

// The oldest task goes first, whichever was announced.
void WaiterMgr::CheckTaskToWaiter() {
  const std::vector<Waiter*> idle = GetIdleWaiterList();
  // Asked before the queue, because GetWaiterNextTask takes the task out and it would be lost with
  // nobody to do it.
  if (idle.empty()) return;
  if (const TaskPtr task = facade->taskMgr->GetWaiterNextTask())
    RandomUtil::RandomElement(idle)->DoTask(task);
}

void WaiterMgr::CancelTaskToWaiter(const TaskPtr& task) {
  for (Waiter* waiter : waiterList) {
    if (waiter && waiter->task == task) return waiter->StopTask(task);
  }
}

void WaiterMgr::UpdateWaiterSpeed() {
  for (Waiter* waiter : waiterList) {
    if (waiter) waiter->UpdateSpeed();
  }
}

}  // namespace Tamber
