/*
 * Adds watched advertisements to the counts of the day, of all time and of this run, then passes
 * them on to the features that follow them. AddAdCount and CheatAddAdCount share CountAds, but
 * only AddAdCount also reports the user data to the server.
 */
#include "services/ad_platform_svr.h"

#include "app/events/user_events.h"
#include "app/native_storage_mgr.h"
#include "app/server/http_common_server_mgr.h"
#include "engine/types/make_instance.h"
#include "services/bank_svr.h"
#include "services/damaged_record.h"
#include "services/easter_egg_svr.h"
#include "services/racing_car_svr.h"
#include "services/task_achievement_svr.h"

template class engine::Instance<Tamber::AdPlatformSvr>;

namespace Tamber {

void AdPlatformSvr::AfterLoad() {
  ClampToRange("advertisements of today", data.adCount, 0);
  ClampToRange("advertisements", data.adTotalCount, 0);
  // Made anew at each load and kept outside the record.
  curLoginId = NativeStorageMgr::GenerateGuid();
}

void AdPlatformSvr::AddAdCount() {
  CountAds(1);
  HttpCommonServerMgr::INSTANCE->ReportUserData({}, {});
}

void AdPlatformSvr::CountAds(int num) {
  data.adCount += num;
  data.adTotalCount += num;
  curLoginAdCount += num;
  MarkSave();
  TaskAchievementSvr::INSTANCE->AddProcess(TaskAchievementCategoryEnum::AD,
                                           TaskAchievementConditionKeyEnum::WATCH_AD_NUM, num);
  EasterEggSvr::INSTANCE->AddEasterEggClueProgress(EasterEggClueTypeEnum::AD_COUNT, -1, num);
  EasterEggSvr::INSTANCE->AddNormalHammerNumber(num);
  RacingCarSvr::INSTANCE->OnWatchAd();
  BankSvr::INSTANCE->AddWatchAdCount();
  // Comes last, so listeners find the counts raised and the other services already told.
  AdPlatformEventHolder::ON_AD_COUNT_CHANGE.Invoke();
}

}  // namespace Tamber
