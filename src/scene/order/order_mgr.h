#pragma once

#include <vector>

#include "scene/abstract_store_scene_component.h"
#include "scene/order/order_data.h"

namespace Tamber {

struct BigStomachKingOrderData;

class Guest;

// The order book of a showroom: makes and numbers the orders, keeps those that wait for a chef in a queue,
// and strikes out those of buyers who have lost their patience.
class OrderMgr : public AbstractStoreSceneComponent {
 public:
  SHARED_COMPONENT(OrderMgr, AbstractStoreSceneComponent)

  void Init() override;

  // The order of a seated buyer: the car beside which he sits.
  OrderPtr CreateNormalOrderByTable(Guest* guest);
  // The same, as far along as the dice will have it; for a showroom that opens in the middle of its business.
  OrderPtr CreatRanOrderForGuest(Guest* guest);
  OrderPtr CreateOneOrderByDishId(int dishId);
  // A selection of cars for a rich guest. It is not in the book, and no chef hears of it.
  std::shared_ptr<BigStomachKingOrderData> CreateOrderForBigStomachKing();
  int GetOrderUnitId() { return ++orderUnitId; }
  ItemConfig GetNormalOrderItemConfig() const;  // a random car of the showroom
  ItemConfig GetNormalOrderItemConfig(int dishId) const;

  void OrderPlaceOrder(const OrderPtr& order);  // from now on it waits for a chef
  void OrderComplete(const OrderPtr& order);
  void TryRemoveTaskAndOrder(const OrderPtr& order);

  OrderPtr GetNextWaitForProcessOrder() const;  // stays in the queue
  const std::vector<OrderPtr>& GetWaitForChefProcessOrderList() const { return waitForChefProcessOrderList; }
  const std::vector<OrderPtr>& GetTotalOrderList() const { return totalOrderList; }
  Guest* GetLastWaitForPlaceOrderGuest() const;

  static BigNumber ComputedOrderTotalGetCoin(const ItemConfig& item, bool includeDoubleEarn);

 private:
  OrderPtr GetCommonOrderData();
  void LeaveChefQueue(const OrderPtr& order);
  void WithdrawTask(const OrderPtr& order);

  std::vector<OrderPtr> totalOrderList;
  std::vector<OrderPtr> waitForChefProcessOrderList;
  int orderUnitId = 0;
};

}  // namespace Tamber
