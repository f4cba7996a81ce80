#include "services/item_not_enough_svr.h"

#include "app/events/app_events.h"
#include "data/constants/feature_module_config.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "services/damaged_record.h"
#include "services/store_scene_earning_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::ItemNotEnoughSvr>;

namespace Tamber {

void ItemNotEnoughSvr::AfterLoad() {
  ClampToRange("coin gifts", data.totalReceiveCoinNum, 0);
  ClampToRange("coin gifts of today", data.todayReceiveCoinNum, 0);
  CheckNewDay();
}

void ItemNotEnoughSvr::PostInit() {
  TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, &ItemNotEnoughSvr::CheckNewDay);
}

void ItemNotEnoughSvr::CheckNewDay() {
  const std::int64_t today = DateUtil::GetTodayFirstMillisecond();
  if (data.todayFirstMillisecond == today) return;
  data.todayFirstMillisecond = today;
  data.todayReceiveCoinNum = 0;
  MarkSave();
}

int ItemNotEnoughSvr::GetRewardCoinEarningPerSecond() const {
  return ItemNotEnoughModuleConfig::GetRewardCoinEarningSecondByRewardNum(data.todayReceiveCoinNum);
}

BigNumber ItemNotEnoughSvr::GetCanReceiveCoin() const {
  return StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerSecondEarning() *
         GetRewardCoinEarningPerSecond();
}

bool ItemNotEnoughSvr::CheckNeedCoinNotTooMuch(BigNumber totalNeedCoin) const {
  const BigNumber lack = totalNeedCoin - UserSvr::INSTANCE->GetCoin();
  return lack > 0 && GetCanReceiveCoin() >= lack;
}

void ItemNotEnoughSvr::ReceiveCoin() {
  const BigNumber coin = GetCanReceiveCoin();
  UserSvr::INSTANCE->Earn(coin, CoinIncreaseReasonEnum::ITEM_NOT_ENOUGH);
  ++data.totalReceiveCoinNum;
  ++data.todayReceiveCoinNum;
  MarkSave();
}

}  // namespace Tamber
