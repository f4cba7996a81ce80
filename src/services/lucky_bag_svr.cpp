#include "services/lucky_bag_svr.h"

#include "app/events/user_events.h"
#include "data/constants/ad_names.h"
#include "data/tables/daily_reward_config.h"
#include "engine/types/make_instance.h"
#include "services/ad_control_svr.h"
#include "services/damaged_record.h"
#include "services/store_scene_earning_svr.h"
#include "services/task_achievement_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::LuckyBagSvr>;

namespace Tamber {

namespace {

const LuckyBagConfigAccessor& Table() { return *LuckyBagConfigAccessor::INSTANCE; }

}  // namespace

void LuckyBagSvr::AfterLoad() { ClampToRange("lucky bag number", data.alreadyReceivedNumber, 0); }

void LuckyBagSvr::PostInit() {
  DailyRecordSvr::PostInit();
  const std::int64_t interval = Table().GetPerReceiveIntervalTimeMs();
  const std::int64_t rest =
      interval - DateUtil::GetPassedMillisecond(data.lastReceiveTimestampMs, DateUtil::GetCurMillisecond());
  // A clock that was set back must not lengthen the wait.
  receiveTimeCountDown = std::max<std::int64_t>(std::min(rest, interval), 0);
}

void LuckyBagSvr::OnEachRefresh(int ms) {
  receiveTimeCountDown = std::max<std::int64_t>(receiveTimeCountDown - ms, 0);
}

void LuckyBagSvr::ResetDailyData() {
  data.alreadyReceivedNumber = 0;
  data.lastReceiveTimestampMs = receiveTimeCountDown = 0;
  LuckyBagEventHolder::ON_LUCKY_BAG_REFRESH_TIME.Invoke();
}

bool LuckyBagSvr::ReachReceiveLimitNumber() const {
  return AdControlSvr::INSTANCE->CannotWatchRewardAd(RewardAdControlName::LUCKY_BAG);
}

BigNumber LuckyBagSvr::GetLuckyBagCoinNumber() {
  return luckyBagCoinNumber = StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerSecondEarning() *
                              Table().GetCoinRewardComputeSecond();
}

// The last advertisement of the day is counted before its bag is opened. That bag must still be paid.
bool LuckyBagSvr::CanReceive() const {
  const bool isAdUnpaid =
      AdControlSvr::INSTANCE->GetRewardAdCount(RewardAdControlName::LUCKY_BAG) > data.alreadyReceivedNumber;
  return !DuringReceiveCooling() && (isAdUnpaid || !ReachReceiveLimitNumber());
}

bool LuckyBagSvr::ReceiveCoin() {
  if (!CanReceive() || !UserSvr::INSTANCE->Earn(luckyBagCoinNumber, CoinIncreaseReasonEnum::LUCKY_BAG))
    return false;
  CountBag();
  return true;
}

bool LuckyBagSvr::ReceiveDiamond() {
  if (!CanReceive() || !UserSvr::INSTANCE->IncreaseDiamond(Table().GetDiamondRewardNumber())) return false;
  CountBag();
  return true;
}

void LuckyBagSvr::CountBag() {
  ++data.alreadyReceivedNumber;
  data.lastReceiveTimestampMs = DateUtil::GetCurMillisecond();
  if (!ReachReceiveLimitNumber()) receiveTimeCountDown = Table().GetPerReceiveIntervalTimeMs();
  MarkSave();
  TaskAchievementSvr::INSTANCE->AddProcess(TaskAchievementCategoryEnum::BANK,
                                           TaskAchievementConditionKeyEnum::RECEIVE_LUCKY_BAG, 1);
  if (data.alreadyReceivedNumber == Table().GetMaxReceiveNumberDaily()) {
    LuckyBagEventHolder::ON_LUCKY_BAG_NOT_NUM.Invoke();
  }
}

bool LuckyBagSvr::CheckShouldAutoShowLuckyBagWindow() const {
  return shouldAutoShowLuckyBagWindow &&
         UserSvr::INSTANCE->GetLevel() >= Table().GetMinLevelForAutoShowLuckyBagWindow() &&
         !ReachReceiveLimitNumber() && !DuringReceiveCooling();
}

}  // namespace Tamber
