#include <gtest/gtest.h>

#include "data/constants/ad_names.h"
#include "data/tables/ad_config.h"
#include "services/ad_control_svr.h"
#include "services/ad_people_svr.h"
#include "services/store_scene_earning_svr.h"
#include "test_game.h"

namespace Tamber {
namespace {

AdPeopleSvr& Merchants() { return *AdPeopleSvr::INSTANCE; }

AdPeopleConfig Paying(ItemTypeEnum type) {
  AdPeopleConfig config;
  config.acceptRewardItemConfig = {.type = type, .number = 30};
  config.rejectRewardItemConfig = {.type = ItemTypeEnum::DIAMOND, .number = 2};
  return config;
}
const AdPeopleConfig PAYS_COINS = Paying(ItemTypeEnum::COIN_SCENE_EARNING_MINUTE);
const AdPeopleConfig PAYS_DIAMONDS = Paying(ItemTypeEnum::DIAMOND);

bool Comes(const AdPeopleConfig& merchant = PAYS_COINS) { return Merchants().ShouldShowAdPeople(merchant); }

void ComeIn(int guests) {
  for (int i = 0; i < guests; ++i) Merchants().AddTodayComeGuestCount();
}
void Leave(int guests) {
  for (int i = 0; i < guests; ++i) Merchants().AddTodayLeaveGuestCount();
}

TEST(AdMerchant, ComesFirstForTheDayThenForANewShowroomThenByDepartures) {
  HeadlessGame game;
  OpenShowrooms(2);
  ComeIn(100);
  Leave(100);
  EXPECT_FALSE(Comes());

  OpenShowrooms(3);
  ComeIn(9);
  Leave(69);
  EXPECT_TRUE(Comes());  // owed since the fourth guest
  EXPECT_FALSE(Comes());
  ComeIn(1);
  EXPECT_TRUE(Comes());
  EXPECT_FALSE(Comes());
  Leave(1);
  EXPECT_TRUE(Comes());
  EXPECT_FALSE(Comes());

  OpenShowrooms(5);
  ComeIn(4);
  EXPECT_TRUE(Comes());
  EXPECT_TRUE(Comes());
  EXPECT_FALSE(Comes());
  game.StayAway(86400);
  ComeIn(10);
  EXPECT_TRUE(Comes());
}

TEST(AdMerchant, IsNotOneOfTooMany) {
  HeadlessGame game;
  OpenShowrooms(3);
  Merchants().ResetFirstShowAdPeople();
  Merchants().AddShowingAdPeopleCount(PAYS_DIAMONDS);
  EXPECT_FALSE(Comes(PAYS_DIAMONDS));
  Merchants().AddShowingAdPeopleCount(PAYS_COINS);
  Merchants().AddShowingAdPeopleCount(PAYS_COINS);
  EXPECT_FALSE(Comes());
  for (int i = 0; i < 4; ++i) Merchants().ReduceShowingPeopleCount(PAYS_DIAMONDS);
  for (int i = 0; i < 100; ++i) {
    AdControlSvr::INSTANCE->AddRewardAdCount(RewardAdControlName::AD_MERCHANT_EVENT);
  }
  EXPECT_FALSE(Comes(PAYS_DIAMONDS));
  AdControlSvr::INSTANCE->CheatSetRewardAdNotLimit();
  EXPECT_TRUE(Comes(PAYS_DIAMONDS));
}

TEST(AdMerchant, PaysMoreWithEachLevelThatWasBought) {
  HeadlessGame game;
  const BigNumber earning = StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerMinuteEarning();
  ASSERT_GT(earning, 0);
  EXPECT_EQ(Merchants().GetAcceptRewardConfig(PAYS_COINS).number, earning * 30);
  EXPECT_EQ(Merchants().GetRejectRewardConfig(PAYS_COINS).type, ItemTypeEnum::DIAMOND);
  UserSvr::INSTANCE->ReduceDiamond(static_cast<int>(UserSvr::INSTANCE->GetDiamond()));
  for (int level = 1; level <= 20; ++level) {
    const int price = level <= 10 ? level * 100 : (level - 5) * 200;
    UserSvr::INSTANCE->IncreaseDiamond(price - 1);
    EXPECT_FALSE(Merchants().UpgradeRewardCoinLevel());
    UserSvr::INSTANCE->IncreaseDiamond(1);
    EXPECT_TRUE(Merchants().UpgradeRewardCoinLevel());
  }
  UserSvr::INSTANCE->IncreaseDiamond(5000);
  EXPECT_FALSE(Merchants().UpgradeRewardCoinLevel());
  EXPECT_EQ(UserSvr::INSTANCE->GetDiamond(), 5000);
  game.StayAway(1);
  EXPECT_EQ(Merchants().GetAcceptRewardConfig(PAYS_COINS).type, ItemTypeEnum::COIN);
  EXPECT_EQ(Merchants().GetAcceptRewardConfig(PAYS_COINS).number, earning * 90);
}

}  // namespace
}  // namespace Tamber
