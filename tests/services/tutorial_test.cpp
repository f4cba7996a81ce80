#include "services/tutorial_svr.h"

#include <gtest/gtest.h>

#include "app/events/feature_events.h"
#include "test_game.h"

namespace Tamber {
namespace {

using enum TutorialPositionEnum;

TutorialSvr& Tutorials() { return *TutorialSvr::INSTANCE; }

TEST(Tutorials, AreFinishedForGood) {
  HeadlessGame game;
  const auto finished = CountCalls(TutorialEventHolder::ON_SOFT_TUTORIAL_FINISH);
  EXPECT_FALSE(Tutorials().CheckFinishHardTutorial(HardTutorialTypeEnum::BEGINNER));
  EXPECT_TRUE(Tutorials().CheckUnFinishSoftTutorial(EXPLORE));
  Tutorials().FinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  Tutorials().FinishSoftTutorial(EXPLORE);
  EXPECT_EQ(*finished, 1);
  game.StayAway(1);
  EXPECT_TRUE(Tutorials().CheckFinishHardTutorial(HardTutorialTypeEnum::BEGINNER));
  EXPECT_TRUE(Tutorials().CheckAlreadyFinishSoftTutorial(EXPLORE));
}

TEST(Tutorials, AHintIsGivenTwice) {
  HeadlessGame game;
  Tutorials().FinishSoftTutorialForRacingContestFailTipUpgradeCar();
  EXPECT_TRUE(Tutorials().CheckAlreadyFinishSoftTutorial(RACING_CONTEST_FAIL_TIP_UPGRADE_CAR));
  EXPECT_FALSE(Tutorials().CheckAlreadyFinishSoftTutorialForRacingContestFailTipUpgradeCar());
  Tutorials().FinishSoftTutorialForRacingContestFailTipUpgradeCar();
  EXPECT_TRUE(Tutorials().CheckAlreadyFinishSoftTutorialForRacingContestFailTipUpgradeCar());
  LogRecord log;
  Tutorials().FinishSoftTutorialForRacingContestFailTipUpgradeCar();
  EXPECT_TRUE(log.Has("already finish all RacingContestFailTipUpgradeCar"));
}

TEST(Tutorials, TheFirstHintsFollowThePurse) {
  HeadlessGame game;
  UserSvr& user = *UserSvr::INSTANCE;
  user.data.coin = 0;
  EXPECT_EQ(Tutorials().GetSoftTutorialPosition(), NONE);
  user.data.coin = 1e9;
  EXPECT_EQ(Tutorials().GetSoftTutorialPosition(), UPGRADE_DISH);
  Tutorials().FinishSoftTutorial(UPGRADE_DISH);
  EXPECT_EQ(Tutorials().GetSoftTutorialPosition(), UNLOCK_DISH);
  user.data.level = 10;
  EXPECT_EQ(Tutorials().GetSoftTutorialPosition(), NONE);
}

}  // namespace
}  // namespace Tamber
