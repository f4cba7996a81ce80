#pragma once

#include "data/records/feature_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {

// When the player was here and for how long. Notices that the local day or hour has changed, on which all
// daily counts hang. Times are milliseconds.
class TimeFilterSvr : public RecordSvr<TimeFilterData> {
 public:
  static constexpr Instance<TimeFilterSvr> INSTANCE{};
  static constexpr int REPORT_DATA_INTERVAL_TIME = 60000;
  TimeFilterSvr() : RecordSvr(StorageKeyConfig::TIME_FILTER) {}

  void PostInit() override;
  void OnEachRefresh(int ms);

  std::int64_t GetFirstLoginTimeMs() const { return data.firstLoginTime; }
  std::int64_t GetCurLoginTimeMs() const { return data.curLoginTime; }
  std::int64_t GetLastLogoutMs() const { return lastLogoutMs; }  // the end of the run before this one
  std::int64_t GetCurOnlineTimeMs() const { return data.curOnlineDuration; }  // in this run
  std::int64_t GetTodayOnlineTimeMs() const { return data.todayOnlineDuration; }
  std::int64_t GetTotalOnlineTimeMs() const { return data.totalOnlineDuration; }
  bool IsFirstTimePlay() const { return isFirstTimePlay; }
  bool DuringNewUserRegisterDay() const;

 private:
  void CreateData() override;
  void AfterLoad() override;
  void CheckIsToday();
  void CheckHourChange();
  void OnGamePause();
  void OnGameResume() { MarkSave(); }

  bool isFirstTimePlay = false;
  std::int64_t lastLogoutMs = 0;
  std::int64_t dateTimeOfOnlineTimeStatics = 0;  // any time on the day that todayOnlineDuration counts
  int curHour = 0;
  int curSecond = 0;  // in which the record was last marked
  std::int64_t lastReportTimestampMs = 0;
};

}  // namespace Tamber
