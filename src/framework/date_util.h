#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "framework/names.h"

namespace Quillon {

// A date and time as the local clock shows it.
struct DateTime {
  int year = 1970, month = 1, day = 1;
  int hour = 0, minute = 0, second = 0, millisecond = 0;
};

// The game's calendar. Time values are milliseconds of the *local* clock since the local time at 1970-01-01
// 00:00 UTC: days begin at local midnight. Where a zone has changed its offset since 1970 they differ from
// Unix time. Spans are measured by GetPassedMillisecond, as local clocks are set forward and back.
class DateUtil {
 public:
  static std::int64_t GetCurMillisecond();
  static std::int64_t GetMillisecondAgo(std::int64_t passedMs);  // what it was, so much real time ago
  static std::int64_t GetMillisecondByDateTime(const DateTime& dateTime);  // parts out of range carry over
  static DateTime ConvertIntDateTime(std::int64_t timeMs);
  static std::int64_t GetUtcMillisecond(std::int64_t timeMs);  // Unix time of a time value
  // The real time between two time values.
  static std::int64_t GetPassedMillisecond(std::int64_t startMillisecond, std::int64_t endMillisecond);

  static std::int64_t GetTodayFirstMillisecond();
  static std::int64_t GetTodayLastMillisecond();
  static bool IsSameDay(std::int64_t date1, std::int64_t date2);
  // The days of 24 hours between the two.
  static int GetDayOffsetOfMillisecond(std::int64_t startMillisecond, std::int64_t endMillisecond);
  static int GetDayNoOfMillisecond(std::int64_t startMillisecond, std::int64_t endMillisecond);  // from 1

  static std::string GetCurHourMinute();                                      // 3:5 at 15:05
  static std::string ConvertSecond(std::int64_t totalSecond);                 // 99:59
  static std::string ConvertMilliSecond(std::int64_t totalMs);                // 01:02:03
  static std::string ConvertMilliSecondToHourMinute(std::int64_t totalMs);    // 2h5m, 5m30s, with local words
  static std::string ConvertMilliSecondToHourOrMinute(std::int64_t totalMs);  // 1.5 or 59
  static std::string ConvertMilliSecondToMinuteSecondMilliSecond(std::int64_t timeMs);  // 1'05.43

  // Gives the words for "common_hour", "common_minute" and "common_second"; the localization sets it.
  static inline std::function<std::string(const std::string& key)> GetText = [](const std::string& key) {
    return key;
  };
};

}  // namespace Quillon
