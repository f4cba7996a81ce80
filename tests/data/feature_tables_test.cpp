#include <gtest/gtest.h>

#include <set>

#include "data/records/racing_single_contest_data.h"
#include "data/records/racing_total_data.h"
#include "data/tables/ad_config.h"
#include "data/tables/after_sell_config.h"
#include "data/tables/bank_config.h"
#include "data/tables/buff_config_accessor.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/car_model_config.h"
#include "data/tables/car_skin_config.h"
#include "data/tables/daily_reward_config.h"
#include "data/tables/easter_egg_config.h"
#include "data/tables/explore_config.h"
#include "data/tables/guest_talk_config.h"
#include "data/tables/offline_earning_config.h"
#include "data/tables/praise_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "data/tables/reputation_config.h"
#include "data/tables/scene_config.h"
#include "data/tables/task_achievement_config.h"
#include "data/tables/test_drive_config.h"
#include "engine/platform/log.h"
#include "framework/localization_mgr.h"
#include "stored_tables.h"

namespace {

using namespace Tamber;

TEST(SignInConfigAccessor, WeeksPastTheEnd) {
  const auto week = [](int days, int number) {
    std::string table = "[";
    for (int day = 1; day <= days; ++day) table += (day > 1 ? "," : "") + fmt::format("{{\"day\":{}}}", day);
    StoredTables tables({{"config/sign_in_reward", table + "]"}});
    SignInConfigAccessor rewards;
    rewards.Init();
    std::vector<int> found;
    for (const SignInRewardConfig* reward : rewards.GetSignInRewardListByWeek(number))
      found.push_back(reward->day);
    return found;
  };
  const std::vector<int> first{1, 2, 3, 4, 5, 6, 7}, second{8, 9, 10, 11, 12, 13, 14};
  EXPECT_EQ(week(14, 1), first);
  EXPECT_EQ(week(14, 2), second);
  EXPECT_EQ(week(14, 3), second);
  EXPECT_TRUE(week(14, 4).empty());
  EXPECT_TRUE(week(14, 0).empty());
  EXPECT_EQ(week(10, 2), first);
}

TEST(ReputationConfigAccessor, StagesAndReasons) {
  StoredTables tables({{"config/reputation", R"({"defaultReputationValue":120,
      "reputationValueConfigList":[{"stage":1,"minValue":0,"maxValue":99},{"stage":2,"minValue":100,"maxValue":199},
        {"stage":3,"minValue":200,"maxValue":300}],
      "changeValueConfigDict":{"SERVE_BIG_STOMACH_KING":10},
      "reputationRaiseSceneConfigList":[{"startSceneId":3,"reason":1000,"raiseValue":2},
        {"startSceneId":1,"reason":1,"raiseValue":9},{"startSceneId":6,"reason":1000,"raiseValue":5}]})"}});
  ReputationConfigAccessor reputation;
  reputation.Init();
  for (const auto& [value, stage] : {std::pair{150, 2}, {300, 3}, {500, 1}, {-5, 1}}) {
    EXPECT_EQ(reputation.GetReputationValueConfig(value)->stage, stage) << value;
  }
  EXPECT_EQ(reputation.GetDefaultReputationStage(), 2);
  EXPECT_EQ(reputation.GetMaxReputationValue(), 300);
  EXPECT_EQ(reputation.GetLastReputationValueConfig(50), nullptr);
  EXPECT_EQ(reputation.GetLastReputationValueConfig(250)->stage, 2);
  EXPECT_EQ(reputation.GetNextReputationValueConfig(250), nullptr);
  for (const auto& [scene, change] : {std::pair{2, 10}, {5, 12}, {9, 15}}) {
    EXPECT_EQ(reputation.GetReputationChangeValue(ReputationChangeReasonEnum::SERVE_BIG_STOMACH_KING, scene),
              change);
  }
  EXPECT_EQ(reputation.GetReputationChangeValue(ReputationChangeReasonEnum::GUEST_ANGRY_LEAVE, 5), 0);
  EXPECT_EQ(reputation.GetReputationEventConfig(ReputationEventTypeEnum::SECRET)->targetStage, 7);
}

TEST(ReputationConfigAccessor, CommentsDontRepeat) {
  ReputationConfig::ReputationValueConfig stage;
  stage.randomWorseDanMuTextList = {"a", "b"};
  EXPECT_TRUE(stage.RandomWorseDanMuTextList().empty());
  stage.maxShowRandomDanMuNum = 3;
  const auto lines = stage.RandomWorseDanMuTextList();
  EXPECT_EQ(lines.size(), 2u);
  EXPECT_EQ(std::set(lines.begin(), lines.end()), (std::set<std::string>{"a", "b"}));
}

TEST(RacingCarConfigAccessor, UpgradeCostsByAttribute) {
  StoredTables tables({{"config/racing_car", R"({"carPartUpgradeCostConfigList":[
      {"startAttributeVal":100,"costCoin":{"value":1}},{"startAttributeVal":200,"costCoin":{"value":2}},
      {"startAttributeVal":300,"costCoin":{"value":3}}]})"}});
  RacingCarConfigAccessor racing;
  racing.Init();
  for (const auto& [value, cost] : {std::pair{5, 1}, {199, 1}, {200, 2}, {300, 3}, {999, 3}}) {
    EXPECT_EQ(racing.GetCarUpgradeCostConfigByCurAttVal(value)->costCoin, cost) << value;
  }
  EXPECT_EQ(racing.GetLastRacingTrophyUpgradeConfig(), nullptr);
}

TEST(Racing, EqualTimesRankTheHigherIdFirst) {
  std::vector<std::shared_ptr<RacingPlayerData>> players;
  for (const auto& [id, time] : {std::pair{0, 50}, {3, 50}, {1, 40}, {7, 50}, {2, 60}}) {
    players.push_back(std::make_shared<RacingPlayerData>(RacingPlayerData{.id = id, .currentTime = time}));
  }
  std::ranges::sort(players, RacingPlayerDataComparer());
  std::vector<int> order;
  for (const auto& player : players) order.push_back(player->id);
  EXPECT_EQ(order, (std::vector{1, 7, 3, 0, 2}));
}

TEST(Racing, FullyUpgradedCarsAreBetter) {
  RacingCarData car{.speed = 100};
  EXPECT_DOUBLE_EQ(car.CalSpeed(), 100);
  car.upgradeReachMax = true;
  EXPECT_DOUBLE_EQ(car.CalSpeed(), 105);
}

TEST(CarModelConfigAccessor, CopiesAndGroups) {
  CarModelDetailConfig model;
  EXPECT_EQ(model.GetUnlockNumber(), 0);
  model.starToUpgradeNeedNumberList = {2, 3, 5};
  EXPECT_TRUE(model.ReachMaxStar(3));
  EXPECT_EQ(model.GetUpgradeNeedNumber(3), 0);
  EXPECT_EQ(model.GetUpgradeNeedTotalNumber(2), 5);
  EXPECT_EQ(model.GetUpgradeNeedTotalNumber(9), 10);
  EXPECT_EQ(model.GetUnlockToMaxStarNeedTotalNumber(), 10);

  StoredTables tables({{"config/car_model", R"({"carModelDetailConfigList":[{"id":1,"groupId":2},
      {"id":2,"groupId":1,"obtainMethodList":[1,3]},{"id":3,"groupId":2,"obtainMethodList":[3]},{"id":4,"groupId":3}]})"}});
  CarModelConfigAccessor models;
  models.Init();
  EXPECT_EQ(models.GetAllCarModelGroupList(),
            (std::vector{CarModelGroupIdEnum::B, CarModelGroupIdEnum::A, CarModelGroupIdEnum::C}));
  EXPECT_EQ(models.GetAllCarModelDetailConfigByObtainMethod(CarModelObtainMethodEnum::HARASS_GUEST).size(),
            2u);
  EXPECT_EQ(models.GetAllCarModelDetailConfigDictGroupByGroupId()[CarModelGroupIdEnum::B].size(), 2u);
}

TEST(TaskAchievementConfigAccessor, ChainsAndTheSummaryTask) {
  StoredTables tables(
      {{"config/task",
        R"([{"id":1,"conditionKey":13},{"id":2,"conditionKey":1},{"id":3,"conditionKey":21}])"},
       {"config/achievement", R"([[{"id":1},{"id":2}],[{"id":3}]])"}});
  TaskAchievementConfigAccessor tasks;
  tasks.Init();
  EXPECT_EQ(tasks.GetSummaryTaskConfig()->id, 2);
  EXPECT_EQ(tasks.GetAllNotSummaryTaskConfig().size(), 2u);
  EXPECT_FALSE(tasks.GetTaskConfig(1)->IsUpgradeLevelTask());
  EXPECT_TRUE(tasks.GetTaskConfig(3)->IsUpgradeLevelTask());
  EXPECT_EQ(tasks.GetNextAchievementConfig(1)->id, 2);
  EXPECT_EQ(tasks.GetNextAchievementConfig(2), nullptr);
  EXPECT_EQ(tasks.GetNextAchievementConfig(9), nullptr);
  EXPECT_EQ(tasks.GetAllAchievementNum(), 3);
}

// ---- Past the ends of their lists, and without a list ----

TEST(ExploreConfigAccessor, HoldsAtItsEnds) {
  StoredTables tables({{"config/explore", R"({"exploreNeedOnlineTimeMsList":[5,6],
                                              "firstExploreResultConfigList":[{"round":1}]})"}});
  ExploreConfigAccessor explore;
  explore.Init();
  EXPECT_EQ(explore.GetNeedOnlineTimeMs(2), 6);
  EXPECT_EQ(explore.GetFirstExploreResult(0)->round, 1);
  EXPECT_EQ(explore.GetFirstExploreResult(1), nullptr);
}

TEST(PraiseConfigAccessor, HoldsAtItsEnds) {
  StoredTables tables({{"config/praise", R"({"needPraiseCountList":[10,20]})"}});
  PraiseConfigAccessor praise;
  EXPECT_EQ(praise.GetFirstNeedPraiseCount(), 2147483647);
  praise.Init();
  EXPECT_EQ(praise.GetNeedPraiseCountByOpenBoxCount(9), 20);
}

TEST(TestDriveConfigAccessor, HoldsAtItsEnds) {
  StoredTables tables(
      {{"config/test_drive",
        R"({"appearIntervalTimeList":[{"testDriveNum":1},{"testDriveNum":2},{"testDriveNum":3}],
                                 "guestHappyTalkContentList":["a"]})"}});
  TestDriveConfigAccessor drives;
  EXPECT_EQ(drives.GetAppearIntervalTimeConfig(0), nullptr);
  drives.Init();
  EXPECT_EQ(drives.GetAppearIntervalTimeConfig(0)->testDriveNum, 1);
  EXPECT_EQ(drives.GetAppearIntervalTimeConfig(5)->testDriveNum, 3);
  EXPECT_EQ(drives.RandomGuestHappyTalkContent(), "a");
  EXPECT_EQ(drives.RandomGuestAngryTalkContent(), std::nullopt);
}

TEST(AfterSellConfigAccessor, HoldsAtItsEnds) {
  StoredTables tables(
      {{"config/after_sell", R"({"laneList":[{"id":1,"levelToUpgradeCostCoinList":[{"value":7},{"value":8}]}],
                                 "washPropList":[{"id":2001}],
                                 "laneGuestLimitConfig":{"laneWorkConfigList":[{"timeMultiple":1},{"timeMultiple":2}]}})"}});
  AfterSellConfigAccessor lanes;
  lanes.Init();
  EXPECT_EQ(lanes.GetLaneWorkConfig(7)->timeMultiple, 2);
  EXPECT_EQ(lanes.GetPropConfig(ItemTypeEnum::AFTER_SELL_REPAIR_PROP, 2001), nullptr);
  EXPECT_EQ(lanes.GetPropConfig(ItemTypeEnum::AFTER_SELL_WASH_PROP, 2001)->id, 2001);
  EXPECT_EQ(lanes.GetLanceConfig(1)->GetUnlockOrUpgradeCostCoin(0), 7);
  EXPECT_EQ(lanes.GetLanceConfig(1)->GetUpgradeCostCoin(2), 0);
  EXPECT_EQ(AfterSellDemandItemTypeHelper::GetItemIconName(2002), "car_washing_machine");
  EXPECT_EQ(AfterSellDemandItemTypeHelper::GetItemIconName(1500), "");
}

TEST(AdPeopleConfigAccessor, KnowsAMerchantForEveryGuest) {
  StoredTables tables({{"config/ad_people", R"([{"guestId":4},{"guestId":5}])"}});
  AdPeopleConfigAccessor merchants;
  EXPECT_EQ(merchants.GetByGuestId(5), nullptr);
  merchants.Init();
  EXPECT_EQ(merchants.GetByGuestId(5)->guestId, 5);
  EXPECT_EQ(merchants.GetByGuestId(9)->guestId, 4);
}

TEST(AdControlConfigAccessor, ShowsOnlyWhatIsListed) {
  StoredTables tables({{"config/ad_control", R"({"bannerAdControlDict":{"Bank":true,"LevelUp":false}})"}});
  AdControlConfigAccessor ads;
  ads.Init();
  EXPECT_TRUE(ads.CheckCanShowBannerAd("Bank"));
  EXPECT_FALSE(ads.CheckCanShowBannerAd("LevelUp"));
  EXPECT_FALSE(ads.CheckCanShowFullScreenAd("CloseBank"));
  EXPECT_EQ(ads.GetFullScreenMediaType(), "Video");
}

TEST(OfflineEarningConfigAccessor, HoldsAtItsEnds) {
  StoredTables tables(
      {{"config/offline_earning",
        R"([{"id":1,"levelToUpgradeCostCoinList":[{"value":100},{"value":200}],"levelToAttributeList":[1,1.5,2]}])"}});
  OfflineEarningConfigAccessor offline;
  offline.Init();
  EXPECT_EQ(offline.GetAllOfflineEarningConfig()[0].GetAttribute(2), 2);
  EXPECT_EQ(offline.GetAllOfflineEarningConfig()[0].GetAttribute(3), 0);
  EXPECT_EQ(offline.GetCanUpgradeLevelNumber(), 2);
}

TEST(BankConfigAccessor, HoldsAtItsEnds) {
  const BankConfigAccessor bank;
  for (const auto& [bought, cost] : {std::pair{-1, 50}, {0, 50}, {1, 100}, {7, 100}}) {
    EXPECT_EQ(bank.GetDailySceneProfitEarningCostDiamondNum(bought), cost);
  }
}

// ---- Words and rules ----

TEST(BuffConfigAccessor, RulesApplyOnlyAfterInit) {
  BuffConfigAccessor buffs;
  EXPECT_TRUE(buffs.CheckCanMerge(BuffTypeEnum::DOUBLE_EARN).empty());
  buffs.Init();
  EXPECT_EQ(buffs.TryMergeBuff(BuffTypeEnum::PERMANENT_DOUBLE_EARN, BuffTypeEnum::DOUBLE_EARN),
            BuffTypeEnum::TREBLE_EARN);
  EXPECT_EQ(buffs.TryMergeBuff(BuffTypeEnum::SKIP_AD, BuffTypeEnum::DOUBLE_EARN), BuffTypeEnum::NONE);
  EXPECT_EQ(buffs.TryBreakBuff(BuffTypeEnum::TREBLE_EARN), std::vector{BuffTypeEnum::PERMANENT_DOUBLE_EARN});
}

TEST(GuestWordConfigAccessor, LinesBelongToTheirShowroom) {
  StoredTables tables(
      {{"config/guest_word", R"({"angryLeaveContentList":[{"sceneId":5,"content":"bad"}]})"}});
  GuestWordConfigAccessor words;
  words.Init();
  EXPECT_EQ(words.RandomGuestAngryLeaveContent(5), "bad");
  EXPECT_EQ(words.RandomGuestAngryLeaveContent(4), std::nullopt);
}

TEST(FeatureTables, SpeakThePlayersLanguage) {
  StoredTables tables(
      {{"config/language", R"({"car_name_car":{"zh_CN":"车"},"car_model_name_m":{"zh_CN":"牛"},
      "easter_egg_clue_item_20":{"zh_CN":"球"},"tips_ad_limit":{"zh_CN":"完"},"function_explore":{"zh_CN":"寻宝"},
      "tips_function_unlock":{"zh_CN":"{0}在{1}层"},"racing_car_unlock_need_trophy_condition":{"zh_CN":"还差{0}个{1}星"},
      "easter_egg_clue_tip_type_1":{"zh_CN":"看{0}"},"easter_egg_clue_tip_type_2":{"zh_CN":"看广告"},
      "easter_egg_clue_desc_type_2":{"zh_CN":"看{0}次"},"easter_egg_clue_desc_type_3":{"zh_CN":"{0}去{1}"},
      "easter_egg_clue_desc_type_10":{"zh_CN":"点{0}{1}下"}})"},
       {"config/scene", R"([{"id":1},{"id":2,"unlockFunctionList":[18]}])"},
       {"config/small_dish", R"({"1":[{"id":6,"nameId":"car"}]})"},
       {"config/rocket", "[]"},
       {"config/car_model", R"({"carModelDetailConfigList":[{"id":1201,"nameId":"m"}]})"},
       {"config/car_skin", R"({"carSkinDetailConfigList":[{"id":42,"carId":6}]})"},
       {"config/ad_control", R"({"maxDailyTotalWatchAdCount":10})"},
       {"config/easter_egg",
        R"({"easterEggDetailConfigList":[{"id":3,"rewardList":[{"type":1},{"type":16,"id":42}],
      "clueList":[{"id":1,"eggId":3,"type":1,"requireId":6},{"id":2,"eggId":3,"type":2,"requireValue":5},
                  {"id":3,"eggId":3,"type":3,"requireId":1201},{"id":4,"eggId":3,"type":10,"requireId":20,"requireValue":9}]}]})"}});
  LocalizationMgr::INSTANCE->Init(LanguageEnum::CHINESE_SIMPLIFIED);
  const std::vector<AbstractConfigAccessor*> needed{
      SceneConfigAccessor::INSTANCE,   CarConfigAccessor::INSTANCE,       CarModelConfigAccessor::INSTANCE,
      CarSkinConfigAccessor::INSTANCE, AdControlConfigAccessor::INSTANCE, EasterEggConfigAccessor::INSTANCE};
  for (AbstractConfigAccessor* accessor : needed) accessor->Init();

  const EasterEggConfigAccessor& eggs = *EasterEggConfigAccessor::INSTANCE;
  EXPECT_EQ(eggs.GetEasterEggClueTipText(1), "看车");
  EXPECT_EQ(eggs.GetEasterEggClueTipText(2), "看广告");
  EXPECT_EQ(eggs.GetEasterEggClueDescText(2), "看5次");
  EXPECT_EQ(eggs.GetEasterEggClueDescText(3), "牛去车");
  EXPECT_EQ(eggs.GetEasterEggClueDescText(4), "点球3下");
  EXPECT_EQ(eggs.GetEasterEggClueDescText(5), std::nullopt);

  EXPECT_EQ(AdControlConfigAccessor::INSTANCE->GetNotWatchAdCountTip(), "完(10/10)");
  RacingCarConfig car;
  EXPECT_EQ(car.GetRacingCarUnlockTips(0), "");
  car.unlockCondition = RacingCarUnlockConditionEnum::TROPHY;
  car.unlockRequireValue = 5;
  car.unlockRequireId = 2;
  EXPECT_EQ(car.GetRacingCarUnlockTips(3), "还差2个2星");

  std::string toast;
  FunctionTypeHelper::ShowToast = [&](const std::string& text) { toast = text; };
  FunctionTypeHelper::ShowFunctionLock(FunctionTypeEnum::EXPLORE);
  EXPECT_EQ(toast, "寻宝在2层");
  FunctionTypeHelper::ShowToast = [](const std::string&) {};
  ForgetInstances();
}

}  // namespace
