#include <gtest/gtest.h>

#include "app/events/user_events.h"
#include "data/tables/car_model_config.h"
#include "data/tables/praise_config.h"
#include "engine/platform/log.h"
#include "framework/res_config_path_config.h"
#include "services/hot_sell_svr.h"
#include "services/praise_svr.h"
#include "services/store_scene_earning_svr.h"
#include "test_game.h"

namespace Tamber {
namespace {

constexpr std::int64_t MINUTE = 60000;

HotSellSvr& HotSell() { return *HotSellSvr::INSTANCE; }
PraiseSvr& Praise() { return *PraiseSvr::INSTANCE; }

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
  EXPECT_EQ(HotSell().data.hotSellId, 2);
  EXPECT_TRUE(HotSell().HotSellStart());  // the second needs twice as many
  EXPECT_EQ(stars, 5);
  game.StayAway(60);
  EXPECT_FALSE(HotSell().hotSelling);
  EXPECT_EQ(HotSell().data.todayHotSellCount, 2) << "whoever ends the game in a fever has had it";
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

// Of coins, diamonds and a car model; log lines tell what was drawn from.
TEST(Praise, BoxesWithoutACarModelMakeOneMoreLikely) {
  HeadlessGame game;
  UseTable<PraiseConfigAccessor>(ResConfigPathConfig::PRAISE, R"({"defaultAppearFeatureDishPercent":10,
      "defaultAppearCoinPercent":60,"boxRewardCount":1,"excludeFeatureDishRewardPercentList":[65,35,0]})");
  const auto expectWeights = [](const std::string& weights) {
    const LogRecord log;
    Praise().GetBoxReward();
    EXPECT_TRUE(log.Has("randomWeightList: [" + weights + "]")) << weights;
  };
  for (const auto& [boxes, weights] : std::map<int, const char*>{
           {0, "[60,30,10]"}, {2, "[50,20,30]"}, {9, "[15,0,100]"}, {1000000000, "[0,0,100]"}}) {
    Praise().data.hadNotGetFeatureDishCnt = boxes;
    expectWeights(weights);
  }
  for (const auto& model : CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfig()) {
    CarModelSvr::INSTANCE->GetCarModelData(model.id)->star = 99;
  }
  expectWeights("[65,35,0]");  // nothing left to win
}

TEST(Praise, BoxesGrowInTheCourseOfADay) {
  HeadlessGame game;
  const auto open = [](int carModelPercent, int coinPercent) {
    UseTable<PraiseConfigAccessor>(
        ResConfigPathConfig::PRAISE,
        fmt::format(R"({{"defaultAppearFeatureDishPercent":{0},"defaultAppearCoinPercent":{1},
            "coinProfitSecond":60,"boxRewardCount":3,"maxOpenBoxCountDaily":9,"diamondNumberList":[5,8,12],
            "randomDishWeightList":[1]}})",
                    carModelPercent, coinPercent));
    Praise().data.hadNotGetFeatureDishCnt = 0;
    Praise().data.curPraise = Praise().data.needPraise;
    EXPECT_TRUE(Praise().TryOpenPraiseBox());
    return Praise().GetBoxReward();
  };
  const BigNumber earning = StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerSecondEarning();
  EXPECT_GT(earning, 0);
  std::vector<ItemConfig> rewards = open(0, 100);
  ASSERT_EQ(rewards.size(), 1u);
  EXPECT_EQ(rewards[0].type, ItemTypeEnum::COIN);
  EXPECT_EQ(rewards[0].number, earning * 2 * 60 * 3);
  rewards = open(0, 0);
  ASSERT_EQ(rewards.size(), 1u);
  EXPECT_EQ(rewards[0].type, ItemTypeEnum::DIAMOND);
  EXPECT_EQ(rewards[0].number, 12 * 3);
  EXPECT_EQ(Praise().data.hadNotGetFeatureDishCnt, 1);
  rewards = open(100, 0);
  ASSERT_FALSE(rewards.empty());
  EXPECT_EQ(rewards[0].type, ItemTypeEnum::CAR_MODEL);
  EXPECT_EQ(Praise().data.hadNotGetFeatureDishCnt, 0);
}

}  // namespace
}  // namespace Tamber
