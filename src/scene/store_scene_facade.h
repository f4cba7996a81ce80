#pragma once

#include <memory>

#include "app/events/event_types.h"
#include "data/records/store_scene_total_data.h"
#include "scene/abstract_store_scene_component.h"
#include "scene/store_scene_parts.h"

namespace Tamber {

class BigStomachKingInSceneMgr;
class DemandItem;
class GuestAngryClickItem;
class GuestColorEggTalkBubble;
class GuestComfortItem;
class GuestMgr;
class GuestTalkBubble;
class GuestWordMgr;
class OrderMgr;
class SeatItem;
class StoreScene;
class StoreSceneLayout;
class TableUnlockItem;
class TaskMgr;
class WaiterMgr;

// The hub of one showroom: all that runs in there finds each other here, and tells each other here what
// happens. Events that concern more than this showroom go over the holders of app/events.
class StoreSceneFacade : public Component, public StoreSceneParts {
 public:
  // Parents of pooled objects.
  Ref<Object> guestHolder, waiterHolder, seatItemHolder, orderBubbleHolder, guestAngryClickItemHolder,
      guestComfortItemHolder;
  SHARED_COMPONENT(StoreSceneFacade, Component, guestHolder, waiterHolder, seatItemHolder, orderBubbleHolder,
                   guestAngryClickItemHolder, guestComfortItemHolder)

  Ref<StoreScene> storeScene;
  std::shared_ptr<StoreSceneData> storeSceneData;
  bool hadActive = false;            // the showroom is open, and all below is there
  bool skillFullLevelState = false;  // everything that can be upgraded has its highest level

  // Added with the opening.
  Ref<GuestMgr> guestMgr;
  Ref<WaiterMgr> waiterMgr;
  Ref<OrderMgr> orderMgr;
  Ref<TaskMgr> taskMgr;
  Ref<GuestWordMgr> guestWordMgr;
  Ref<BigStomachKingInSceneMgr> bigStomachKingInSceneMgr;
  Ref<StoreSceneLayout> sceneLayout;

  // An order's way: the guest waits to order, it is placed, a chef takes it, the car is built.
  OrderEvent guestWaitPlaceOrderEvent;
  OrderEvent guestTalkEvent;
  OrderEvent orderPlaceOrderEvent;
  OrderEvent orderStartCookEvent;
  OrderEvent orderCookCompleteEvent;
  // The guest has lost patience before ordering, or while waiting for the car.
  OrderEvent guestWaitPlaceOrderAngryAndLeaveEvent;
  OrderEvent guestWaitCookAngryAndLeaveEvent;
  OrderEvent orderCancelEvent;
  WaiterTaskEvent taskCreateEvent;
  WaiterTaskEvent taskCancelEvent;
  // The player has tapped the bubble of a guest who wants to order, or the mark on a seat.
  OrderEvent guestDemandClickEvent;
  OrderEvent dirtyPlateClickEvent;

  // This showroom's upgrades.
  ChefSpeedUpgradeEventInFacade chefSpeedUpgradeEvent;  // level
  ChefNumUpgradeEventInFacade chefNumUpgradeEvent;      // the new chef
  PlainEvent guestUpgradeEvent;
  PlainEvent waiterNumUpgradeEvent;
  PlainEvent waiterSpeedUpgradeEvent;
  TableEventInFacade tableUnlockEvent;          // table
  TableUpgradeEventInFacade tableUpgradeEvent;  // table, level
  CarUnlockEvent carUnlockEvent;                // showroom, car
  CarUpgradeEvent carUpgradeEvent;
  RocketUpgradeEvent rocketUpgradeEvent;

  PlainEvent guestLineUpCreateOneGuest;  // one more waits outside
  PlainEvent bigDishFinishEvent;         // a rich guest has all his cars
  PlainEvent onAllSkillFullStartLevel;
  PlainEvent onAllSkillFullEndLevel;

  int GetSceneId() const { return storeSceneData ? storeSceneData->sceneId : -1; }

  static std::string LayoutPath(int sceneId);
  void ActiveScene();               // opens the showroom: loads its layout and starts all managers
  void SetRunning(bool isRunning);  // else time stands still in there
  void Clear();                     // sends the guests away and empties the kitchen

  // From the pools, below their holders.
  SeatItem* GetSeatItem();
  DemandItem* GetDemandItem();
  TableUnlockItem* GetTableUnlockItem();
  GuestAngryClickItem* CreateGuestAngryClickItem();
  GuestComfortItem* CreateGuestComfortItem();
  GuestTalkBubble* GetTalkBubble();
  GuestColorEggTalkBubble* GetColorEggTalkBubble();

 private:
  void LoadLayout();
};

}  // namespace Tamber
