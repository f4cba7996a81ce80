#include "framework/big_number.h"

#include <gtest/gtest.h>

#include <limits>

#include "engine/platform/log.h"

namespace {

using Quillon::BigNumber;

TEST(BigNumber, ShowsShortTexts) {
  struct Case {
    double amount;
    int validDigit;
    const char* text;
  };
  const Case cases[] = {
      {0, 0, "0"},
      {999, 0, "999"},
      {9999.99, 0, "9999"},
      {10000, 0, "10k"},
      {12340, 0, "12.34k"},
      {999999, 0, "1000k"},
      {9999999, 0, "10m"},
      {1005000, 0, "1.01m"},
      {123456789, 0, "123.46m"},
      {1e12, 0, "1t"},
      {1e15, 0, "1A"},
      {2.5e45, 0, "2.5K"},
      {1e90, 0, "1Z"},
      {1e93, 0, "1AA"},
      {1e170, 0, "100ZZ"},
      {1e171, 0, "1000ZZ"},
      {-12340, 0, "-12.34k"},
      {-5.5, 0, "-6"},
      {1234567, 3, "1.23m"},
      {12345678, 3, "12.3m"},
      {123456789, 3, "123m"},
      {123456789, 5, "123.45m"},
      {1000000, 3, "1m"},
  };
  for (const Case& c : cases) EXPECT_EQ(BigNumber(c.amount).GetShowString(c.validDigit), c.text) << c.amount;
}

TEST(BigNumber, ComparesWithTolerance) {
  EXPECT_EQ(BigNumber(1e-9), 0);
  EXPECT_NE(BigNumber(1e-7), 0);
  EXPECT_FALSE(BigNumber(5) > 4.999999999);
  EXPECT_TRUE(BigNumber(3) > std::int64_t{2});
  const BigNumber nothing = std::numeric_limits<double>::quiet_NaN();
  EXPECT_TRUE(nothing < 0);
  EXPECT_FALSE(nothing >= 0);
}

TEST(BigNumber, HoldsIntegersInRange) {
  engine::LogRecord log;
  EXPECT_EQ(BigNumber(-2.9).GetIntValue(), -2);
  EXPECT_TRUE(log.lines.empty());
  EXPECT_EQ(BigNumber(3e9).GetIntValue(), 2147483647);
  EXPECT_EQ(BigNumber(-3e9).GetIntValue(), -2147483648);
  EXPECT_EQ(log.lines.size(), 2u);
}

}  // namespace
