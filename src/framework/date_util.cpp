#include "framework/date_util.h"

#include <algorithm>
#include <chrono>

#include "engine/platform/log.h"
#include "engine/time/wall_clock.h"
#include "framework/number_text.h"

namespace Quillon {

namespace {

constexpr std::int64_t SECOND = 1000;
constexpr std::int64_t MINUTE = 60 * SECOND;
constexpr std::int64_t HOUR = 60 * MINUTE;
constexpr std::int64_t DAY = 24 * HOUR;

// Holds a time within 10,000 years, where sums don't overflow. A damaged record may contain anything.
std::int64_t Bounded(std::int64_t timeMs) {
  constexpr std::int64_t FURTHEST = 10000 * 365 * DAY;
  return std::clamp(timeMs, -FURTHEST, FURTHEST);
}

// What local clocks showed at the zero of all time values.
std::int64_t StartLocalMs() { return WallClock::ToLocal(0); }

std::int64_t DayOf(std::int64_t timeMs) {
  const std::int64_t localMs = Bounded(timeMs) + StartLocalMs();
  return localMs / DAY - (localMs % DAY < 0);
}

}  // namespace

std::int64_t DateUtil::GetCurMillisecond() { return GetMillisecondAgo(0); }

std::int64_t DateUtil::GetMillisecondAgo(std::int64_t passedMs) {
  return WallClock::ToLocal(wallClock.UtcMs() - passedMs) - StartLocalMs();
}

std::int64_t DateUtil::GetMillisecondByDateTime(const DateTime& dateTime) {
  using namespace std::chrono;
  const auto month = year(dateTime.year) / January + months(dateTime.month - 1);
  const std::int64_t days = sys_days(month / 1).time_since_epoch().count() + dateTime.day - 1;
  return days * DAY + dateTime.hour * HOUR + dateTime.minute * MINUTE + dateTime.second * SECOND +
         dateTime.millisecond - StartLocalMs();
}

DateTime DateUtil::ConvertIntDateTime(std::int64_t timeMs) {
  using namespace std::chrono;
  const std::int64_t day = DayOf(timeMs);
  const std::int64_t ofDay = Bounded(timeMs) + StartLocalMs() - day * DAY;
  const year_month_day date{sys_days(days(day))};
  return {static_cast<int>(date.year()),
          static_cast<int>(static_cast<unsigned>(date.month())),
          static_cast<int>(static_cast<unsigned>(date.day())),
          static_cast<int>(ofDay / HOUR),
          static_cast<int>(ofDay % HOUR / MINUTE),
          static_cast<int>(ofDay % MINUTE / SECOND),
          static_cast<int>(ofDay % SECOND)};
}

std::int64_t DateUtil::GetUtcMillisecond(std::int64_t timeMs) {
  return WallClock::ToUtc(Bounded(timeMs) + StartLocalMs());
}

// Clocks that are set back show an hour twice. Within that hour the later time may be the smaller number.
std::int64_t DateUtil::GetPassedMillisecond(std::int64_t startMillisecond, std::int64_t endMillisecond) {
  const std::int64_t start = GetUtcMillisecond(startMillisecond);
  const std::int64_t passed = GetUtcMillisecond(endMillisecond) - start;
  const auto isShownAgainAt = [&](std::int64_t utcMs) {
    return WallClock::ToLocal(utcMs) == WallClock::ToLocal(start);
  };
  const bool isShownTwice = isShownAgainAt(start - HOUR) || isShownAgainAt(start + HOUR);
  return isShownTwice && passed < 0 && passed > -HOUR ? passed + HOUR : passed;
}

std::int64_t DateUtil::GetTodayFirstMillisecond() {
  return DayOf(GetCurMillisecond()) * DAY - StartLocalMs();
}

std::int64_t DateUtil::GetTodayLastMillisecond() { return GetTodayFirstMillisecond() + DAY - 1; }

bool DateUtil::IsSameDay(std::int64_t date1, std::int64_t date2) { return DayOf(date1) == DayOf(date2); }

int DateUtil::GetDayOffsetOfMillisecond(std::int64_t startMillisecond, std::int64_t endMillisecond) {
  return static_cast<int>((Bounded(endMillisecond) - Bounded(startMillisecond)) / DAY);
}

int DateUtil::GetDayNoOfMillisecond(std::int64_t startMillisecond, std::int64_t endMillisecond) {
  if (endMillisecond < startMillisecond) {
    LogError("start:{0} < end:{1}, swap", startMillisecond, endMillisecond);
    std::swap(startMillisecond, endMillisecond);
  }
  return GetDayOffsetOfMillisecond(startMillisecond, endMillisecond) + 1;
}

std::string DateUtil::GetCurHourMinute() {
  const DateTime now = ConvertIntDateTime(GetCurMillisecond());
  return fmt::format("{0}:{1}", now.hour > 12 ? now.hour - 12 : now.hour, now.minute);
}

std::string DateUtil::ConvertSecond(std::int64_t totalSecond) {
  return fmt::format("{0:02}:{1:02}", totalSecond / 60, totalSecond % 60);
}

std::string DateUtil::ConvertMilliSecond(std::int64_t totalMs) {
  return fmt::format("{0:02}:{1:02}:{2:02}", totalMs / HOUR, totalMs % HOUR / MINUTE,
                     totalMs % MINUTE / SECOND);
}

std::string DateUtil::ConvertMilliSecondToHourMinute(std::int64_t totalMs) {
  const std::int64_t hours = totalMs / HOUR;
  const std::int64_t minutes = totalMs % HOUR / MINUTE;
  const std::int64_t seconds = totalMs % MINUTE / SECOND;
  std::string text;
  if (hours > 0) text += std::to_string(hours) + GetText("common_hour");
  if (minutes > 0) text += std::to_string(minutes) + GetText("common_minute");
  if (hours == 0 && (seconds > 0 || minutes == 0)) text += std::to_string(seconds) + GetText("common_second");
  return text;
}

std::string DateUtil::ConvertMilliSecondToHourOrMinute(std::int64_t totalMs) {
  if (totalMs < HOUR) return std::to_string(totalMs / MINUTE);
  return DecimalText(static_cast<float>(totalMs / SECOND) / 3600.0f, 1);
}

std::string DateUtil::ConvertMilliSecondToMinuteSecondMilliSecond(std::int64_t timeMs) {
  const std::string seconds = fmt::format("{0:02}.{1:02}", timeMs % MINUTE / SECOND, timeMs % SECOND / 10);
  const std::int64_t minutes = timeMs / MINUTE;
  return minutes == 0 ? seconds : fmt::format("{0}'{1}", minutes, seconds);
}

}  // namespace Quillon
