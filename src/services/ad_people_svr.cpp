/*
 * Works out when a guest comes as a merchant, what he pays, and how diamonds raise that pay. The
 * counts of guests who came and left lead ShouldShowAdPeople to one of three causes, which it then
 * spends; CanShow is asked first, so a merchant held back by a limit spends nothing. The counts of
 * the day and the coin level belong to the saved record, while the merchants on show and those
 * owed for a new showroom are plain members. AddShowingAdPeopleCount and ReduceShowingPeopleCount
 * must be called in pairs with the same config, or the limits on show drift.
 */
#include "services/ad_people_svr.h"

#include "app/events/showroom_events.h"
#include "data/constants/ad_names.h"
#include "data/constants/reward_coin_module_config.h"
#include "data/tables/ad_config.h"
#include "engine/types/make_instance.h"
#include "services/ad_control_svr.h"
#include "services/damaged_record.h"
#include "services/store_scene_earning_svr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"

// An explicit instantiation may stand in one source file only; a second one elsewhere would break
// the one-definition rule.
template class engine::Instance<Tamber::AdPeopleSvr>;

namespace Tamber {

using Rules = AdPeopleModuleConfig;

namespace {

bool PaysDiamonds(const AdPeopleConfig& config) {
  return config.acceptRewardItemConfig.type == ItemTypeEnum::DIAMOND;
}

bool IsOpen() { return StoreSceneSvr::INSTANCE->GetHighestLevelSceneId() >= Rules::MIN_CAN_SHOW_SCENE_ID; }

// Lowers the count before testing it: a call at 0 reaches -1, logs that and puts 0 back. A count
// left below 0 would let CanShow admit more merchants than the limit.
void ReduceOne(int& count, const char* name) {
  if (--count >= 0) return;
  LogError("invalid {0}:{1}", name, count);
  count = 0;
}

}  // namespace

void AdPeopleSvr::AfterLoad() {
  // The highest level is the size of the list less one: 6 entries allow levels 0 to 5.
  const int highest = static_cast<int>(Rules::UPGRADE_REWARD_COIN_PROFIT_LIST.size()) - 1;
  for (int* count : {&data.todayComeGuestCount, &data.todayLeaveGuestCount, &data.getRewardCount}) {
    ClampToRange("merchant count", *count, 0);
  }
  ClampToRange("merchant level", data.rewardCoinLevel, 0, highest);
}

void AdPeopleSvr::PostInit() {
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, &AdPeopleSvr::OnSceneUnlock);
  DailyRecordSvr::PostInit();
}

void AdPeopleSvr::ResetDailyData() {
  data.todayComeGuestCount = data.todayLeaveGuestCount = data.getRewardCount = 0;
  data.todayFirstShow = false;
}

// ---- Coming ----

bool AdPeopleSvr::CanShow(const AdPeopleConfig& config) const {
  return !AdControlSvr::INSTANCE->CannotWatchRewardAd(RewardAdControlName::AD_MERCHANT_EVENT) && IsOpen() &&
         showingAdPeopleCount < Rules::AD_PEOPLE_MAX_SHOW_COUNT &&
         (!PaysDiamonds(config) ||
          showingAdPeopleRewardDiamondCount < Rules::REWARD_DIAMOND_AD_PEOPLE_MAX_SHOW_COUNT) &&
         data.getRewardCount < Rules::AD_PEOPLE_MAX_REWARD_COUNT;
}

// True for the first merchant of a day, for those that a new showroom owes, and for one after so many guests
// have left.
bool AdPeopleSvr::ShouldShowAdPeople(const AdPeopleConfig& adPeopleConfig) {
  if (!CanShow(adPeopleConfig)) return false;
  bool comes = true;
  // One call spends one cause, in this order. When the first merchant of the day is due and two
  // more are owed, only the flag is set and the two remain.
  if (!data.todayFirstShow && data.todayComeGuestCount >= Rules::FIRST_SHOW_NEED_COME_PEOPLE) {
    data.todayFirstShow = true;
  } else if (needShowPeopleNumber > 0) {
    --needShowPeopleNumber;
  } else if (data.todayLeaveGuestCount >= Rules::CHECK_SHOW_NEED_LEAVE_PEOPLE) {
    // The count starts again whatever the draw says, so after a failed draw the full number of
    // guests must leave before the next chance.
    data.todayLeaveGuestCount = 0;
    comes = RandomUtil::RandomInclude(0.0f, 1.0f) < Rules::CHECK_SHOW_PERCENT;
  } else {
    return false;
  }
  MarkSave();
  return comes;
}

