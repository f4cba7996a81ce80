#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/events/user_events.h"
#include "data/tables/praise_config.h"
#include "services/hot_sell_svr.h"
#include "services/praise_svr.h"
#include "services/user_svr.h"
#include "simulation/headless_game.h"

namespace Tamber {
namespace {

constexpr std::int64_t MINUTE = 60000;

HotSellSvr& HotSell() { return *HotSellSvr::INSTANCE.Get(); }
PraiseSvr& Praise() { return *PraiseSvr::INSTANCE.Get(); }

TEST(HotSell, StarsBuyFevers) {
  HeadlessGame game;
  int stars = -1;
  UserEventHolder::ON_HOT_SELL_STAR_CHANGE.AddListener([&](int now) { stars = now; });
  EXPECT_TRUE(HotSell().IsFirstTimeHotSell());
  HotSell().IncreaseProgress(9);
  EXPECT_FALSE(HotSell().HotSellStart());
  HotSell().IncreaseProgress(26);
  EXPECT_TRUE(HotSell().HotSellStart());
  EXPECT_EQ(stars, 25);
  EXPECT_FALSE(HotSell().HotSellStart());
  HotSell().HotSellEnd();
  HotSell().HotSellEnd();
  EXPECT_EQ(HotSell().data.hotSellId, 2);
  EXPECT_TRUE(HotSell().HotSellStart());  // the second needs twice as many
  EXPECT_EQ(stars, 5);
  game.StayAway(60);
  EXPECT_FALSE(HotSell().hotSelling);
  EXPECT_EQ(HotSell().data.todayHotSellCount, 1);
  game.Play(12 * 3600);
  EXPECT_EQ(HotSell().data.todayHotSellCount, 0);
}

TEST(HotSell, DiamondsBuyLongerFevers) {
  HeadlessGame game;
  UserSvr::INSTANCE->IncreaseDiamond(26500 - 1);
  EXPECT_EQ(HotSell().GetCurrentDurationTime(), 30);
  for (int level = 0; level < 19; ++level) {
    EXPECT_EQ(HotSell().GetNextLevelDurationTime(), 33 + 3 * level);
    EXPECT_TRUE(HotSell().UpgradeDurationTimeLevel());
  }
  EXPECT_FALSE(HotSell().UpgradeDurationTimeLevel());
  EXPECT_EQ(UserSvr::INSTANCE->GetDiamond(), 2999);
  UserSvr::INSTANCE->IncreaseDiamond(1);
  EXPECT_TRUE(HotSell().UpgradeDurationTimeLevel());
  EXPECT_TRUE(HotSell().ReachMaxCurrentDurationTimeLevel());
  EXPECT_FALSE(HotSell().UpgradeDurationTimeLevel());
  EXPECT_EQ(HotSell().GetCurrentDurationTime(), 90);
  EXPECT_EQ(HotSell().GetNextLevelDurationTime(), 90);
}

TEST(HotSell, StarsComeSlowerTheMoreAreCollected) {
  HeadlessGame game;
  EXPECT_EQ(HotSell().RefreshStarCreateInterval(1000), 0);
  for (int star = 1; star <= 8; ++star) {
    HotSell().IncreaseProgress(1);
    HotSell().RefreshCreateInterval();
    EXPECT_EQ(HotSell().RefreshStarCreateInterval(1000), 3000 * star - 1000);
    EXPECT_EQ(HotSell().RefreshStarCreateInterval(3000 * star), 0);
  }
  for (int star = 9; star <= 20; ++star) HotSell().RefreshCreateInterval();
  EXPECT_EQ(HotSell().data.starCreateIntervalRange, (Vec2Int{25000, 35000}));
  const int restMs = HotSell().RefreshStarCreateInterval(0);
  EXPECT_GE(restMs, 25000);
  EXPECT_LT(restMs, 35000);
}

TEST(HotSell, StarsComeFasterAfterAPause) {
  HeadlessGame game;
  struct Case {
    Vec2Int range;
    std::int64_t idleMs;  // -1: no star yet
    int feversToday;
    Vec2Int expected;
  };
  const Case cases[] = {
      {{25000, 35000}, 3 * MINUTE, 0, {25000, 35000}}, {{25000, 35000}, 3 * MINUTE + 1, 0, {10000, 20000}},
      {{25000, 35000}, 31 * MINUTE, 0, {1000, 11000}}, {{10000, 20000}, 4 * MINUTE, 0, {10000, 20000}},
      {{3000, 3000}, 31 * MINUTE, 0, {1000, 11000}},   {{1000, 11000}, 31 * MINUTE, 0, {1000, 11000}},
      {{55000, 65000}, MINUTE, 4, {55000, 65000}},     {{55000, 65000}, MINUTE, 3, {25000, 35000}},
      {{125000, 125000}, -1, 7, {115000, 125000}},
  };
  for (const Case& c : cases) {
    HotSellData& data = HotSell().data;
    data.starCreateIntervalRange = c.range;
    data.todayHotSellCount = c.feversToday;
    data.lastGetStarTimestamp = c.idleMs < 0 ? 0 : DateUtil::GetCurMillisecond() - c.idleMs;
    HotSell().RefreshCreateIntervalRange();
    EXPECT_EQ(data.starCreateIntervalRange, c.expected) << c.range.x << ' ' << c.idleMs;
  }
}

TEST(Praise, FillsAFewBoxesADay) {
  HeadlessGame game;
  const int boxes = PraiseConfigAccessor::INSTANCE->GetMaxOpenBoxCountDaily();
  for (int box = 0; box < boxes; ++box) {
    const int needed = PraiseConfigAccessor::INSTANCE->GetNeedPraiseCountByOpenBoxCount(box);
    EXPECT_TRUE(Praise().IncreaseProgress(needed - 1));
    EXPECT_FALSE(Praise().TryOpenPraiseBox());
    Praise().IncreaseProgress(1000);
    EXPECT_EQ(Praise().data.curPraise, needed);
    EXPECT_TRUE(Praise().TryOpenPraiseBox());
  }
  EXPECT_FALSE(Praise().IncreaseProgress(1));
  EXPECT_FALSE(Praise().createPraiseEnable());
  game.StayAway(60);
  EXPECT_EQ(Praise().GetTodayOpenCount(), boxes);
  game.Play(12 * 3600);
  EXPECT_TRUE(Praise().IncreaseProgress(1));
}

}  // namespace
}  // namespace Tamber
