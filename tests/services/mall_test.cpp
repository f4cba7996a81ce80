#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/events/user_events.h"
#include "framework/date_util.h"
#include "services/item_svr.h"
#include "services/mall_svr.h"
#include "simulation/headless_game.h"

namespace Tamber {
namespace {

using testing::ElementsAre;

constexpr int HOUR = 60 * 60 * 1000;

MallSvr& Mall() { return *MallSvr::INSTANCE; }

TEST(Vip, OnlyALongerPeriodReplacesAnother) {
  HeadlessGame game;
  std::vector<bool> states;
  MallEventHolder::ON_VIP_STATE_CHANGE.AddListener([&](bool isVip) { states.push_back(isVip); });
  ItemSvr::INSTANCE->IncreaseItem({.type = ItemTypeEnum::VIP, .validityTimeMs = 2 * HOUR}, true,
                                  CoinIncreaseReasonEnum::UNKNOWN);
  game.Play(1800);
  const VipDataPtr first = Mall().GetAimVipData(VipTypeEnum::PROP_VIP);
  EXPECT_NEAR(static_cast<double>(first->restTimeMs), 1.5 * HOUR, 1000);
  Mall().BuyLimitedTimeVip(HOUR);
  EXPECT_EQ(Mall().GetAimVipData(VipTypeEnum::PROP_VIP), first);
  EXPECT_THAT(states, ElementsAre(true, true));
  Mall().BuyLimitedTimeVip(3 * HOUR);
  EXPECT_NE(Mall().GetAimVipData(VipTypeEnum::PROP_VIP), first);
  EXPECT_EQ(Mall().data.vipDataList.size(), 1u);
  EXPECT_THAT(states, ElementsAre(true, true, false, true));
  EXPECT_FALSE(Mall().CheckHadAnyVip());
}

TEST(Vip, EndsByTheClock) {
  HeadlessGame game;
  Mall().BuyLimitedTimeVip(HOUR);
  game.StayAway(600);
  game.Play(2);
  const VipDataPtr vip = Mall().GetAimVipData(VipTypeEnum::PROP_VIP);
  EXPECT_NEAR(static_cast<double>(vip->restTimeMs), HOUR - 602000, 1000);
  vip->endTimeMs = DateUtil::GetCurMillisecond();
  EXPECT_FALSE(Mall().CheckVipValid());
  EXPECT_TRUE(Mall().data.vipDataList.empty());
}

}  // namespace
}  // namespace Tamber
