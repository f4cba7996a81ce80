#pragma once

#include <string>
#include <vector>

#include "data/constants/special_guest_module_config.h"
#include "data/enums/person_enums.h"
#include "scene/order/order_data.h"

namespace Tamber {

class BigStomachKing;

// What a rich guest buys: a car from each of his waiters, all at one price. Together they bring what all
// showrooms earn in some minutes, or the prices of the cars if that is more.
struct BigStomachKingOrderData : OrderDataBase {
  int id = 0;  // counted with all orders of the showroom
  BigStomachKingOrderStateEnum state = BigStomachKingOrderStateEnum::WaitForEat;
  int sceneId = 0;
  int seatId = 0;
  Ref<StoreSceneFacade> facade;
  Ref<BigStomachKing> bigStomachKing;
  std::vector<ItemConfig> itemList;                        // the cars, over and over again
  BigNumber settleCoin;                                    // for each of them
  BigNumber excludeDoubleEarnSettleCoin;                   // the same without the boost of all earnings
  bool useEarningCoin = false;                             // what the showrooms earn is more
  bool enableDoubleEarn = false;                           // when the price was last made
  std::string showCoinText;                                // "15k(+7500)", made when he pays
  std::size_t index = 0;                                   // of the item handed out last
  int toPay = BigStomachKingModuleConfig::GEN_WAITER_NUM;  // cars

  void InitOrderCoin();
  void RefreshOrderCoin();
  BigNumber GetTotalOrderCoin(bool includeDoubleEarning) const;
  void Owe() const;                            // what he has yet to pay is his debt from now on
  BigNumber DoSettle(const ItemConfig& item);  // he pays for one car, which all cost the same
  // He pays for the rest, when the player leaves and may not come back. What he is still brought has been paid then.
  void SettleInAdvance();
  const ItemConfig& GetNextItem();  // what his next waiter brings

 private:
  void Pay(int cars);
};

}  // namespace Tamber
