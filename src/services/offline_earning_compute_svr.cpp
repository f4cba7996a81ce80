#include "services/offline_earning_compute_svr.h"

#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "services/offline_earning_cal_util.h"
#include "services/offline_earning_svr.h"
#include "services/time_filter_svr.h"

template class engine::Instance<Tamber::OfflineEarningComputeSvrForLogin>;
template class engine::Instance<Tamber::OfflineEarningComputeSvrForResume>;

namespace Tamber {

void AbstractOfflineEarningComputeSvr::Compute(std::int64_t startOfflineTimeMs,
                                               std::int64_t endOfflineTimeMs) {
  std::int64_t passMs = DateUtil::GetPassedMillisecond(startOfflineTimeMs, endOfflineTimeMs);
  if (passMs < 0) {
    LogError("passMs:{0} < 0, lastLogoutTimeMs:{1}, curLoginTimeMs:{2}", passMs, startOfflineTimeMs,
             endOfflineTimeMs);
    OfflineEarningSvr::INSTANCE->IncreaseUpdateTimeCheatNum();
    passMs = 0;
  }
  OfflineEarningSvr::INSTANCE->AddUntaken(
      {.totalOfflineTimeMs = passMs,
       .effectOfflineTimeMs = OfflineEarningCalUtil::ComputeEffectOfflineTimeMs(passMs),
       .offlineEarning = OfflineEarningCalUtil::ComputedOfflineEarning(passMs)});
}

std::int64_t AbstractOfflineEarningComputeSvr::GetTotalOfflineTimeMs() const {
  return OfflineEarningSvr::INSTANCE->data.untaken.totalOfflineTimeMs;
}

std::int64_t AbstractOfflineEarningComputeSvr::GetEffectOfflineTimeMs() const {
  return OfflineEarningSvr::INSTANCE->data.untaken.effectOfflineTimeMs;
}

BigNumber AbstractOfflineEarningComputeSvr::GetOfflineEarning() const {
  return OfflineEarningSvr::INSTANCE->data.untaken.offlineEarning;
}

void AbstractOfflineEarningComputeSvr::Reset() { OfflineEarningSvr::INSTANCE->ForgetUntaken(); }

void OfflineEarningComputeSvrForLogin::PostInit() {
  LogInfo("{0}.PostInit", "Tamber.Service.OfflineEarningComputeSvrForLogin");
  Compute(TimeFilterSvr::INSTANCE->GetLastLogoutMs(), TimeFilterSvr::INSTANCE->GetCurLoginTimeMs());
}

void OfflineEarningComputeSvrForResume::PostInit() {
  LogInfo("{0}.PostInit", "Tamber.Service.OfflineEarningComputeSvrForResume");
  Compute(0, 0);
}

void OfflineEarningComputeSvrForResume::OnGamePause(std::int64_t pauseMs) {
  LogInfo("OfflineEarning.OnGamePause");
  lastGamePauseMs = pauseMs;
}

void OfflineEarningComputeSvrForResume::OnGameResume() {
  LogInfo("OfflineEarning.OnGameResume");
  Compute(lastGamePauseMs, DateUtil::GetCurMillisecond());
}

}  // namespace Tamber
