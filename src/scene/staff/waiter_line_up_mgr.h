#pragma once

#include <vector>

#include "engine/objects/object.h"
#include "scene/abstract_store_scene_component.h"

namespace Tamber {

class Waiter;

struct WaiterIdlePoint {
  Ref<Object> pointTran;
  Ref<Waiter> waiter;  // who stands there

  bool HadUsed() const { return waiter != nullptr; }
};

// Where waiters stand who have nothing to do.
class WaiterLineUpMgr : public AbstractStoreSceneComponent {
 public:
  Ref<Object> pointHolder;  // its children are the places
  COMPONENT(WaiterLineUpMgr, AbstractStoreSceneComponent, pointHolder)

  void Init() override;

  // Gives the waiter that place, or any that is free; null when all are taken.
  const WaiterIdlePoint* AddWaiterToList(Waiter* waiter, WaiterIdlePoint* point = nullptr);
  WaiterIdlePoint* GetIdlePoint();
  void RemoveWaiterFromList(const Waiter* waiter);

 private:
  std::vector<WaiterIdlePoint> waiterIdlePointList;
};

}  // namespace Tamber
