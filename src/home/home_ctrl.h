#pragma once

#include "engine/ui/canvas.h"
#include "framework/action_queue.h"
#include "framework/names.h"
#include "home/quiet_home.h"
#include "scene/home_screen.h"

namespace Tamber {

class StoreSceneFacade;

// The controller of the home scene: ties it to the start-up of the application, builds its managers in their
// order, and leads the player to the moment at which he can play.
class HomeCtrl : public Component, public HomeScreen {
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

  bool ShowsStoreScene(int sceneId) const override;
  void PlayHotSellCoinFly(Vec2 from) override;
  void TryCreateHotSellStar(Vec2 pos) override;
  void IncreaseHotSellRealEarn(BigNumber coin) override;
  void OnGuestAngryLeave() override;
  void ShowHud(bool state) override;
  void LiftCamera(float units) override;
  void ClickCarButton(int carId) override;
  void ClickCarButtonByAd(int carId) override;
  bool IsBlockByLeftMenu(Vec2 scenePos) const override;
  void OfferBigStomachKing(const BigStomachKingOffer& offer) override;
  bool IsBigStomachKingOffered() const override;
  void SetBigStomachKingOfferRunning(bool state) override;
  void ShowNoviceBtn() override;
  bool IsWaiterTipsShowing() const override;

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
