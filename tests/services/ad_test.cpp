#include <gtest/gtest.h>

#include <algorithm>

#include "app/events/user_events.h"
#include "data/constants/ad_names.h"
#include "data/constants/application_module_config.h"
#include "data/tables/ad_config.h"
#include "framework/res_config_path_config.h"
#include "services/ad_control_svr.h"
#include "services/ad_platform_svr.h"
#include "services/bank_svr.h"
#include "services/easter_egg_svr.h"
#include "services/task_achievement_svr.h"
#include "test_game.h"

namespace Tamber {
namespace {

const AdControlSvr& Control() { return *AdControlSvr::INSTANCE; }

void Watch(const std::string& name, int times) {
  for (int i = 0; i < times; ++i) AdControlSvr::INSTANCE->AddRewardAdCount(name);
}

void UseSmallAdTable() {
  UseTable<AdControlConfigAccessor>(
      ResConfigPathConfig::AD_CONTROL,
      R"({"maxDailyTotalWatchAdCount":10,"commonWatchCountAdList":["UnlockTable","LuckyBag","ExploreRevive"],
          "individualAdMinWatchCountDict":{"LuckyBag":3},"bannerAdControlDict":{"Bank":true,"LevelUp":false},
          "fullScreenAdControlDict":{"CloseBank":true},"fullScreenAdProtectMillisecondAfterLogin":60000,
          "fullScreenAdProtectMillisecondAfterPlayRewardAd":20000,
          "fullScreenAdProtectMillisecondAfterPlayFullScreenAd":30000})");
}

TEST(Ads, PlacesShareAnAllowanceAndSomeHaveMore) {
  struct Case {
    int watchedUnlockTable, watchedLuckyBag;
    bool canUnlockTable, canOpenLuckyBag;
  };
  constexpr Case CASES[] = {{9, 0, true, true},    {10, 0, false, true}, {40, 2, false, true},
                            {40, 3, false, false}, {9, 3, false, true},  {10, 3, false, false}};
  for (const Case& c : CASES) {
    SCOPED_TRACE(fmt::format("{0} and {1} watched", c.watchedUnlockTable, c.watchedLuckyBag));
    HeadlessGame game;
    UseSmallAdTable();
    Watch(RewardAdControlName::UNLOCK_TABLE, c.watchedUnlockTable);
    Watch(RewardAdControlName::LUCKY_BAG, c.watchedLuckyBag);
    Watch(RewardAdControlName::AD_EXPLORE, 100);
    EXPECT_EQ(!Control().CannotWatchRewardAd(RewardAdControlName::UNLOCK_TABLE), c.canUnlockTable);
    EXPECT_EQ(!Control().CannotWatchRewardAd(RewardAdControlName::LUCKY_BAG), c.canOpenLuckyBag);
    EXPECT_FALSE(Control().CannotWatchRewardAd(RewardAdControlName::AD_EXPLORE));
    EXPECT_EQ(!Control().CannotWatchExploreReviveAd(0), c.canUnlockTable);
    EXPECT_FALSE(Control().CannotWatchExploreReviveAd(1));
  }
}

TEST(Ads, AllowancesAndCountsBeginAnewAtMidnight) {
  HeadlessGame game;
  UseSmallAdTable();
  Watch(RewardAdControlName::UNLOCK_TABLE, 10);
  game.StayAway(3600);
  EXPECT_TRUE(Control().CannotWatchRewardAd(RewardAdControlName::UNLOCK_TABLE));
  const auto changes = CountCalls(AdControlEventHolder::AD_REWARD_COUNT_CHANGE);
  AdPlatformSvr::INSTANCE->AddAdCount();
  game.Play(12 * 3600);
  EXPECT_FALSE(Control().CannotWatchRewardAd(RewardAdControlName::UNLOCK_TABLE));
  EXPECT_EQ(*changes, 1);
  EXPECT_EQ(AdPlatformSvr::INSTANCE->GetTodayAdCount(), 0);
  EXPECT_EQ(AdPlatformSvr::INSTANCE->GetTotalAdCount(), 1);
}

TEST(Ads, DevelopersCanLiftTheLimits) {
  HeadlessGame game;
  UseSmallAdTable();
  Watch(RewardAdControlName::UNLOCK_TABLE, 10);
  const EnvironmentEnum environment = ApplicationModuleConfig::CUR_ENVIRONMENT;
  for (const EnvironmentEnum where : {EnvironmentEnum::PROD, EnvironmentEnum::DEV}) {
    ApplicationModuleConfig::CUR_ENVIRONMENT = where;
    AdControlSvr::INSTANCE->CheatSetRewardAdNotLimit();
    EXPECT_EQ(Control().CannotWatchRewardAd(RewardAdControlName::UNLOCK_TABLE),
              where == EnvironmentEnum::PROD);
  }
  ApplicationModuleConfig::CUR_ENVIRONMENT = environment;
}

TEST(Ads, FullScreenOnesKeepTheirDistance) {
  HeadlessGame game;
  UseSmallAdTable();
  const auto canShow = [] { return Control().CheckCanShowFullScreenAd(FullScreenAdControlName::CLOSE_BANK); };
  game.Play(59);
  EXPECT_FALSE(canShow());
  game.Play(1);
  EXPECT_TRUE(canShow());
  EXPECT_FALSE(Control().CheckCanShowFullScreenAd(FullScreenAdControlName::CLOSE_LEVEL_UP));
  Watch(RewardAdControlName::AD_EXPLORE, 1);
  game.Play(19);
  EXPECT_FALSE(canShow());
  game.Play(1);
  EXPECT_TRUE(canShow());
  AdControlSvr::INSTANCE->AddFullScreenAdCount(FullScreenAdControlName::CLOSE_BANK);
  game.Play(29);
  EXPECT_FALSE(canShow());
  game.Play(1);
  EXPECT_TRUE(canShow());
  EXPECT_TRUE(Control().CheckCanShowBannerAd(BannerAdControlName::BANK));
  EXPECT_FALSE(Control().CheckCanShowBannerAd(BannerAdControlName::LEVEL_UP));
  EXPECT_FALSE(Control().CheckCanShowBannerAd("Nowhere"));
}

TEST(Ads, OneThatWasWatchedCountsEverywhere) {
  struct Case {
    void (*watch)();
    int ads, reports;
  };
  const Case cases[] = {{[] { AdPlatformSvr::INSTANCE->AddAdCount(); }, 1, 1},
                        {[] { AdPlatformSvr::INSTANCE->CheatAddAdCount(5); }, 5, 0}};
  for (const Case& c : cases) {
    HeadlessGame game;
    LogRecord log;
    const auto changes = CountCalls(AdPlatformEventHolder::ON_AD_COUNT_CHANGE);
    c.watch();
    EXPECT_EQ(std::ranges::count_if(log.lines,
                                    [](const std::string& line) {
                                      return line.find("Post url=/api/user/report") != line.npos;
                                    }),
              c.reports);
    EXPECT_EQ(*changes, 1);
    EXPECT_EQ(AdPlatformSvr::INSTANCE->GetTodayAdCount(), c.ads);
    EXPECT_EQ(AdPlatformSvr::INSTANCE->GetCurLoginAdCount(), c.ads);
    EXPECT_EQ(TaskAchievementSvr::INSTANCE->GetAchievementValue(
                  TaskAchievementCategoryEnum::AD, TaskAchievementConditionKeyEnum::WATCH_AD_NUM),
              c.ads);
    EXPECT_EQ(EasterEggSvr::INSTANCE->GetNormalHammerNumber(), c.ads);
    EXPECT_EQ(BankSvr::INSTANCE->GetResWatchAdCount(), 1);
    const std::string loginId = AdPlatformSvr::INSTANCE->GetCurLoginId();
    game.StayAway(60);
    EXPECT_EQ(AdPlatformSvr::INSTANCE->GetTotalAdCount(), c.ads);
    EXPECT_EQ(AdPlatformSvr::INSTANCE->GetCurLoginAdCount(), 0);
    EXPECT_NE(AdPlatformSvr::INSTANCE->GetCurLoginId(), loginId);
  }
}

}  // namespace
}  // namespace Tamber
