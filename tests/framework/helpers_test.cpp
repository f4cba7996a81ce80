#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <memory>

#include "engine/platform/log.h"
#include "framework/action_queue.h"
#include "framework/color_util.h"
#include "framework/extend_util.h"
#include "framework/font_loader.h"
#include "framework/log_util.h"
#include "framework/priority_queue.h"
#include "framework/random_util.h"
#include "framework/unicode_util.h"
#include "framework/version_util.h"

namespace {

using namespace Quillon;

TEST(Random, RepeatsWithItsSeedAndKeepsItsBounds) {
  dice.Seed(7);
  const std::string first = RandomUtil::RandomString(20);
  dice.Seed(7);
  EXPECT_EQ(RandomUtil::RandomString(20), first);
  EXPECT_EQ(RandomUtil::RandomPureString(200).find_first_of("0123456789"), std::string::npos);

  std::map<int, int> drawn;
  for (int i = 0; i < 200; ++i) ++drawn[ExtendUtil::GetRanInRange(Vec2Int{5, 3})];
  EXPECT_EQ(drawn.size(), 3u);
  EXPECT_EQ(drawn.begin()->first, 3);
  EXPECT_EQ(RandomUtil::RandomExclude(3, 4), 3);
  EXPECT_EQ(RandomUtil::RandomInclude(2147483647, 2147483647), 2147483647);
}

TEST(Random, FollowsWeights) {
  EXPECT_EQ(RandomUtil::RandomIndexByWeight({}), -1);
  EXPECT_EQ(RandomUtil::RandomIndexByWeight({0, 0}), -1);
  int third = 0;
  for (int i = 0; i < 1000; ++i) {
    const int index = RandomUtil::RandomIndexByWeight({0, 1, 3});
    EXPECT_GE(index, 1);
    third += index == 2;
  }
  EXPECT_NEAR(third, 750, 100);
}

TEST(Versions, CompareAsNumbers) {
  EXPECT_GT(VersionUtil::CmpVersion("1.10.0", "1.9.3"), 0);
  EXPECT_FALSE(VersionUtil::IsProdVersion("0.9.9"));
  EXPECT_TRUE(VersionUtil::IsProdVersion("1.0.0"));
  LogRecord log;
  EXPECT_EQ(VersionUtil::GetVersionList("1.x.3"), (std::vector{1, 0, 3}));
  EXPECT_TRUE(VersionUtil::GetVersionList("1.0").empty());
  EXPECT_TRUE(log.Has("version:1.0 format error"));
}

TEST(Colors, FromHexadecimalText) {
  EXPECT_EQ(ColorUtil::GetColor("ff8000"), (Color{1, 128 / 255.0f, 0, 1}));
  EXPECT_EQ(ColorUtil::GetColor("fff"), (Color{0, 0, 0, 1}));
  EXPECT_THROW(ColorUtil::GetColor("-f8000"), std::invalid_argument);
}

TEST(PriorityQueue, TheOldestOfTheSmallestComesFirst) {
  PriorityQueue<int> queue;
  for (int number : {5, 1, 3, 1}) queue.Enqueue(number);
  EXPECT_EQ(queue.DequeueMin(), 1);
  EXPECT_EQ(queue.ToString(), "[5,3,1,]");
}

TEST(ActionQueue, EndsWithItsOwnerEvenInTheMiddleOfAStep) {
  auto queue = std::make_unique<ActionQueue>();
  ActionQueue::Complete complete;
  int steps = 0;
  queue->AddAction([&](ActionQueue::Complete done) { ++steps, complete = std::move(done); });
  queue->AddAction([&](ActionQueue::Complete) { ++steps, queue.reset(); });
  queue->AddAction([&](ActionQueue::Complete) { ++steps; });
  queue->QueueStart();
  EXPECT_EQ(steps, 1);
  complete();
  EXPECT_EQ(steps, 2);
  complete();
  EXPECT_EQ(steps, 2);
}

TEST(UnicodeEscapes, ReadBack) {
  EXPECT_EQ(UnicodeUtil::Encode("A\u4f60"), "\\u0041\\u4f60");
  EXPECT_EQ(UnicodeUtil::Decode(UnicodeUtil::Encode("\u4f60\U0001F697")), "\u4f60\U0001F697");
  EXPECT_EQ(UnicodeUtil::Decode("\\u00411"), "");
}

TEST(Fonts, AreLookedForOnce) {
  const std::string* font = FontLoader::GetFontByFontName(FontName::SI_YUAN_REGULAR);
  ASSERT_TRUE(font);
  EXPECT_EQ(*font, "Noto Sans CJK SC");
  LogRecord log;
  for (int i = 0; i < 2; ++i) EXPECT_FALSE(FontLoader::GetFontByFontName("Nobody"));
  ASSERT_EQ(log.lines.size(), 1u);
  EXPECT_EQ(log.lines[0], "load font error: font/Nobody");
}

TEST(StackTraces, ComeWithExceptionsWhenTheyAreWanted) {
  std::string trace;
  const LogSink sink([&](LogType, const std::string&, const std::string& told) { trace = told; });
  const auto lines = [&](StackTraceLogType wanted) {
    LogUtil::SetStackTraceLogType(wanted);
    WriteLog(LogType::EXCEPTION, "oh");
    return std::ranges::count(trace, '\n');
  };
  EXPECT_GT(lines(StackTraceLogType::FULL), lines(StackTraceLogType::SCRIPT_ONLY));
  EXPECT_GT(lines(StackTraceLogType::SCRIPT_ONLY), 0);
  EXPECT_EQ(lines(StackTraceLogType::NONE), 0);
}

}  // namespace
