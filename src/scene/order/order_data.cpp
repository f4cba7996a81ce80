#include "scene/order/order_data.h"

#include "scene/order/order_mgr.h"
#include "scene/store_scene_facade.h"
#include "services/car_svr.h"
#include "services/hot_sell_svr.h"
#include "services/user_svr.h"

namespace Tamber {

std::shared_ptr<CarAttributeData> OrderData::GetNormalDishData() const {
  return item.type == ItemTypeEnum::CAR ? CarSvr::INSTANCE->GetNormalCarOrRocketData(item.id) : nullptr;
}

BigNumber OrderData::ComputedOrderTotalGetCoin(bool includeDoubleEarn) const {
  return OrderMgr::ComputedOrderTotalGetCoin(item, includeDoubleEarn);
}

BigNumber OrderData::OrderSettle() {
  const BigNumber total = ComputedOrderTotalGetCoin(true);
  const BigNumber extra = total - ComputedOrderTotalGetCoin(false);
  showEarnCoinText = total.GetShowString();
  if (extra > 0) showEarnCoinText += "(+" + extra.GetShowString() + ")";
  if (!HotSellSvr::INSTANCE->hotSelling) {
    UserSvr::INSTANCE->Earn(total, CoinIncreaseReasonEnum::FINISH_NORMAL_GUEST_ORDER);
  }
  return total;
}

void OrderData::CheckAndInitHotSellEachGetCoin() {
  if (hasHotSellEachGetCoinInit) return;
  hasHotSellEachGetCoinInit = true;
  hotSellEachGetCoinAfterAddPercent =
      ComputedOrderTotalGetCoin(true) * HotSellModuleConfig::HOT_SELL_PER_SETTLE_RATE_PERCENT;
}

BigNumber OrderData::GetHotSellEachRealGetCoin() {
  CheckAndInitHotSellEachGetCoin();
  ++hotSellGetEachGetCoinTime;
  if (hotSellSharesInAdvance == 0) return hotSellEachGetCoinAfterAddPercent;
  --hotSellSharesInAdvance;
  return {};
}

BigNumber OrderData::GetHotSellOrderFinalRealRestCoin() {
  CheckAndInitHotSellEachGetCoin();
  return hotSellEachGetCoinAfterAddPercent *
         std::max(GetHotSellRestGetCoinTime() - hotSellSharesInAdvance, 0);
}

BigNumber OrderData::TakeHotSellRestInAdvance() {
  const BigNumber rest = GetHotSellOrderFinalRealRestCoin();
  hotSellSharesInAdvance = std::max(GetHotSellRestGetCoinTime(), 0);
  return rest;
}

}  // namespace Tamber
