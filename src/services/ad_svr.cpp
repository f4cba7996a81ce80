/*
 * Keeps each count twice, once for the day and once for all time, and raises both together at
 * every step of an advertisement. Only the counts of the day go back to 0.
 */
#include "services/ad_svr.h"

#include "app/analysis_mgr.h"
#include "engine/types/make_instance.h"
#include "services/damaged_record.h"

template class engine::Instance<Tamber::AdSvr>;

namespace Tamber {

void AdSvr::AfterLoad() {
  for (int* count : {&data.totalClickCount, &data.totalShowCount, &data.totalPlaySuccessCount,
                     &data.todayClickCount, &data.todayShowCount, &data.todayPlaySuccessCount}) {
    ClampToRange("advertisement count", *count, 0);
  }
}

void AdSvr::ResetDailyData() {
  LogInfo("Refresh Ad data");
  data.todayClickCount = data.todayShowCount = data.todayPlaySuccessCount = 0;
}

void AdSvr::ClickAd() {
  ++data.todayClickCount;
  ++data.totalClickCount;
  MarkSave();
}

void AdSvr::ShowAd() {
  ++data.todayShowCount;
  ++data.totalShowCount;
  MarkSave();
}

void AdSvr::PlayAdSuccess() {
  ++data.todayPlaySuccessCount;
  ++data.totalPlaySuccessCount;
  MarkSave();
  // Sent after the raise, so the first advertisement watched to the end reports 1.
  AnalysisMgr::LogRewardAdCountEventToken(data.totalPlaySuccessCount);
}

}  // namespace Tamber
