#include "scene/order/order_mgr.h"

#include <algorithm>

#include "data/tables/car_config_accessor.h"
#include "engine/platform/log.h"
#include "framework/random_util.h"
#include "scene/guest/guest.h"
#include "scene/king/big_stomach_king_order_data.h"
#include "scene/kitchen/kitchen_mgr.h"
#include "scene/staff/task_mgr.h"
#include "scene/store_scene_facade.h"
#include "scene/table/table.h"
#include "scene/table/table_mgr.h"
#include "services/car_svr.h"

namespace Tamber {

const ComponentRegistration<OrderMgr> OrderMgr::registration;

void OrderMgr::Init() {
  facade->orderStartCookEvent.AddListener(this, &OrderMgr::LeaveChefQueue);
  facade->orderCookCompleteEvent.AddListener(this, &OrderMgr::LeaveChefQueue);
  facade->guestWaitPlaceOrderAngryAndLeaveEvent.AddListener(this, &OrderMgr::TryRemoveTaskAndOrder);
  facade->guestWaitCookAngryAndLeaveEvent.AddListener(this, &OrderMgr::TryRemoveTaskAndOrder);
  facade->guestTalkEvent.AddListener(this, &OrderMgr::TryRemoveTaskAndOrder);
  facade->guestDemandClickEvent.AddListener(this, &OrderMgr::WithdrawTask);
  facade->dirtyPlateClickEvent.AddListener(this, &OrderMgr::WithdrawTask);
}

// ---- Making orders ----

OrderPtr OrderMgr::GetCommonOrderData() {
  const auto order = std::make_shared<OrderData>();
  order->id = GetOrderUnitId();
  order->sceneId = GetSceneId();
  order->facade = facade;
  totalOrderList.push_back(order);
  return order;
}

OrderPtr OrderMgr::CreateOneOrderByDishId(int dishId) {
  const OrderPtr order = GetCommonOrderData();
  order->item = GetNormalOrderItemConfig(dishId);
  return order;
}

OrderPtr OrderMgr::CreateNormalOrderByTable(Guest* guest) {
  const Seat* seat = facade->tableMgr->GetAimSeat(guest->data->seatIdx);
  if (!seat) return nullptr;
  const OrderPtr order = CreateOneOrderByDishId(seat->table->DishId());
  order->guest = guest;
  order->seatId = seat->SeatIdInScene();
  return order;
}

OrderPtr OrderMgr::CreatRanOrderForGuest(Guest* guest) {
  // The first state stands there twice, as waiting to order is what guests do most.
  static constexpr std::array ranGuestStateList{OrderStateEnum::WAIT_FOR_PLACE_ORDER,
                                                OrderStateEnum::WAIT_FOR_PLACE_ORDER,
                                                OrderStateEnum::WAIT_FOR_PROCESS_BY_CHEF,
                                                OrderStateEnum::COOKING,
                                                OrderStateEnum::WAIT_FOR_SERVE_DISH,
                                                OrderStateEnum::EATING,
                                                OrderStateEnum::ORDER_FINISH};
  const OrderPtr order = CreateNormalOrderByTable(guest);
  if (order) order->SetState(RandomUtil::RandomElement(ranGuestStateList));
  return order;
}

std::shared_ptr<BigStomachKingOrderData> OrderMgr::CreateOrderForBigStomachKing() {
  constexpr int ITEMS = 15;
  const auto order = std::make_shared<BigStomachKingOrderData>();
  order->id = GetOrderUnitId();
  order->sceneId = GetSceneId();
  order->facade = facade;
  for (int i = 0; i < ITEMS; ++i) order->itemList.push_back(GetNormalOrderItemConfig());
  order->InitOrderCoin();
  return order;
}

ItemConfig OrderMgr::GetNormalOrderItemConfig() const {
  const auto cars = CarSvr::INSTANCE->GetAllUnlockCarDataBySceneId(GetSceneId());
  return cars.empty() ? ItemConfig{ItemTypeEnum::CAR}
                      : GetNormalOrderItemConfig(RandomUtil::RandomElement(cars)->dishId);
}

ItemConfig OrderMgr::GetNormalOrderItemConfig(int dishId) const {
  const auto car = CarSvr::INSTANCE->GetNormalCarOrRocketData(dishId);
  return {.type = ItemTypeEnum::CAR, .id = dishId, .level = car ? car->level : 0};
}

// ---- Their way ----

void OrderMgr::OrderPlaceOrder(const OrderPtr& order) {
  if (order->orderStateEnum > OrderStateEnum::WAIT_FOR_PLACE_ORDER) {
    LogWarning("order check out repeat");
    return;
  }
  if (!std::ranges::count(totalOrderList, order)) return;  // cancelled on its way to the board
  waitForChefProcessOrderList.push_back(order);
  order->SetState(OrderStateEnum::WAIT_FOR_PROCESS_BY_CHEF);
  facade->orderPlaceOrderEvent.Invoke(order);
}

void OrderMgr::LeaveChefQueue(const OrderPtr& order) { std::erase(waitForChefProcessOrderList, order); }

void OrderMgr::OrderComplete(const OrderPtr& order) {
  if (!order) return;
  order->SetState(OrderStateEnum::ORDER_FINISH);
  std::erase(totalOrderList, order);
}

void OrderMgr::TryRemoveTaskAndOrder(const OrderPtr& order) {
  const OrderPtr kept = order;  // whoever asks may be about to forget it
  if (!kept || std::erase(totalOrderList, kept) == 0) return;
  LeaveChefQueue(kept);
  facade->orderCancelEvent.Invoke(kept);
  WithdrawTask(kept);
  facade->kitchenMgr->ProcessOrderCancel();
}

void OrderMgr::WithdrawTask(const OrderPtr& order) { facade->taskMgr->CancelTaskByOrder(order); }

// ---- Questions ----

OrderPtr OrderMgr::GetNextWaitForProcessOrder() const {
  return waitForChefProcessOrderList.empty() ? nullptr : waitForChefProcessOrderList.front();
}

Guest* OrderMgr::GetLastWaitForPlaceOrderGuest() const {
  if (Guest* guest = facade->taskMgr->GetLastWaitForPlaceOrderGuest()) return guest;
  const auto latest = std::find_if(totalOrderList.rbegin(), totalOrderList.rend(), [](const OrderPtr& order) {
    return order->orderStateEnum == OrderStateEnum::WAIT_FOR_PLACE_ORDER;
  });
  return latest == totalOrderList.rend() ? nullptr : (*latest)->guest.Get();
}

BigNumber OrderMgr::ComputedOrderTotalGetCoin(const ItemConfig& item, bool includeDoubleEarn) {
  const BaseCarConfig* car = CarConfigAccessor::INSTANCE->GetCarConfig(item.id);
  return car ? CarSvr::INSTANCE->CalculateSellCoinByTypeAndId(car->carType, car->id, includeDoubleEarn) : 0;
}

}  // namespace Tamber