void AdPeopleSvr::AddTodayComeGuestCount() {
  if (!IsOpen()) return;
  ++data.todayComeGuestCount;
  MarkSave();
  // The second count only rises after an unlock, because the first test ends the condition early.
  // With a wait of 3, two guests return here and the third sets the number owed, replacing what
  // was left of an earlier one.
  if (!isAfterSceneUnlock || ++comeGuestCountAfterSceneUnlock < Rules::UNLOCK_SCENE_SHOW_NEED_WAIT_COUNT) {
    return;
  }
  needShowPeopleNumber = NearestValue(Rules::EVERY_SCENE_UNLOCK_SHOW_PEOPLE_COUNT_LIST,
                                      StoreSceneSvr::INSTANCE->GetHighestLevelSceneId());
  isAfterSceneUnlock = false;
  comeGuestCountAfterSceneUnlock = 0;
}

void AdPeopleSvr::AddTodayLeaveGuestCount() {
  if (!IsOpen()) return;
  ++data.todayLeaveGuestCount;
  MarkSave();
}

void AdPeopleSvr::OnSceneUnlock() {
  if (IsOpen()) isAfterSceneUnlock = true;
}

void AdPeopleSvr::AddShowingAdPeopleCount(const AdPeopleConfig& adPeopleConfig) {
  ++showingAdPeopleCount;
  if (PaysDiamonds(adPeopleConfig)) ++showingAdPeopleRewardDiamondCount;
}

void AdPeopleSvr::ReduceShowingPeopleCount(const AdPeopleConfig& adPeopleConfig) {
  ReduceOne(showingAdPeopleCount, "showingAdPeopleCount");
  if (PaysDiamonds(adPeopleConfig)) {
    ReduceOne(showingAdPeopleRewardDiamondCount, "showingAdPeopleRewardDiamondCount");
  }
}

void AdPeopleSvr::ResetFirstShowAdPeople() {
  // Exactly the threshold, so the first branch of ShouldShowAdPeople applies at once; the limits
  // of CanShow still hold.
  data.todayComeGuestCount = Rules::FIRST_SHOW_NEED_COME_PEOPLE;
  data.todayFirstShow = false;
}

// ---- Paying ----

void AdPeopleSvr::AddGetRewardCount() {
  ++data.getRewardCount;
  MarkSave();
}

ItemConfig AdPeopleSvr::GetAcceptRewardConfig(const AdPeopleConfig& adPeopleConfig) const {
  return ComputeReward(adPeopleConfig.acceptRewardItemConfig);
}

ItemConfig AdPeopleSvr::GetRejectRewardConfig(const AdPeopleConfig& adPeopleConfig) const {
  return ComputeReward(adPeopleConfig.rejectRewardItemConfig);
}

// Turns minutes of earning into coins: 1000 a minute, 5 minutes and a profit of 20 percent give
// 1000 * 5 * 1.2 = 6000. Other rewards come back unchanged, so the level raises only those given
// in minutes.
ItemConfig AdPeopleSvr::ComputeReward(const ItemConfig& reward) const {
  if (reward.type == ItemTypeEnum::COIN_SCENE_EARNING_MINUTE) {
    const double profit = Rules::GetUpgradeRewardCoinProfit(data.rewardCoinLevel) / 100.0;
    return {.type = ItemTypeEnum::COIN,
            .number = StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerMinuteEarning() *
                      reward.number * (1 + profit)};
  }
  if (reward.type != ItemTypeEnum::COIN && reward.type != ItemTypeEnum::DIAMOND) {
    LogError("unknown itemConfig:{0}", reward.ToString());
  }
  return reward;
}

bool AdPeopleSvr::CheckRewardCoinLevelReachMax() const {
  return Rules::CheckRewardCoinLevelReachMax(data.rewardCoinLevel);
}

bool AdPeopleSvr::UpgradeRewardCoinLevel() {
  // Tested before paying, so no diamonds go at the highest level. The price is that of the level
  // held before the raise.
  if (CheckRewardCoinLevelReachMax()) return false;
  if (!UserSvr::INSTANCE->ReduceDiamond(Rules::GetUpgradeRewardCoinCostDiamond(data.rewardCoinLevel))) {
    LogError("diamond not enough");
    return false;
  }
  ++data.rewardCoinLevel;
  MarkSave();
  return true;
}

}  // namespace Tamber
