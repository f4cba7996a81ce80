#include <gtest/gtest.h>

#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "data/enums/application_enums.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/main_config_accessor.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"
#include "home/car_button/dish_upgrade_button.h"
#include "home/garage/home_racing_bottom_button_collection.h"
#include "home/garage/home_racing_contest_button.h"
#include "home/reputation/reputation_mgr.h"
#include "home/right_menu/right_menu_button_collection.h"
#include "services/car_svr.h"
#include "services/global_buff_svr.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"
#include "services/reputation_svr.h"
#include "services/store_scene_svr.h"

namespace Tamber {
namespace {

// The home screen of a player who has everything.
class HomeBars : public testing::Test {
 protected:
  HomeBars() {
    EnableLog(false);
    MainConfigAccessor::INSTANCE->Init();
    StoreSceneSvr::INSTANCE->data.highestLevelSceneId = 10;
  }
  ~HomeBars() override {
    ForgetGlobalListeners();
    ForgetInstances();
    EnableLog(true);
  }
  World world;
};

TEST_F(HomeBars, CountDownToTheNextRaceWhileOneIsMissing) {
  RacingCarSvr::INSTANCE->RealInit();
  RacingContestSvr::INSTANCE->RealInit();
  RacingCarSvr::INSTANCE->GetRacingCarDataById(1)->state = RacingCarStateEnum::UNLOCK;
  RacingContestSvr::INSTANCE->CheatAddContestNum(0);  // the wait begins
  auto* row = Instantiate<HomeRacingBottomButtonCollection>("Prefab/Home/RacingButtons");
  auto* button = row->GetObject().AllBelow<HomeRacingContestButton>(true).front();
  for (const int races : {0, 1, 2}) {
    RacingContestSvr::INSTANCE->data.remainContestNum = races;
    button->Init();
    EXPECT_EQ(button->remainTimeText->GetObject().IsSelfActive(), races < 2) << races;
  }
}

TEST_F(HomeBars, ShowTheReputationWithinItsStage) {
  struct Case {
    int value;
    const char* text;
    const char* marks;  // the first letter of each: gold or silver crown, diamond, heart, empty
  };
  for (const auto& [value, text, marks] :
       {Case{0, "0/50", "heeee"}, Case{49, "49/50", "heeee"}, Case{50, "0/50", "hheee"},
        Case{219, "59/60", "deeee"}, Case{529, "89/90", "sseee"}, Case{750, "120/120", "ggggg"}}) {
    ReputationSvr::INSTANCE->data.reputationValue = value;
    auto* bar = Instantiate<ReputationBar>("Prefab/Home/ReputationBar");
    bar->Init();
    EXPECT_EQ(bar->progressText->text, text);
    std::string shown;
    const StageMarks& row = *bar->stageMarks;
    for (const auto& image : row.stageImageList) {
      const Sprite* sprite = image->GetSprite();
      shown += sprite == row.goldCrownImage     ? 'g'
               : sprite == row.silverCrownImage ? 's'
               : sprite == row.diamondImage     ? 'd'
               : sprite == row.heartImage       ? 'h'
                                                : 'e';
    }
    EXPECT_EQ(shown, marks) << value;
    bar->GetObject().Destroy();
    world.Frame(0.02);
  }
}

TEST_F(HomeBars, HideTheReputationUntilThereIsOneWhereverThePlayerHasBeen) {
  auto* place = Instantiate<ReputationMgr>("Prefab/Home/Reputation");
  for (const int showrooms : {1, 10}) {
    StoreSceneSvr::INSTANCE->data.highestLevelSceneId = showrooms;
    place->homeReputationBar->Init();
    place->Init();
    for (const auto scene : {SceneTypeEnum::RACING_SCENE, SceneTypeEnum::STORE_SCENE}) {
      SceneSwitchEventHolder::ON_SCENE_SWITCH.Invoke(scene);
    }
    EXPECT_EQ(place->homeReputationBar->GetObject().IsActive(), showrooms == 10);
    EXPECT_EQ(place->lockLayout->IsActive(), showrooms == 1);
  }
}

TEST_F(HomeBars, CountReputationThatHasArrivedWithinItsRange) {
  ReputationSvr::INSTANCE->data.reputationValue = 740;
  auto* bar = Instantiate<ReputationBar>("Prefab/Home/ReputationBar");
  bar->Init();
  std::vector<int> told;
  bar->onReputationChange.AddListener([&](int value) { told.push_back(value); });
  for (int change : {4, 50, -800}) ReputationEventHolder::ON_REPUTATION_EFFECT_END.Invoke(change);
  EXPECT_EQ(told, (std::vector{744, 750, 0}));
}

// However quickly somebody buys them.
TEST_F(HomeBars, FillTheRingOfACarAsFarAsItsLatestLevel) {
  Instantiate("Prefab/TextureMgr");
  CarSvr::INSTANCE->RealInit();
  const CarOffer car = CarOffer::OfCar(CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(1).front());
  auto* button = Instantiate<DishUpgradeButton>("Prefab/Home/CarButton");
  const auto reach = [&](int level, double seconds) {
    car.data->level = level;
    button->Show(car);
    for (double time = 0; time < seconds; time += 0.02) world.Frame(0.02);
  };
  int newLook = 2;
  while (car.data->level = newLook, !car.HasNewLook()) ++newLook;
  reach(1, 1);
  reach(newLook - 1, 0.1);
  reach(newLook, 1);
  EXPECT_FLOAT_EQ(button->progressBarCompleteImg->fillAmount,
                  DishUpgradeButton::ConvertCompletePercentToFillAmount(car.GetStageProgress()));
}

TEST_F(HomeBars, CountBoostsDownAndInviteToTheNextOne) {
  auto* menu = Instantiate<RightMenuButtonCollection>("Prefab/Home/RightMenu");
  menu->Init();
  const auto tick = [](int ms) {
    GlobalBuffSvr::INSTANCE->OnEachRefresh(ms);
    RefreshEventHolder::ON_MAIN_REFRESH_UI.Invoke(ms);
  };
  const CountDownButton& button = *menu->secretaryCountDownBtn;
  const auto expectCalm = [&](bool hasDot) {
    tick(0);
    EXPECT_FALSE(button.IsCountDown());
    EXPECT_EQ(menu->secretaryBtnRedDot->IsActive(), hasDot);
    EXPECT_FALSE(menu->enableSecretaryObj->IsActive());
  };
  expectCalm(true);
  GlobalBuffSvr::INSTANCE->EnableBuff(GlobalBuffTypeEnum::SECRETARY, 90000);
  tick(1000);
  EXPECT_TRUE(button.IsCountDown());
  EXPECT_EQ(button.countDownText->text, "01:29");
  EXPECT_TRUE(menu->enableSecretaryObj->IsActive());
  EXPECT_FALSE(menu->doubleEarningCountDownBtn->IsCountDown());
  EXPECT_FALSE(button.originText->GetObject().IsActive());
  tick(89000);
  expectCalm(true);
  EXPECT_TRUE(button.originText->GetObject().IsActive());
}

}  // namespace
}  // namespace Tamber
