#pragma once

#include <memory>
#include <string>

#include "data/constants/hot_sell_module_config.h"
#include "data/enums/showroom_enums.h"
#include "data/records/item_config.h"
#include "engine/objects/tracked.h"

namespace Tamber {
class Guest;
class StoreSceneFacade;
class Waiter;

struct CarAttributeData;
struct WaiterTask;

struct OrderDataBase {
  virtual ~OrderDataBase() = default;
  virtual BigNumber OrderSettle() { return {}; }
};

// One buyer's purchase of one car. Its price is read when it is paid, not when it is ordered.
struct OrderData : OrderDataBase {
  static constexpr int HOT_SELL_GET_COIN_TIME =
      HotSellModuleConfig::HOT_SELL_SETTLE_NUM;  // shares in which a fever pays the price

  int id = 0;       // counts from 1 in each showroom
  ItemConfig item;  // the car
  OrderStateEnum orderStateEnum = OrderStateEnum::WAIT_FOR_PLACE_ORDER;
  int sceneId = 0;
  int seatId = 0;
  std::weak_ptr<WaiterTask> waiterTask;  // for as long as it waits, or a waiter has it
  Ref<Guest> guest;
  Ref<Waiter> waiter;  // who took the latest task
  Ref<StoreSceneFacade> facade;
  BigNumber hotSellEachGetCoinAfterAddPercent;
  bool hasHotSellEachGetCoinInit = false;
  std::string showEarnCoinText;  // "15k(+7500)", made when it is paid
  int hotSellGetEachGetCoinTime = 0;
  int hotSellSharesInAdvance = 0;

  void SetState(OrderStateEnum state) { orderStateEnum = state; }
  std::shared_ptr<CarAttributeData> GetNormalDishData() const;
  BigNumber ComputedOrderTotalGetCoin(bool includeDoubleEarn) const;

  // The buyer has his car: pays the price, unless a fever is paying it in shares.
  BigNumber OrderSettle() override;

  void CheckAndInitHotSellEachGetCoin();
  BigNumber GetHotSellEachRealGetCoin();         // counts as one share paid
  BigNumber GetHotSellOrderFinalRealRestCoin();  // what the shares so far lack of the price
  // The same, when the player leaves in the middle of a fever and may not come back to it. If he does, the
  // shares that were paid in advance are left out.
  BigNumber TakeHotSellRestInAdvance();
  int GetHotSellRestGetCoinTime() const { return HOT_SELL_GET_COIN_TIME - hotSellGetEachGetCoinTime; }
};

using OrderPtr = std::shared_ptr<OrderData>;

}  // namespace Tamber
