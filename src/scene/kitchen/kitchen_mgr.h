#pragma once

#include <vector>

#include "framework/click_mask.h"
#include "scene/abstract_store_scene_component.h"
#include "scene/kitchen/dish_table.h"
#include "scene/kitchen/fan.h"
#include "scene/kitchen/kitchen_waiting_order_list_view.h"

namespace Tamber {

class Chef;

// Where a showroom builds its cars: gives each order to the first free chef, puts the finished keys on their
// table and calls a waiter for them. A finger that presses on it makes everybody hurry.
class KitchenMgr : public AbstractStoreSceneComponent {
 public:
  Ref<Object> chefHolder;  // the chefs are its children
  Ref<KitchenWaitingOrderListView> kitchenWaitingOrderListView;
  Ref<DishTable> dishTable;
  Ref<Fan> fan;
  Ref<ClickMask> mouseDownAddSpeedMask;  // where the finger presses
  SHARED_COMPONENT(KitchenMgr, AbstractStoreSceneComponent, chefHolder, kitchenWaitingOrderListView,
                   dishTable, fan, mouseDownAddSpeedMask)

  std::vector<Ref<Chef>> chefList;

  void Init() override;
  void Clear();

  void SetChefFlowEnable(bool value);  // while it is off nobody can be hurried, and the fan is silent

  Chef* GetFreeChef() const;
  bool CheckIsAllChefFree() const;
  void CheckHasNextOrderProcess();
  void OnCookComplete(const OrderPtr& order, const Chef* chef);
  void ProcessOrderCancel();  // one of those that waited

  // The keys on the table, oldest first.
  const std::vector<OrderPtr>& GetCurWaitForServeDishOrderList() const { return curWaitForServeDishOrder; }
  void WaiterTakeOneDish(const OrderPtr& order);
  Vec2 GetDishPosByOrderData(const OrderPtr& order) const { return dishTable->GetDishPosByOrder(order); }

  Vec2 GetWaitingOrderListViewPos() const;  // from where the notes fly to the chefs
  Vec2 GetKitchenWaitingOrderListLastItemPos() const { return kitchenWaitingOrderListView->GetLastItemPos(); }
  Vec2 GetChefPosForTutorialUnlockChef() const;
  Vec2 GetClickAreaPos() const;
  Vec2 GetClickAreaSize() const;

 private:
  void UpdateAllChef();
  void FitPressArea();
  void AddEvent();
  void OnChefNumUpgrade(int unlockChefId);
  void OnChefMouseDown();
  void OnChefMouseUp();
  void FullLevelState(bool state);
  bool HadSpeedUpHelper() const;
  void RefreshFanWork();

  std::vector<OrderPtr> curWaitForServeDishOrder;
  bool isChefFlowEnable = true;
  bool isMouseDown = false;
  bool fullLevel = false;
};

}  // namespace Tamber
