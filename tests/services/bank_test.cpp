#include <gtest/gtest.h>

#include "app/events/user_events.h"
#include "data/tables/bank_config.h"
#include "framework/res_config_path_config.h"
#include "services/bank_svr.h"
#include "services/store_scene_earning_svr.h"
#include "test_game.h"

namespace Tamber {
namespace {

BankSvr& Bank() { return *BankSvr::INSTANCE; }
UserSvr& User() { return *UserSvr::INSTANCE; }

TEST(Bank, GivesDiamondsForEveryFiveAdvertisements) {
  HeadlessGame game;
  for (int i = 0; i < 4; ++i) Bank().AddWatchAdCount();
  EXPECT_FALSE(Bank().CheckBankNotice());
  EXPECT_FALSE(Bank().AdCountBuyDiamond());
  for (int i = 0; i < 8; ++i) Bank().AddWatchAdCount();
  game.StayAway(86400);
  const std::int64_t diamonds = User().GetDiamond();
  const auto changes = CountCalls(BankEventHolder::ON_BANK_RES_AD_COUNT_CHANGE);
  for (const auto& [isSold, left] : {std::pair{true, 7}, {true, 2}, {false, 2}}) {
    EXPECT_EQ(Bank().AdCountBuyDiamond(), isSold);
    EXPECT_EQ(Bank().GetResWatchAdCount(), left);
  }
  EXPECT_EQ(User().GetDiamond() - diamonds, 100);
  EXPECT_EQ(*changes, 2);
}

// Everybody would wonder why today's special is dearer than what is always there.
TEST(Bank, OffersNothingCheaperThanTheFirstPackOfTheDay) {
  HeadlessGame game;
  constexpr double MINUTE = 60'000;
  const BankConfigAccessor& table = *BankConfigAccessor::INSTANCE;
  const double special = table.GetDailySceneProfitEarningCostDiamondNum(0) /
                         (table.GetDailySceneProfitEarningMinuteNum(0) * MINUTE);
  double dearest = std::numeric_limits<double>::infinity();
  for (const BankCoinConfig& pack : table.GetAllBankCoinConfig()) {
    const double price = pack.costDiamond / static_cast<double>(pack.earnCoinProfitTimeMs);
    EXPECT_GT(price, special) << pack.id;
    EXPECT_LT(price, std::exchange(dearest, price)) << "the larger one is the better bargain";
  }
}

TEST(Bank, SellsTheEarningOfSomeTime) {
  HeadlessGame game;
  UseTable<BankConfigAccessor>(ResConfigPathConfig::BANK_COIN,
                               R"([{"id":1,"earnCoinProfitTimeMs":3600500,"costDiamond":40}])");
  const BigNumber earning = StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerSecondEarning();
  ASSERT_GT(earning, 0);
  User().IncreaseDiamond(static_cast<int>(39 - User().GetDiamond()));
  const BigNumber coins = User().GetCoin();
  BigNumber bought;
  EXPECT_EQ(Bank().ExchangeCoin(1), 0);
  EXPECT_FALSE(Bank().BuyDailySceneProfitEarning(bought));
  EXPECT_EQ(User().GetDiamond(), 39);
  User().IncreaseDiamond(1 + 50 + 100 + 50);
  EXPECT_EQ(Bank().ExchangeCoin(2), 0);
  EXPECT_EQ(Bank().ExchangeCoin(1), earning * 3600);
  for (const auto& [isSold, diamondsLeft] : {std::pair{true, 150}, {true, 50}, {false, 50}}) {
    EXPECT_EQ(Bank().BuyDailySceneProfitEarning(bought), isSold);
    EXPECT_EQ(User().GetDiamond(), diamondsLeft);
  }
  EXPECT_EQ(User().GetCoin() - coins, earning * (3600 + 2 * 7200));
  EXPECT_EQ(User().GetExp(), earning * (3600 + 2 * 7200));

  Bank().AddBuyModelCount();
  EXPECT_TRUE(Bank().CheckDailyModelHasReachBuyCountLimit());
  game.Play(86400 / 2);
  EXPECT_EQ(Bank().GetDailyModelBuyCount(), 0);
  EXPECT_TRUE(Bank().BuyDailySceneProfitEarning(bought));
  EXPECT_EQ(bought, earning * 7200);
}

}  // namespace
}  // namespace Tamber
