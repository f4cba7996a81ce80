#include "services/harass_guest_svr.h"

#include "app/events/app_events.h"
#include "data/constants/special_guest_module_config.h"
#include "framework/date_util.h"

namespace Tamber::inline Service {

void HarassGuestSvr::CreateData() {
  data.harassGuestTodayRemainCount = HarassGuestModuleConfig::HARASS_GUEST_CAN_SHOW_PER_DAY_COUNT;
  data.lastRefreshTimestampMs = DateUtil::GetCurMillisecond();
  data.harassGuestInCardId = data.harassGuestInCatWalkIndex = NOWHERE;
}

void HarassGuestSvr::PostInit() {
  TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, &HarassGuestSvr::CheckToday);
  CheckToday();
}

void HarassGuestSvr::CheckToday() {
  const std::int64_t now = DateUtil::GetCurMillisecond();
  if (DateUtil::IsSameDay(now, data.lastRefreshTimestampMs)) return;
  data.lastRefreshTimestampMs = now;
  RefillTodayCount();
}

void HarassGuestSvr::RefillTodayCount() {
  data.harassGuestTodayRemainCount = HarassGuestModuleConfig::HARASS_GUEST_CAN_SHOW_PER_DAY_COUNT;
  MarkSave();
}

void HarassGuestSvr::ShowHarassGuest(int carId, int catWalkIndex) {
  data.haveHarassGuest = true;
  SetHarassGuestInCarId(carId, catWalkIndex);
}

void HarassGuestSvr::SetHarassGuestInCarId(int carId, int catWalkIndex) {
  data.harassGuestInCardId = carId;
  data.harassGuestInCatWalkIndex = catWalkIndex;
  MarkSave();
}

void HarassGuestSvr::ReduceTodayRemainCount() {
  --data.harassGuestTodayRemainCount;
  MarkSave();
}

void HarassGuestSvr::HideHarassGuest() {
  data.haveHarassGuest = false;
  SetHarassGuestInCarId(NOWHERE, NOWHERE);
}

void HarassGuestSvr::ShowFirstHarassGuest() {
  data.firstShowHarassGuest = true;
  MarkSave();
}

}  // namespace Tamber::inline Service
