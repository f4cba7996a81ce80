#include "services/bank_svr.h"

#include "app/events/user_events.h"
#include "data/tables/bank_config.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "services/damaged_record.h"
#include "services/store_scene_earning_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::BankSvr>;

namespace Tamber {

void BankSvr::AfterLoad() {
  for (int* count :
       {&data.resWatchAdCount, &data.todayBuySceneProfitEarningCount, &data.todayBuyModelCount}) {
    ClampToRange("bank count", *count, 0);
  }
}

// ---- Diamonds for advertisements ----

void BankSvr::AddWatchAdCount() {
  ++data.resWatchAdCount;
  BankEventHolder::ON_BANK_RES_AD_COUNT_CHANGE.Invoke();
  MarkSave();
}

bool BankSvr::CheckAdCountCanBuyDiamond() const {
  return data.resWatchAdCount >= BankConfigAccessor::AD_COUNT_BUY_DIAMOND_COST_NUM;
}

bool BankSvr::AdCountBuyDiamond() {
  if (!CheckAdCountCanBuyDiamond()) return false;
  UserSvr::INSTANCE->IncreaseDiamond(BankConfigAccessor::AD_COUNT_BUY_DIAMOND_GET_NUM);
  data.resWatchAdCount -= BankConfigAccessor::AD_COUNT_BUY_DIAMOND_COST_NUM;
  BankEventHolder::ON_BANK_RES_AD_COUNT_CHANGE.Invoke();
  MarkSave();
  return true;
}

// ---- Coins for diamonds ----

BigNumber BankSvr::GetEarning(std::int64_t seconds) const {
  return StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerSecondEarning() *
         static_cast<float>(seconds);
}

// The bank takes no diamonds when the showrooms earn nothing.
BigNumber BankSvr::SellEarning(std::int64_t seconds, int costDiamond) {
  const BigNumber coin = GetEarning(seconds);
  if (coin <= 0 || !UserSvr::INSTANCE->ReduceDiamond(costDiamond)) return 0;
  UserSvr::INSTANCE->Earn(coin, CoinIncreaseReasonEnum::BANK_EXCHANGE);
  return coin;
}

BigNumber BankSvr::ExchangeCoin(int id) {
  const BankCoinConfig* pack = BankConfigAccessor::INSTANCE->GetBankCoinConfig(id);
  return pack ? SellEarning(pack->earnCoinProfitTimeMs / 1000, pack->costDiamond) : 0;
}

bool BankSvr::BuyDailySceneProfitEarning(BigNumber& earningNum) {
  earningNum = 0;
  if (CheckDailySceneProfitEarningHasReachBuyCountLimit()) return false;
  const int count = data.todayBuySceneProfitEarningCount;
  const BankConfigAccessor& table = *BankConfigAccessor::INSTANCE;
  earningNum = SellEarning(table.GetDailySceneProfitEarningMinuteNum(count) * 60,
                           table.GetDailySceneProfitEarningCostDiamondNum(count));
  if (earningNum == 0) return false;
  ++data.todayBuySceneProfitEarningCount;
  data.lastBuySceneProfitEarningTimeMs = DateUtil::GetCurMillisecond();
  MarkSave();
  return true;
}

// ---- Today's purchases ----

void BankSvr::CheckNewDay() {
  const std::int64_t now = DateUtil::GetCurMillisecond();
  if (DateUtil::IsSameDay(now, data.lastBuySceneProfitEarningTimeMs)) return;
  data.lastBuySceneProfitEarningTimeMs = now;
  data.todayBuySceneProfitEarningCount = data.todayBuyModelCount = 0;
  MarkSave();
}

int BankSvr::GetDailySceneProfitEarningBuyCount() {
  CheckNewDay();
  return data.todayBuySceneProfitEarningCount;
}

int BankSvr::GetDailyModelBuyCount() {
  CheckNewDay();
  return data.todayBuyModelCount;
}

bool BankSvr::CheckDailySceneProfitEarningHasReachBuyCountLimit() {
  return std::cmp_greater_equal(GetDailySceneProfitEarningBuyCount(),
                                BankConfigAccessor::DAILY_SCENE_PROFIT_EARNING_ITEM_COST_DIAMOND_LIST.size());
}

bool BankSvr::CheckDailyModelHasReachBuyCountLimit() {
  return std::cmp_greater_equal(GetDailyModelBuyCount(),
                                BankConfigAccessor::DAILY_MODEL_ITEM_COST_DIAMOND_LIST.size());
}

void BankSvr::AddBuyModelCount() {
  CheckNewDay();
  ++data.todayBuyModelCount;
  MarkSave();
}

void BankSvr::ResetDailySceneProfitEarningBuyCount() {
  constexpr std::int64_t DAY = 24 * 60 * 60 * 1000;
  data.lastBuySceneProfitEarningTimeMs -= DAY;
  CheckNewDay();
}

}  // namespace Tamber
