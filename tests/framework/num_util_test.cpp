#include "framework/num_util.h"

#include <gtest/gtest.h>

#include "engine/objects/world.h"

namespace {

using namespace Quillon;

TEST(Numbers, TextsOfCounts) {
  const std::pair<std::int64_t, const char*> cases[] = {{-5, "-5"},
                                                        {9999, "9999"},
                                                        {10000, "10.0k"},
                                                        {12345, "12.3k"},
                                                        {12250, "12.3k"},
                                                        {12350, "12.4k"},
                                                        {9999949, "9999.9k"},
                                                        {10000000, "10.0m"},
                                                        {9999999999, "10000.0m"},
                                                        {10000000000, "10.0b"}};
  for (const auto& [number, text] : cases) EXPECT_EQ(NumUtil::ConvertNumber(number), text);
  for (const char* text : {"-42", "+7", "", "-", "0"}) EXPECT_TRUE(NumUtil::IsInteger(text)) << text;
  for (const char* text : {"4.2", "4a", "--4"}) EXPECT_FALSE(NumUtil::IsInteger(text)) << text;
}

TEST(Numbers, LabelsCountToTheirNewAmount) {
  struct {
    double from, to;
    float seconds;
    bool decreases;
    const char* first;  // text, and after half a second, and at the end
    const char* half;
    const char* last;
    double completeAfter;
  } const cases[] = {{0, 100, 1, false, "+2!", "+52!", "+100!", 1},
                     {100, 50, 1, true, "+99!", "+74!", "+50!", 1},
                     {100, 50, 1, false, "+100!", "+100!", "+100!", 0},
                     {7, 7, 1, true, "+7!", "+7!", "+7!", 0},
                     {0, 900, 0, false, "+900!", "+900!", "+900!", 0},
                     {1e17, 1e17 + 64, 1, true, "+100A!", "+100A!", "+100A!", 1}};
  for (const auto& c : cases) {
    World world;
    Label* label = world.Make("label")->Add<Label>();
    int completed = 0;
    label->StartRoutine(NumUtil::RefreshTextAnim(label, c.from, c.to, c.seconds, c.decreases, "+", "!",
                                                 [&] { ++completed; }));
    const auto run = [&](int frames) {
      for (int i = 0; i < frames; ++i) world.Frame(0.01);
    };
    EXPECT_EQ(label->GetText(), c.first);
    EXPECT_EQ(completed, c.completeAfter == 0);
    run(51);
    EXPECT_EQ(label->GetText(), c.half);
    run(51);
    EXPECT_EQ(label->GetText(), c.last);
    EXPECT_EQ(completed, 1);
  }
}

TEST(Numbers, RaceTimesCountInTenths) {
  World world;
  Label* label = world.Make("label")->Add<Label>();
  label->StartRoutine(NumUtil::RefreshRacingTimeTextAnim(label, 0, 10000, 5, false));
  EXPECT_EQ(label->GetText(), "00.20");
  for (int i = 0; i < 15; ++i) world.Frame(0.01);
  EXPECT_EQ(label->GetText(), "00.40");
  for (int i = 0; i < 500; ++i) world.Frame(0.01);
  EXPECT_EQ(label->GetText(), "10.00");
}

}  // namespace
