#pragma once

#include "app/events/app_events.h"
#include "framework/date_util.h"
#include "services/abstract_svr.h"

namespace Tamber {

// A service whose record counts something by the day. The counts begin anew at midnight, or with the first
// start on a new day.
template <class Record>
class DailyRecordSvr : public RecordSvr<Record> {
 public:
  using RecordSvr<Record>::RecordSvr;

  void PostInit() override {
    TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, &DailyRecordSvr::CheckNewDay);
    CheckNewDay();
  }

 private:
  virtual void ResetDailyData() = 0;

  void CheckNewDay() {
    const std::int64_t now = DateUtil::GetCurMillisecond();
    if (DateUtil::IsSameDay(now, this->data.lastRefreshTimestampMs)) return;
    this->data.lastRefreshTimestampMs = now;
    this->MarkSave();
    ResetDailyData();
  }
};

}  // namespace Tamber
