#pragma once

#include "data/records/staff_data.h"
#include "effects/fly_order_item.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/ui/image.h"
#include "scene/kitchen/bbq_desk.h"
#include "scene/order/order_data.h"
#include "scene/person/person_base.h"

namespace Tamber {

ENUMERATION(ChefAniEnum, FREE, COOK1, COOK2, COOK3)

// A mechanic, who builds one ordered car after another at his desk.
class Chef : public PersonBase {
 public:
  Ref<SpriteRenderer> dishSpriteRenderer;   // the key in the making
  Ref<SpriteRenderer> orderSpriteRenderer;  // the mark that he has an order
  Ref<Object> progressBarContainer;
  Ref<Image> progressBarImg;
  Ref<BbqDesk> bbqDesk;
  Ref<Object> lockImgGameObj;  // shown until he is hired
  COMPONENT(Chef, PersonBase, dishSpriteRenderer, orderSpriteRenderer, progressBarContainer, progressBarImg,
            bbqDesk, lockImgGameObj)

  void UpdateData(const ChefData& data, StoreSceneFacade* theFacade);
  void Remove();

  bool GetIsChefFree() const { return curState == ChefStateEnum::Free && isUnlock && cookEnable; }
  bool GetIsChefCooking() const { return curState == ChefStateEnum::Cooking; }
  bool IsUnlock() const { return isUnlock; }
  Vec2 GetDishWorldPos() const;

  // He takes the order, at once or when its note has flown to him.
  void HandleOrder(const OrderPtr& order, bool playAni);
  // The player's finger, or who stands in for it, makes him hurry.
  void OnMouseDown();
  void OnMouseUp();
  void SetFullLevel(bool state) { fullLevel = state; }

  std::string GetAniName(AniFlow ani) const override;
  std::string GetSkinName(const std::string& skinKey) const override { return skinKey; }

  bool cookEnable = true;  // not while he is being introduced

 private:
  void StartWork();
  void SwitchState(ChefStateEnum state);
  void RealCookStart();
  void StartCookWork();
  void PlayDishProgressBarAnim(float wholeSeconds);
  void CookComplete();
  void ClearDesk();
  float GetCookTime() const;
  float GetHurriedCookTime() const;
  bool HadChefSpeedUpBuff() const;
  void UpdateCookTime();

  int chefId = 0;
  bool isUnlock = false;
  bool hasFixBbqDeskPos = false;
  OrderPtr orderData;
  Ref<StoreSceneFacade> facade;
  ChefStateEnum curState = ChefStateEnum::None;
  TweenHandle cookTweener;              // of the progress bar
  Ref<FlyOrderItem> demandFlyEffector;  // the note on its way to him
  bool isMouseDown = false;
  bool fullLevel = false;
};

}  // namespace Tamber
