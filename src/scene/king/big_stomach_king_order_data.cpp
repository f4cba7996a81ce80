#include "scene/king/big_stomach_king_order_data.h"

#include "scene/order/order_mgr.h"
#include "services/global_buff_svr.h"
#include "services/guest_svr.h"
#include "services/store_scene_earning_svr.h"
#include "services/user_svr.h"

namespace Tamber {

namespace {

using Config = BigStomachKingModuleConfig;

BigNumber GetEarning(bool includeDoubleEarning) {
  StoreSceneEarningSvr& showrooms = *StoreSceneEarningSvr::INSTANCE.Get();
  const BigNumber perSecond = includeDoubleEarning ? showrooms.GetOnlineAllStoreScenePerSecondEarning()
                                                   : showrooms.GetOfflineAllStoreScenePerSecondEarning();
  return perSecond * Config::BIG_STOMACH_KING_PROFIT_TIME_SEC;
}

}  // namespace

BigNumber BigStomachKingOrderData::GetTotalOrderCoin(bool includeDoubleEarning) const {
  BigNumber total;
  for (std::size_t i = 0; i < Config::GEN_WAITER_NUM && !itemList.empty(); ++i) {
    total = total + OrderMgr::ComputedOrderTotalGetCoin(itemList[i % itemList.size()], includeDoubleEarning);
  }
  return total;
}

void BigStomachKingOrderData::InitOrderCoin() {
  useEarningCoin = GetEarning(true) > GetTotalOrderCoin(true);
  RefreshOrderCoin();
}

void BigStomachKingOrderData::RefreshOrderCoin() {
  enableDoubleEarn = GlobalBuffSvr::INSTANCE->CheckBuffEnable(GlobalBuffTypeEnum::DOUBLE_EARNING);
  const auto share = [this](bool includeDoubleEarning) {
    const BigNumber total =
        useEarningCoin ? GetEarning(includeDoubleEarning) : GetTotalOrderCoin(includeDoubleEarning);
    return total / Config::GEN_WAITER_NUM;
  };
  settleCoin = share(true);
  excludeDoubleEarnSettleCoin = share(false);
}

BigNumber BigStomachKingOrderData::DoSettle(const ItemConfig& /*item*/) {
  Pay(1);
  const BigNumber extra = settleCoin - excludeDoubleEarnSettleCoin;
  showCoinText = settleCoin.GetShowString();
  if (extra > 0) showCoinText += "(+" + extra.GetShowString() + ")";
  return settleCoin;
}

void BigStomachKingOrderData::Owe() const { GuestSvr::INSTANCE->SetKingDebt(settleCoin * toPay); }

void BigStomachKingOrderData::SettleInAdvance() { Pay(toPay); }

// The price is looked at each time, as the boost may start or end while he is here. What has been paid keeps its own.
void BigStomachKingOrderData::Pay(int cars) {
  if (toPay == 0) return;
  if (enableDoubleEarn != GlobalBuffSvr::INSTANCE->CheckBuffEnable(GlobalBuffTypeEnum::DOUBLE_EARNING)) {
    RefreshOrderCoin();
  }
  toPay -= cars;
  Owe();
  UserSvr::INSTANCE->Earn(settleCoin * cars, CoinIncreaseReasonEnum::FINISH_BIG_STOMACH_KING_ORDER);
}

const ItemConfig& BigStomachKingOrderData::GetNextItem() {
  index = (index + 1) % itemList.size();
  return itemList[index];
}

}  // namespace Tamber
