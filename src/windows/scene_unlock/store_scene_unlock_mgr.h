#pragma once

#include <memory>

#include "engine/objects/component.h"
#include "framework/action_queue.h"
#include "framework/names.h"

namespace Tamber {

// Makes something of what happens around a new showroom: says goodbye to the old one, shows the way up to the
// new one, and leads from window to window once it is open. It only shows; whatever there is to win has been
// paid.
class StoreSceneUnlockMgr : public Component {
 public:
  inline static Ref<StoreSceneUnlockMgr> instance;
  COMPONENT(StoreSceneUnlockMgr, Component)

  void AddEvent();
  void RemoveEvent();
  bool IsArriving() const { return arrival && arrival->IsRunning(); }

  void OnCreate() override;

 private:
  void OnSceneAllConditionFinished(int sceneId);
  void OnLevelUp();
  void OnStayChange(int sceneId);
  void OnCarUnlock();
  void OnStoreSceneUnlock(int sceneId);
  void ShowWayUp();
  void ShowWayToGarage();

  // A queue that takes the place of an unfinished one of its kind, and starts as soon as windows may be
  // shown.
  static ActionQueue& Renew(std::unique_ptr<ActionQueue>& queue, float delayRepeatCheckSecond);

  std::unique_ptr<ActionQueue> farewell, way, arrival;
  int unseenScene = 0;  // can be opened, but the player hasn't been there since; 0 for none
};

}  // namespace Tamber
