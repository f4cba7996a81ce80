/*
 * Collects stars and spends them on fevers. Changes to the stars go through SetStar, which marks
 * the record and tells the listeners. HotSellStart pays for a fever, raises the day's count and
 * stamps the time by which CheckToday knows whether that count is still today's. The count in turn
 * picks the range of intervals between stars, while the running interval is kept in the record and
 * worked on by a CollectibleTimer.
 */
#include "services/hot_sell_svr.h"

#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "data/constants/hot_sell_module_config.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "services/collectible_timer.h"
#include "services/damaged_record.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::HotSellSvr>;

namespace Tamber {

namespace {

// A timer is made anew for each call, so what it counts has to live in these three fields of the
// record.
CollectibleTimer StarTimer(HotSellData& data) {
  return {data.hadInitStarCreate, data.starCreateInterval, data.starCreateIntervalRange};
}

}  // namespace

void HotSellSvr::CreateData() {
  data.hotSellId = 1;
  data.needStar = HotSellModuleConfig::FIRST_HOT_SELL_NEED_STAR_COUNT;
  data.lastRefreshTimestampMs = DateUtil::GetCurMillisecond();
}

void HotSellSvr::AfterLoad() {
  ClampToRange("hotSellDurationTimeLevel", data.hotSellDurationTimeLevel, 0,
               HotSellModuleConfig::GetMaxUpgradeDurationTimeLevel());
  // A need of 0 would make a fever free. The upper bound also holds for the first fever, so its
  // need must not be set above the normal one, or loading would lower it.
  ClampToRange("needStar", data.needStar, 1, HotSellModuleConfig::NORMAL_NEED_STAR_COUNT);
  ClampToRange("curStar", data.curStar, 0);
  StarTimer(data).Repair(HotSellModuleConfig::STAR_DEFAULT_INTERVAL_LIST.back());
  CheckToday();
}

void HotSellSvr::PostInit() {
  TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, &HotSellSvr::CheckToday);
}

// Leaves the timestamp alone. Until the next fever moves it, further calls on a later day just set
// the count to 0 again.
void HotSellSvr::CheckToday() {
  if (DateUtil::IsSameDay(DateUtil::GetCurMillisecond(), data.lastRefreshTimestampMs)) return;
  data.todayHotSellCount = 0;
  MarkSave();
}

// ---- Stars ----

bool HotSellSvr::IncreaseProgress(int cnt) {
  // The idle time in RefreshCreateIntervalRange counts from here, so a new star ends it.
  data.lastGetStarTimestamp = DateUtil::GetCurMillisecond();
  int star = data.curStar;
  // Works on a copy and stops at the limit of int instead of wrapping round. Stars above needStar
  // are kept.
  AddSaturating(star, cnt);
  SetStar(star);
  return true;
}

bool HotSellSvr::DecreaseProgress(int cnt) {
  SetStar(std::max(data.curStar - cnt, 0));
  return true;
}

void HotSellSvr::CheatSetStarFull() {
  data.lastGetStarTimestamp = DateUtil::GetCurMillisecond();
  SetStar(data.needStar);
}

void HotSellSvr::SetStar(int star) {
  data.curStar = star;
  MarkSave();
  UserEventHolder::ON_HOT_SELL_STAR_CHANGE.Invoke(star);
}

namespace {

// The more fevers a day has seen, the rarer the stars become.
Vec2Int GetAimInterval(int todayHotSellCount) {
  const auto& counts = HotSellModuleConfig::STAR_DEFAULT_INTERVAL_HOT_SELL_COUNT;
  // Searches from the highest threshold down, so they have to be in rising order, with an interval
  // for each. With thresholds 0, 3 and 6, a count of 4 fails 6, passes 3 and takes the second
  // interval. Below the first threshold the first interval is used.
  std::size_t i = counts.size() - 1;
  while (i > 0 && todayHotSellCount < counts[i]) --i;
  return HotSellModuleConfig::STAR_DEFAULT_INTERVAL_LIST[i];
}

}  // namespace

void HotSellSvr::RefreshCreateIntervalRange() {
  StarTimer(data).ShortenWhenIdle(
      data.lastGetStarTimestamp,
      {GetAimInterval(data.todayHotSellCount), HotSellModuleConfig::STAR_THREE_MINUTES_NOT_GET_INTERVAL,
       HotSellModuleConfig::STAR_THIRTY_MINUTES_NOT_GET_INTERVAL});
}

int HotSellSvr::RefreshStarCreateInterval(int ms) { return StarTimer(data).CountDown(ms); }

void HotSellSvr::RefreshCreateInterval() {
  StarTimer(data).Lengthen(HotSellModuleConfig::STAR_GET_ADD_TIME, GetAimInterval(data.todayHotSellCount));
}

// ---- Fevers ----

bool HotSellSvr::HotSellStart() {
  if (!CanDoHotSell()) return false;
  // Set before the stars are spent, as DecreaseProgress calls the listeners, who then find the
  // fever already on.
  hotSelling = true;
  data.lastRefreshTimestampMs = DateUtil::GetCurMillisecond();
  // Pays the old need before it is replaced below. With 6 stars and a first need of 5, one star is
  // left for the next fever.
  DecreaseProgress(data.needStar);
  ++data.hotSellId;
  ++data.todayHotSellCount;
  data.needStar = HotSellModuleConfig::NORMAL_NEED_STAR_COUNT;
  MarkSave();
  return true;
}

float HotSellSvr::GetCurrentDurationTime() const {
  return HotSellModuleConfig::HOT_SELL_DURATION +
         HotSellModuleConfig::GetUpgradeDurationTime(data.hotSellDurationTimeLevel);
}

float HotSellSvr::GetNextLevelDurationTime() const {
  return HotSellModuleConfig::HOT_SELL_DURATION +
         HotSellModuleConfig::GetUpgradeDurationTime(data.hotSellDurationTimeLevel + 1);
}

bool HotSellSvr::ReachMaxCurrentDurationTimeLevel() const {
  return data.hotSellDurationTimeLevel >= HotSellModuleConfig::GetMaxUpgradeDurationTimeLevel();
}

// The limit is tested before paying, so no diamonds go for a level that doesn't exist. The cost is
// that of the present level, and a failed payment changes nothing here.
bool HotSellSvr::UpgradeDurationTimeLevel() {
  if (ReachMaxCurrentDurationTimeLevel()) return false;
  const int cost = HotSellModuleConfig::GetUpgradeDurationTimeCostDiamond(data.hotSellDurationTimeLevel);
  if (!UserSvr::INSTANCE->ReduceDiamond(cost)) return false;
  ++data.hotSellDurationTimeLevel;
  MarkSave();
  return true;
}

}  // namespace Tamber
