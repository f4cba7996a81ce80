/*
 * Keeps whether the guest is there and on which car and platform he sits. Showing, moving and
 * hiding him go through SetHarassGuestInCarId, which stores the place before it has the highest
 * earning checked and tells the listeners.
 */
#include "services/harass_guest_svr.h"

#include "app/events/showroom_events.h"
#include "data/constants/special_guest_module_config.h"
#include "engine/types/make_instance.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::HarassGuestSvr>;

namespace Tamber {

// The platform getter adds 1 to the index, so a 0 would stand for platform 1, while NOWHERE gives
// 0.
void HarassGuestSvr::CreateData() { data.harassGuestInCardId = data.harassGuestInCatWalkIndex = NOWHERE; }

void HarassGuestSvr::ResetDailyData() {
  data.harassGuestTodayRemainCount = HarassGuestModuleConfig::HARASS_GUEST_CAN_SHOW_PER_DAY_COUNT;
}

void HarassGuestSvr::RefreshTotalDailyDataByCheat() {
  ResetDailyData();
  MarkSave();
}

void HarassGuestSvr::ShowHarassGuest(int carId, int catWalkIndex) {
  // Set before the event goes out, as the getters answer NOWHERE without it.
  data.haveHarassGuest = true;
  SetHarassGuestInCarId(carId, catWalkIndex);
}

void HarassGuestSvr::SetHarassGuestInCarId(int carId, int catWalkIndex) {
  data.harassGuestInCardId = carId;
  data.harassGuestInCatWalkIndex = catWalkIndex;
  MarkSave();
  UserSvr::INSTANCE->CheckSaveHighestSceneEarningPerMin();
  SpecialGuestEventHolder::ON_HARASS_GUEST_CHANGE.Invoke();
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

}  // namespace Tamber
