#pragma once

#include <functional>
#include <string>

#include "engine/types/geometry.h"
#include "framework/big_number.h"
#include "framework/names.h"

namespace engine {
class Object;
}

namespace Tamber::inline Scene {

class SceneDecorateItem;
class Table;

// What the showrooms ask of the home screen that they are part of. It overrides what it can do and calls Use
// with itself; everything else has a plain outcome here, so that the showrooms also live without it.
class HomeScreen {
 public:
  using Action = std::function<void()>;

  static HomeScreen& Current();
  static void Use(HomeScreen* screen);  // null: none
  virtual ~HomeScreen();

  virtual bool ShowsStoreScenes() const { return true; }  // and not the garage

  // Effects at a place of the showrooms. Those with an action call it at their end, here at once.
  virtual void PlayHotSellCoinFly(Vec2 /*from*/) {}
  virtual void TryCreateHotSellStar(Vec2 /*pos*/) {}
  virtual void OnGuestAngryLeave() {}
  virtual void PlayChefUnlockEffect(Vec2 pos, Object* chef, int sceneId,
                                    const Action& complete);  // shows him
  virtual void ShowWaiterUnlockEffect(Vec2 pos, Object* waiter, const Action& midComplete,
                                      const Action& allComplete);
  virtual void ShowCarModelUnlockEffect(Object* model, Vec2 pos, const Action& complete);
  // Its picture falls into place; then it shakes itself.
  virtual void PlaySceneDecorateUnlockEffect(SceneDecorateItem& item, const Action& complete);
  virtual void ShowSceneUnlockEffect(int /*sceneId*/) {}
  // Lifts it above a dark mask, or puts it back.
  virtual void SetTransformHighLightEnable(Object* /*object*/, bool /*enable*/) {}
  virtual void HideDarkMask() {}
  virtual void ShowRocketSceneFinishWindow() {}

  // The bar of a fever.
  virtual void IncreaseHotSellRealEarn(BigNumber /*coin*/) {}

  // Does what a tap on the car's button does: unlocks or upgrades it if the player can pay; or for an
  // advertisement.
  virtual void ClickCarButton(int carId);
  virtual void ClickCarButtonByAd(int carId);
  virtual void OpenCarModelDispatchWindow(Table& /*car*/, int /*catWalkIndex*/) {}  // -1 for a stand
  virtual bool IsBlockByLeftMenu(Vec2 /*scenePos*/) const { return false; }

 private:
  static HomeScreen* current;
};

}  // namespace Tamber::inline Scene
