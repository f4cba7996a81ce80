#pragma once

#include <vector>

#include "engine/drawing/sprite_renderer.h"
#include "engine/text/world_text.h"
#include "scene/order/order_data.h"

namespace Tamber {

class Chef;

// The table on which the keys of finished cars wait for a waiter. Keys that find no place on it are counted
// on a badge.
class DishTable : public Component {
 public:
  std::vector<Ref<SpriteRenderer>> showingDishPoint;  // the places
  Ref<WorldText> notShowOrderDishNumText;             // its parent is the badge
  bool getDishUpper = false;                          // waiters take the keys from above, not from below
  COMPONENT(DishTable, Component, showingDishPoint, notShowOrderDishNumText, getDishUpper)

  void UpdateData(StoreSceneFacade* theFacade);
  void PushDishToTable(const OrderPtr& order, const Chef* chef);  // from the chef's desk, if there is one
  void OnWaitToServeDishOrderListUpdate(const OrderPtr& order);   // a waiter has taken that key
  Vec2 GetDishPosByOrder(const OrderPtr& order) const;            // where he stands to take it

 private:
  void PutOrderToTable(std::size_t index, const OrderPtr& order, const Chef* chef);
  void UpdateNotShowOrderDishNumText();

  std::vector<Vec2> showingDishOriginPoint;
  std::vector<OrderPtr> showingOrderList;  // by place; null is free
  Ref<StoreSceneFacade> facade;
};

}  // namespace Tamber
