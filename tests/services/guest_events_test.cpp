#include <gtest/gtest.h>

#include "data/tables/car_config_accessor.h"
#include "data/tables/scene_config.h"
#include "engine/time/random.h"
#include "framework/res_config_path_config.h"
#include "services/guest_talk_svr.h"
#include "services/harass_guest_svr.h"
#include "services/hot_sell_svr.h"
#include "services/praise_svr.h"
#include "test_game.h"

namespace Tamber {
namespace {

TEST(GuestTalk, GrantsWhatItTells) {
  HeadlessGame game;
  dice.Seed(1);
  GuestTalkSvr& talk = *GuestTalkSvr::INSTANCE;
  const int carId = CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(1)[0]->id;
  const BigNumber coinBefore = UserSvr::INSTANCE->GetCoin();
  std::map<ItemTypeEnum, BigNumber> told;
  int failed = 0;
  const auto note = [&](const GuestTalkResultData& result) {
    for (const ItemConfig& item : result.rewardList) told[item.type] = told[item.type] + item.number;
    failed += !result.talkSuccess;
  };
  note(talk.GetAdReward(carId));
  const BigNumber single = told[ItemTypeEnum::SCENE_STAR];
  for (int i = 0; i < 60; ++i) {
    note(talk.Discount());
    note(talk.Chat(carId));
  }
  const GuestTalkResultData reward = talk.GetAdReward(carId);
  EXPECT_EQ(reward.rewardList[0].number, single * 3);
  note(reward);
  EXPECT_EQ(talk.GetAdRewardMultiple(), 1);
  EXPECT_GT(failed, 0);
  EXPECT_EQ(told[ItemTypeEnum::SCENE_STAR], HotSellSvr::INSTANCE->data.curStar);
  EXPECT_EQ(coinBefore + told[ItemTypeEnum::COIN], UserSvr::INSTANCE->GetCoin());
  EXPECT_EQ(told.size(), 2u);
}

TEST(GuestTalk, BringsPraiseOnlyWhileItFillsBoxes) {
  HeadlessGame game;
  UseTable<GuestTalkConfigAccessor>(ResConfigPathConfig::GUEST_TALK, R"({"chatRandomWeightList":[0,1],
      "chatMinRandomRewardMultiple":2,"chatMaxRandomRewardMultiple":2,"adRewardMultipleList":[1]})");
  GuestTalkSvr& talk = *GuestTalkSvr::INSTANCE;
  EXPECT_FALSE(talk.Chat(1).talkSuccess);
  UseTable<SceneConfigAccessor>(ResConfigPathConfig::SCENE,
                                fmt::format(R"([{{"id":1,"unlockFunctionList":[{0}]}}])",
                                            static_cast<int>(FunctionTypeEnum::PRAISE_BOX)));
  EXPECT_TRUE(talk.Chat(1).talkSuccess);
  EXPECT_EQ(PraiseSvr::INSTANCE->data.curPraise, 2);
  EXPECT_EQ(talk.GetAdReward(1).rewardList.size(), 3u);
  PraiseSvr::INSTANCE->data.todayOpenBoxCnt = 1000;
  EXPECT_FALSE(talk.Chat(1).talkSuccess);
  EXPECT_EQ(talk.GetAdReward(1).rewardList.size(), 2u);
}

TEST(HarassGuest, StaysOnTheCarUntilSentAway) {
  HeadlessGame game;
  const auto svr = [] { return HarassGuestSvr::INSTANCE.Get(); };
  const auto expectPlace = [&](int carId, int platformId) {
    EXPECT_EQ(svr()->GetHarassGuestInCarId(), carId);
    EXPECT_EQ(svr()->GetHarassGuestInRocketPlatformId(), platformId);
  };
  expectPlace(-1, -1);
  svr()->ShowHarassGuest(12, -1);
  svr()->ReduceTodayRemainCount();
  expectPlace(12, 0);
  game.StayAway(60);
  expectPlace(12, 0);
  EXPECT_EQ(svr()->GetHarassGuestTodayRemainCount(), 4);
  svr()->SetHarassGuestInCarId(34, 1);
  game.Play(12 * 3600);
  expectPlace(34, 2);
  EXPECT_EQ(svr()->GetHarassGuestTodayRemainCount(), 5);
  svr()->HideHarassGuest();
  expectPlace(-1, -1);
}

}  // namespace
}  // namespace Tamber
