#include "scene/staff/waiter_line_up_mgr.h"

#include "scene/staff/waiter.h"

namespace Tamber {

void WaiterLineUpMgr::Init() {
  for (const auto& point : pointHolder->Children()) waiterIdlePointList.push_back({point.get(), nullptr});
}

const WaiterIdlePoint* WaiterLineUpMgr::AddWaiterToList(Waiter* waiter, WaiterIdlePoint* point) {
  if (!point) point = GetIdlePoint();
  if (point) point->waiter = waiter;
  return point;
}

// The last free place, so that the places nearest to the walkway are taken last.
WaiterIdlePoint* WaiterLineUpMgr::GetIdlePoint() {
  WaiterIdlePoint* free = nullptr;
  for (WaiterIdlePoint& point : waiterIdlePointList) {
    if (!point.HadUsed()) free = &point;
  }
  return free;
}

void WaiterLineUpMgr::RemoveWaiterFromList(const Waiter* waiter) {
  for (WaiterIdlePoint& point : waiterIdlePointList) {
    if (point.waiter.Get() == waiter) point.waiter = nullptr;
  }
}

}  // namespace Tamber
