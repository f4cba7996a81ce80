#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/events/feature_events.h"
#include "data/tables/car_skin_config.h"
#include "framework/res_config_path_config.h"
#include "services/car_model_svr.h"
#include "services/car_svr.h"
#include "services/easter_egg_svr.h"
#include "test_game.h"

namespace Tamber {
namespace {

using testing::ElementsAre;
using enum EasterEggClueTypeEnum;

constexpr int ROCKET = 34;

EasterEggSvr& Eggs() { return *EasterEggSvr::INSTANCE; }

// Egg 1: tap thing 5 twice, watch 2 advertisements, talk about 7. Egg 2 is in a closed showroom.
void UseEggs() {
  UseTable<EasterEggConfigAccessor>(ResConfigPathConfig::EASTER_EGG, R"({
    "maxFreeHintNumberDaily":1,
    "easterEggDetailConfigList":[
      {"id":1,"sceneId":1,"needHammerNumber":3,"type":2,"rewardList":[{"type":1,"number":{"value":50}}],
       "clueList":[{"id":11,"eggId":1,"type":10,"requireId":5,"requireValue":2},
                   {"id":12,"eggId":1,"type":2,"requireValue":2},
                   {"id":13,"eggId":1,"type":11,"requireId":7,"requireValue":1}]},
      {"id":2,"sceneId":2,"clueList":[{"id":21,"eggId":2,"type":2,"requireValue":1}]}],
    "talkConfigList":[
      {"id":6,"happenWeight":100,"guestId":2002},
      {"id":7,"happenWeight":100,"guestId":2002,"errorChooseId":4,
       "chooseConfigList":[{"id":1,"type":1,"requireValue":{"value":300}},
                           {"id":2,"type":2,"requireValue":{"value":20}},
                           {"id":3,"type":3},{"id":4,"type":5}]}]})");
}

void SolveAll() {
  for (int i = 0; i < 2; ++i) {
    Eggs().AddEasterEggClueProgress(CLICK_TARGET_ITEM, 5, 1);
    Eggs().AddEasterEggClueProgress(AD_COUNT, -1, 1);
  }
  Eggs().AddEasterEggClueProgress(FINISH_TARGET_TALK, 7, 1);
}

TEST(EasterEggs, CluesCountReportsOfTheirOwnThing) {
  HeadlessGame game;
  UseEggs();
  Eggs().AddEasterEggClueProgress(CLICK_TARGET_ITEM, 6, 1);
  Eggs().AddEasterEggClueProgress(AD_COUNT, -1, 100);
  EXPECT_EQ(Eggs().GetEasterEggFinishClueNumber(1), 0);
  game.StayAway(1);
  Eggs().AddEasterEggClueProgress(AD_COUNT, -1, 1);
  EXPECT_EQ(Eggs().GetEasterEggFinishClueNumber(1), 1);
  EXPECT_FALSE(Eggs().CheckClueIsFinish(2, 21));
  EXPECT_EQ(Eggs().CheckClueFinishByTypeAndRequireId(AD_COUNT, 0), 12);
}

TEST(EasterEggs, TellWhatIsSolvedAndPay) {
  HeadlessGame game;
  UseEggs();
  std::vector<std::string> events;
  EasterEggEventHolder::ON_FINISH_CLUE.AddListener(
      [&](int, int clueId) { events.push_back(fmt::format("clue {0}", clueId)); });
  EasterEggEventHolder::ON_FINISH_EASTER_EGG.AddListener(
      [&](int eggId) { events.push_back(fmt::format("egg {0}", eggId)); });
  EasterEggEventHolder::ON_CHANGE_EASTER_EGG_NORMAL_HAMMER.AddListener(
      [&](int hammers) { events.push_back(fmt::format("hammers {0}", hammers)); });
  SolveAll();
  Eggs().AddEasterEggClueProgress(AD_COUNT, -1, 1);
  EXPECT_THAT(events, ElementsAre("clue 11", "clue 12", "clue 13", "egg 1", "clue 12", "egg 1"));

  EXPECT_FALSE(Eggs().ReceiveEasterEgg(1));
  EXPECT_FALSE(Eggs().CheckEasterEggReceiveNotice());
  Eggs().AddNormalHammerNumber(5);
  game.Play(5);  // until that is saved
  EXPECT_TRUE(Eggs().CheckEasterEggReceiveNoticeBySceneId(1));
  const std::int64_t diamonds = UserSvr::INSTANCE->GetDiamond();
  EXPECT_TRUE(Eggs().ReceiveEasterEgg(1));
  EXPECT_EQ(events.back(), "hammers 2");
  game.Play(5);
  game.Kill();
  game.Start();
  EXPECT_FALSE(Eggs().ReceiveEasterEgg(1));
  EXPECT_EQ(UserSvr::INSTANCE->GetDiamond(), diamonds + 50);
  EXPECT_EQ(Eggs().GetNormalHammerNumber(), 2);
  EXPECT_EQ(Eggs().GetEasterEggCarModelPlatformNum(), 1);
  EXPECT_TRUE(Eggs().CheckClueIsFinish(1, 11));
  EXPECT_EQ(Eggs().GetEasterEggFinishClueNumber(1), -1);
}

TEST(EasterEggs, CluesKnowTheCarsRocketsAndModels) {
  HeadlessGame game;
  OpenShowrooms(10);
  const int skinCar = CarSkinConfigAccessor::INSTANCE->GetCarSkinConfigById(1)->carId;
  const int rocketLevel = CarSvr::INSTANCE->GetRocketData(ROCKET)->level;
  UseTable<EasterEggConfigAccessor>(ResConfigPathConfig::EASTER_EGG,
                                    fmt::format(R"({{"easterEggDetailConfigList":[
        {{"id":1,"sceneId":1,"rewardList":[{{"type":16,"id":1}}],
          "clueList":[{{"id":11,"eggId":1,"type":1,"requireId":1}},
                      {{"id":12,"eggId":1,"type":3,"requireId":1201,"requireValue":1}},
                      {{"id":13,"eggId":1,"type":4,"requireId":{0},"requireValue":{1}}},
                      {{"id":14,"eggId":1,"type":4,"requireId":{0},"requireValue":{2}}}]}}]}})",
                                                ROCKET, rocketLevel, rocketLevel + 2));
  std::vector<int> solved;
  EasterEggEventHolder::ON_FINISH_CLUE.AddListener([&](int, int clueId) { solved.push_back(clueId); });
  EXPECT_TRUE(Eggs().CheckClueIsFinish(1, 13));

  while (CarSvr::INSTANCE->UpgradeNormalCarLevel(1, 1, false)) {
    EXPECT_EQ(solved.empty(), !CarSvr::INSTANCE->CheckCarReachMaxLevel(1));
  }
  CarModelSvr::INSTANCE->AddCarModelNumber(1201, 100, false);
  CarModelSvr::INSTANCE->AddCarModelNumber(1202, 1, false);
  for (const int car : {skinCar + 1, skinCar}) CarModelSvr::INSTANCE->DispatchCarModel(1201, car, -1);
  EXPECT_THAT(solved, ElementsAre(11, 12));
  for (const int car : {skinCar + 1, skinCar}) CarModelSvr::INSTANCE->DispatchCarModel(1202, car, -1);
  EXPECT_THAT(solved, ElementsAre(11, 12));
  CarModelSvr::INSTANCE->DispatchCarModel(1202, skinCar + 1, -1);
  EXPECT_THAT(solved, ElementsAre(11, 12, 12)) << "they have changed places";
  for (int i = 0; i < 2; ++i) EXPECT_TRUE(CarSvr::INSTANCE->UpgradeRocketLevel(ROCKET, false));
  EXPECT_THAT(solved, ElementsAre(11, 12, 12, 13, 13, 14));
}

