/*
 * Holds the rules shared by calendars that give one reward a day. The record keeps a count of the
 * days received and the time of the last one; the derived class supplies the length and the
 * rewards, and calls ReceiveNextReward.
 */
#pragma once

#include <optional>

#include "framework/date_util.h"
#include "services/abstract_svr.h"
#include "services/damaged_record.h"
#include "services/item_svr.h"

namespace Tamber {

// A calendar of rewards: each day on which the player comes earns him the next one, until the last.
template <class Record>
class SignInCalendarSvr : public RecordSvr<Record> {
 public:
  using RecordSvr<Record>::RecordSvr;

  int GetAlreadyReceivedDay() const { return this->data.alreadyReceivedDay; }
  bool AlreadyReceivedAllReward() const { return GetAlreadyReceivedDay() >= GetDayNumber(); }
  bool IsReceivedTodayReward() const {
    const std::int64_t now = DateUtil::GetCurMillisecond();
    const std::int64_t last = this->data.lastReceivedTimestampMs;
    // A last time ahead of the clock does not count as today, even on the same date.
    return last <= now && DateUtil::IsSameDay(last, now);
  }
  bool HasRewardForToday() const { return !AlreadyReceivedAllReward() && !IsReceivedTodayReward(); }

 protected:
  std::optional<ItemConfig> ReceiveNextReward() {
    if (!HasRewardForToday()) return std::nullopt;
    // The count of received days is also the offset of the next: after 3 days, offset 3 is the
    // fourth reward. The check above keeps it below GetDayNumber.
    const ItemConfig reward = GetReward(this->data.alreadyReceivedDay);
    ItemSvr::INSTANCE->IncreaseItem(reward, true, CoinIncreaseReasonEnum::UNKNOWN);
    ++this->data.alreadyReceivedDay;
    this->data.lastReceivedTimestampMs = DateUtil::GetCurMillisecond();
    this->MarkSave();
    return reward;
  }
  void ForgetToday() {
    this->data.lastReceivedTimestampMs = 0;
    this->MarkSave();
  }

 private:
  // A negative count would ask for a reward before the first day.
  void AfterLoad() override { ClampToRange("sign-in day", this->data.alreadyReceivedDay, 0); }
  virtual int GetDayNumber() const = 0;
  virtual ItemConfig GetReward(int dayOffset) const = 0;  // for an offset below that number
};

}  // namespace Tamber
