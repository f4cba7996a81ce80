#pragma once

#include <functional>

#include "data/enums/person_enums.h"
#include "engine/types/geometry.h"
#include "framework/big_number.h"
#include "framework/names.h"

namespace Tamber {

// What the showrooms ask of the home screen that they are part of. It overrides what it can do and calls Use
// with itself; everything else has a plain outcome here, so that the showrooms also live without it.
class HomeScreen {
 public:
  using Action = std::function<void()>;

  static HomeScreen& Current();
  static void Use(HomeScreen* screen);  // null: none
  virtual ~HomeScreen();

  virtual bool ShowsStoreScene(int /*sceneId*/) const { return true; }  // this one, and not the garage

  // Something that the home screen counts comes out of a buyer there.
  virtual void PlayHotSellCoinFly(Vec2 /*from*/) {}
  virtual void TryCreateHotSellStar(Vec2 /*pos*/) {}

  virtual void OnGuestAngryLeave() {}

  // For whoever needs the whole screen for a while: all buttons fade away, and the view rises above the
  // showroom.
  virtual void ShowHud(bool /*state*/) {}
  virtual void LiftCamera(float /*units*/) {}

  // The bar of a fever.
  virtual void IncreaseHotSellRealEarn(BigNumber /*coin*/) {}

  // Does what a tap on the car's button does: unlocks or upgrades it if the player can pay; or for an
  // advertisement.
  virtual void ClickCarButton(int carId);
  virtual void ClickCarButtonByAd(int carId);
  virtual bool IsBlockByLeftMenu(Vec2 /*scenePos*/) const { return false; }

  // A rich guest stands outside. The player looks at him, and lets him in or not; here he is let in at once.
  struct BigStomachKingOffer {
    BigStomachKingAppearReasonEnum reason;
    Action considered, accepted, refused;
  };
  virtual void OfferBigStomachKing(const BigStomachKingOffer& offer);
  virtual bool IsBigStomachKingOffered() const { return false; }  // and not yet answered
  virtual void SetBigStomachKingOfferRunning(bool /*state*/) {}
  virtual void ShowNoviceBtn() {}
  virtual bool IsWaiterTipsShowing() const { return false; }

 private:
  static HomeScreen* current;
};

}  // namespace Tamber