TEST(EasterEggs, GiveEachHintOnceAndOneADayForNothing) {
  HeadlessGame game;
  UseEggs();
  EXPECT_EQ(Eggs().FreeHintClue(1), 11);
  EXPECT_EQ(Eggs().FreeHintClue(1), -1);
  EXPECT_EQ(Eggs().AdHintClue(1), 12);
  game.StayAway(86400);
  Eggs().AddEasterEggClueProgress(FINISH_TARGET_TALK, 7, 1);
  EXPECT_EQ(Eggs().FreeHintClue(1), -1);
  EXPECT_TRUE(Eggs().CheckCanFreeHintToday());
  SolveAll();
  EXPECT_FALSE(Eggs().CheckClueIsHint(11));
  for (const int unknown : {0, 99}) EXPECT_EQ(Eggs().AdHintClue(unknown), -1);
}

TEST(EasterEggs, GuestsWantToBePaidOnceForWhatTheyKnow) {
  struct Case {
    int choice, coins, diamonds;
    bool helps;
  };
  for (const Case& c :
       {Case{1, 300, 0, true}, {2, 0, 20, true}, {3, 0, 0, true}, {4, 0, 0, false}, {5, 0, 0, false}}) {
    HeadlessGame game;
    UseEggs();
    UserSvr& user = *UserSvr::INSTANCE;
    EXPECT_EQ(Eggs().CheckAndRandomAppearGuestTalkId(2002), 7);
    EXPECT_EQ(Eggs().CheckAndRandomAppearGuestTalkId(2003), -1);
    if (c.diamonds > user.GetDiamond()) {
      EXPECT_FALSE(Eggs().ChooseTalk(7, c.choice));
      user.IncreaseDiamond(c.diamonds);
    }
    const BigNumber coins = user.GetCoin();
    const std::int64_t diamonds = user.GetDiamond();
    for (int guests = 0; guests < 2; ++guests) EXPECT_EQ(Eggs().ChooseTalk(7, c.choice), c.helps);
    EXPECT_EQ(coins - user.GetCoin(), c.coins);
    EXPECT_EQ(diamonds - user.GetDiamond(), c.diamonds);
    EXPECT_EQ(Eggs().CheckClueIsFinish(1, 13), c.helps);
    EXPECT_EQ(Eggs().CheckAndRandomAppearGuestTalkId(2002), c.helps ? -1 : 7);
  }
}

}  // namespace
}  // namespace Tamber
