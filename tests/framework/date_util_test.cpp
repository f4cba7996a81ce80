#include "framework/date_util.h"

#include <gtest/gtest.h>

#include <limits>

#include <ctime>

#include "engine/platform/log.h"
#include "engine/time/wall_clock.h"

namespace {

using Quillon::DateTime;
using Quillon::DateUtil;

class Dates : public testing::Test {
 protected:
  ~Dates() override {
    engine::wallClock.FollowSystem();
    unsetenv("TZ");
    tzset();
  }
  void LiveIn(const char* zone) {
    setenv("TZ", zone, 1);
    tzset();
  }
  void SetClock(const DateTime& local) {
    engine::wallClock.SetUtc(DateUtil::GetUtcMillisecond(DateUtil::GetMillisecondByDateTime(local)));
  }
};

TEST_F(Dates, AreUnixTimeWhereTheClockNeverChanged) {
  LiveIn("UTC");
  engine::wallClock.SetUtc(1772352000123);
  EXPECT_EQ(DateUtil::GetCurMillisecond(), 1772352000123);
  const DateTime date = DateUtil::ConvertIntDateTime(1772352000123);
  EXPECT_EQ((std::tuple{date.year, date.month, date.day, date.hour, date.millisecond}),
            (std::tuple{2026, 3, 1, 8, 123}));
  EXPECT_EQ(DateUtil::GetMillisecondByDateTime(date), 1772352000123);
  EXPECT_EQ(DateUtil::GetMillisecondByDateTime({2025, 12, 91, 8}), 1772352000000);
}

TEST_F(Dates, DaysFollowTheLocalClockAndSpansDoNot) {
  LiveIn("Europe/Berlin");
  SetClock({2026, 10, 25, 0, 30});  // the clocks go back at three
  const std::int64_t first = DateUtil::GetTodayFirstMillisecond();
  const std::int64_t before = DateUtil::GetCurMillisecond();
  EXPECT_EQ(before - first, 30 * 60000);
  EXPECT_EQ(DateUtil::GetTodayLastMillisecond() - first, 86399999);

  engine::wallClock.Step(24 * 3600000);
  const std::int64_t after = DateUtil::GetCurMillisecond();
  EXPECT_EQ(DateUtil::ConvertIntDateTime(after).hour, 23);
  EXPECT_TRUE(DateUtil::IsSameDay(before, after));
  EXPECT_FALSE(DateUtil::IsSameDay(after, after + 3600000));
  EXPECT_EQ(DateUtil::GetUtcMillisecond(after) - DateUtil::GetUtcMillisecond(before), 24 * 3600000);
}

TEST_F(Dates, StampsOfADamagedRecordAreOnlyFarAway) {
  constexpr std::int64_t LATEST = std::numeric_limits<std::int64_t>::max(), EARLIEST = -LATEST - 1;
  EXPECT_GT(DateUtil::GetPassedMillisecond(EARLIEST, LATEST), 0);
  EXPECT_LT(DateUtil::GetPassedMillisecond(LATEST, EARLIEST), 0);
  EXPECT_FALSE(DateUtil::IsSameDay(EARLIEST, LATEST));
  EXPECT_GT(DateUtil::ConvertIntDateTime(LATEST).year, 9000);
  EXPECT_GT(DateUtil::GetDayNoOfMillisecond(EARLIEST, LATEST), 1000000);
}

TEST_F(Dates, CountDaysOfPlay) {
  engine::LogRecord log;
  EXPECT_EQ(DateUtil::GetDayNoOfMillisecond(0, 86399999), 1);
  EXPECT_EQ(DateUtil::GetDayNoOfMillisecond(0, 86400000), 2);
  EXPECT_TRUE(log.lines.empty());
  EXPECT_EQ(DateUtil::GetDayNoOfMillisecond(86400000, 0), 2);
  EXPECT_EQ(log.lines, std::vector<std::string>{"start:86400000 < end:0, swap"});
}

TEST_F(Dates, ShowDurations) {
  struct Case {
    std::string (*show)(std::int64_t);
    std::int64_t time;
    const char* text;
  };
  const auto words = DateUtil::GetText;
  DateUtil::GetText = [](const std::string& key) { return key.substr(7, 1); };
  const Case cases[] = {
      {DateUtil::ConvertSecond, 59, "00:59"},
      {DateUtil::ConvertSecond, 5999, "99:59"},
      {DateUtil::ConvertSecond, 6000, "100:00"},
      {DateUtil::ConvertMilliSecond, 3723000, "01:02:03"},
      {DateUtil::ConvertMilliSecond, 360000000, "100:00:00"},
      {DateUtil::ConvertMilliSecondToHourMinute, 0, "0s"},
      {DateUtil::ConvertMilliSecondToHourMinute, 45000, "45s"},
      {DateUtil::ConvertMilliSecondToHourMinute, 300000, "5m"},
      {DateUtil::ConvertMilliSecondToHourMinute, 330000, "5m30s"},
      {DateUtil::ConvertMilliSecondToHourMinute, 7230000, "2h"},
      {DateUtil::ConvertMilliSecondToHourMinute, 7559000, "2h5m"},
      {DateUtil::ConvertMilliSecondToHourOrMinute, 3599999, "59"},
      {DateUtil::ConvertMilliSecondToHourOrMinute, 3600000, "1"},
      {DateUtil::ConvertMilliSecondToHourOrMinute, 5400000, "1.5"},
      {DateUtil::ConvertMilliSecondToMinuteSecondMilliSecond, 5432, "05.43"},
      {DateUtil::ConvertMilliSecondToMinuteSecondMilliSecond, 65432, "1'05.43"},
      {DateUtil::ConvertMilliSecondToMinuteSecondMilliSecond, 600000, "10'00.00"},
  };
  for (const Case& c : cases) EXPECT_EQ(c.show(c.time), c.text);
  DateUtil::GetText = words;

  const std::pair<DateTime, const char*> times[] = {
      {{2026, 3, 1, 0, 7}, "0:7"}, {{2026, 3, 1, 12, 30}, "12:30"}, {{2026, 3, 1, 23, 59}, "11:59"}};
  for (const auto& [time, text] : times) {
    SetClock(time);
    EXPECT_EQ(DateUtil::GetCurHourMinute(), text);
  }
}

}  // namespace
