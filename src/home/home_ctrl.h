#pragma once

#include "engine/ui/canvas.h"
#include "framework/action_queue.h"
#include "framework/names.h"
#include "home/quiet_home.h"

namespace Tamber {

class StoreSceneFacade;

// The controller of the home scene: ties it to the start-up of the application, builds its managers in their
// order, and leads the player to the moment at which he can play.
class HomeCtrl : public Component {
 public:
  inline static Ref<HomeCtrl> instance;
  QuietHome quiet;
  COMPONENT(HomeCtrl, Component)

  // The showroom on which the camera stays, and the newest one.
  StoreSceneFacade* curFacade() const;
  int curSceneId() const;
  StoreSceneFacade* newestFacade() const;
  int newestSceneId() const;
  bool checkCurStoreSceneUnlock() const;

  void HomeUICanvasClickEnable(bool state);

  void OnCreate() override;
  void OnStart() override;

 private:
  void Init();
  void FirstTimeInit();
  void NonFirstTimeInit();
  void WaitForNewDay();

  Ref<Canvas> homeUICanvas;
  ActionQueue startQueue;   // of the windows and steps before the player can play
  ActionQueue newDayQueue;  // of the windows that come while he plays
};

}  // namespace Tamber
