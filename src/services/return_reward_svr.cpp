/*
 * Finds out at the start whether the player was away long enough, and hands out a reward worked
 * out from his offline earnings. Two saved counters carry the state: PostInit raises the returns,
 * ReceiveReward the rewards received. GetReturnRewardList has to run before ReceiveReward, which
 * refuses while the list is empty.
 */
#include "services/return_reward_svr.h"

#include "data/tables/daily_reward_config.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "services/damaged_record.h"
#include "services/item_svr.h"
#include "services/store_scene_earning_svr.h"
#include "services/time_filter_svr.h"

template class engine::Instance<Tamber::ReturnRewardSvr>;

namespace Tamber {

void ReturnRewardSvr::AfterLoad() {
  ClampToRange("number of returns", data.returnNum, 0);
  ClampToRange("number of return rewards", data.receiveNum, 0);
}

void ReturnRewardSvr::PostInit() {
  if (!CheckOfflineTimeEnough()) return;
  // Saved at once, so the return still counts after a restart, when the absence is short again: 3
  // returns against 2 rewards leave one due.
  ++data.returnNum;
  MarkSave();
}

bool ReturnRewardSvr::CheckOfflineTimeEnough() const {
  return DateUtil::GetPassedMillisecond(TimeFilterSvr::INSTANCE->GetLastLogoutMs(),
                                        DateUtil::GetCurMillisecond()) >
         ReturnRewardConfigAccessor::INSTANCE->GetMinOfflineTime();
}

bool ReturnRewardSvr::HasReceiveNum() const {
  return data.receiveNum < ReturnRewardConfigAccessor::INSTANCE->GetMaxReceiveNum();
}

const std::vector<ItemConfig>& ReturnRewardSvr::GetReturnRewardList() {
  // Built once and then kept, so the coins shown are the coins given even if the earnings change
  // in between.
  if (rewardList.empty()) {
    const ReturnRewardConfig& config = ReturnRewardConfigAccessor::INSTANCE->GetRewardConfig();
    const BigNumber coin =
        StoreSceneEarningSvr::INSTANCE->GetOfflineAllStoreScenePerMinuteEarning() * config.coinRewardMinute;
    rewardList = {{.type = ItemTypeEnum::COIN, .number = coin},
                  {.type = ItemTypeEnum::DIAMOND, .number = config.diamond},
                  {.type = ItemTypeEnum::BUFF_EFFECT,
                   .id = static_cast<int>(GlobalBuffTypeEnum::DOUBLE_EARNING),
                   .number = config.doubleEarnBuffEffectTime}};
  }
  return rewardList;
}

bool ReturnRewardSvr::ReceiveReward() {
  if (!HasReturnReward() || rewardList.empty()) return false;
  // The exchange empties the list as it is handed over, so a later reward is worked out anew.
  ItemSvr::INSTANCE->IncreaseMultipleItem(std::exchange(rewardList, {}), true,
                                          CoinIncreaseReasonEnum::UNKNOWN);
  ++data.receiveNum;
  MarkSave();
  return true;
}

}  // namespace Tamber
