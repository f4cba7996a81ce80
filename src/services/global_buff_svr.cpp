#include "services/global_buff_svr.h"

#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "services/damaged_record.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::GlobalBuffSvr>;

namespace Tamber {

namespace {

// What is left of a boost after the time since its start. A clock that was set back gives nothing for free:
// the rest is never more than it was when the record was saved.
std::int64_t CountRestMs(const GlobalBuffData& buff) {
  const std::int64_t elapsedMs =
      DateUtil::GetPassedMillisecond(buff.startEnableTimeMs, DateUtil::GetCurMillisecond());
  return std::max<std::int64_t>(std::min(buff.validTimeMs - elapsedMs, buff.restValidTimeMs), 0);
}

}  // namespace

// The boosts are settled before the other services start to work, as those may already give new ones.
void GlobalBuffSvr::AfterLoad() {
  constexpr std::int64_t LONGEST_MS = std::int64_t{30} * 24 * 60 * 60 * 1000;  // more than anybody collects
  for (const auto& buff : data.buffDataList) {
    ClampToRange("start of a boost", buff->startEnableTimeMs, 0);
    ClampToRange("length of a boost", buff->validTimeMs, 0, LONGEST_MS);
    ClampToRange("rest of a boost", buff->restValidTimeMs, 0, LONGEST_MS);
    buff->restValidTimeMs = CountRestMs(*buff);
  }
  CheckToday();
}

void GlobalBuffSvr::PostInit() {
  TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, &GlobalBuffSvr::CheckToday);
}

void GlobalBuffSvr::CheckToday() {
  const std::int64_t today = DateUtil::GetTodayFirstMillisecond();
  for (const auto& buff : data.buffDataList) {
    if (buff->todayFirstMs == today) continue;
    buff->todayFirstMs = today;
    buff->todayEnableNum = 0;
  }
}

GlobalBuffData& GlobalBuffSvr::GetBuffData(GlobalBuffTypeEnum type) {
  if (const auto* known = FindBy(data.buffDataList, &GlobalBuffData::type, type)) return **known;
  const auto& added = data.buffDataList.emplace_back(std::make_shared<GlobalBuffData>());
  added->type = type;
  added->todayFirstMs = DateUtil::GetTodayFirstMillisecond();
  return *added;
}

bool GlobalBuffSvr::EnableBuff(GlobalBuffTypeEnum type, std::int64_t validTimeMs) {
  if (validTimeMs <= 0) return false;
  GlobalBuffData& buff = GetBuffData(type);
  if (buff.restValidTimeMs <= 0) {
    buff.startEnableTimeMs = DateUtil::GetCurMillisecond();
    buff.restValidTimeMs = buff.validTimeMs = 0;
  }
  buff.restValidTimeMs += validTimeMs;
  buff.validTimeMs += validTimeMs;
  ++buff.todayEnableNum;
  ++buff.totalEnableNum;
  MarkSave();
  UserSvr::INSTANCE->CheckSaveHighestSceneEarningPerMin();
  GlobalBuffEventHolder::ON_BUFF_ENABLE.Invoke(type);
  return true;
}

void GlobalBuffSvr::OnEachRefresh(int ms) {
  const auto buffs = data.buffDataList;  // listeners may add to it
  for (const auto& buff : buffs) {
    if (buff->restValidTimeMs <= 0) continue;
    buff->restValidTimeMs = std::max<std::int64_t>(buff->restValidTimeMs - ms, 0);
    if (buff->restValidTimeMs > 0) continue;
    MarkSave();
    GlobalBuffEventHolder::ON_BUFF_DISABLE.Invoke(buff->type);
  }
  saveIntervalMs += ms;
  if (saveIntervalMs < SAVE_INTERVAL_MS) return;
  saveIntervalMs = 0;
  MarkSave();
}

}  // namespace Tamber
