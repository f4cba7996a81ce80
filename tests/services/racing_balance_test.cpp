#include <gtest/gtest.h>

#include "data/constants/racing_module_config.h"
#include "data/tables/racing_attribute.h"
#include "data/tables/racing_car_config_accessor.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"
#include "services/racing_trophy_svr.h"
#include "test_game.h"

// Whether the shipped races are worth running, shown by ten thousand of them.
namespace Tamber {
namespace {

using Rules = RacingModuleConfig;
constexpr float GRADES[] = {Rules::BAD_ACCURACY, Rules::NORMAL_ACCURACY, Rules::GOOD_ACCURACY,
                            Rules::PERFECT_ACCURACY};

class RacingBalance : public testing::Test {
 protected:
  RacingBalance() {
    HeadlessGame::isQuiet = true;
    EnableLog(false);
  }
  ~RacingBalance() override { HeadlessGame::isQuiet = false; }

  struct Outcome {
    int rank = 0;
    int moves = 0;  // events that have changed it
  };

  // With all four attributes of the first car at that value, and a press for each event.
  Outcome Race(int contestId, int attributes, const std::function<float()>& press) {
    RacingContestSvr& contests = *RacingContestSvr::INSTANCE;
    const auto car = RacingCarSvr::INSTANCE->GetRacingCarDataById(1);
    for (const RacingAttribute& attribute : RACING_ATTRIBUTES) (*car).*attribute.value = attributes;
    RacingCarSvr::INSTANCE->CheatRepairRacingCar();
    EXPECT_TRUE(contests.AdStartRacing(1, contestId, 6000));
    Outcome outcome;
    while (const auto result = contests.HandleDriveEvent(press())) {
      outcome.moves += result->type != RacingHandleDriveEventResult::ResultType::NO_CHANGE;
    }
    outcome.rank = contests.GetCurrentContestMyPlayerData()->currentRank;
    contests.FinishContest();
    return outcome;
  }
  int RankOf(int contestId, int attributes, float accuracy) {
    return Race(contestId, attributes, [=] { return accuracy; }).rank;
  }

  HeadlessGame game;
  const int fresh = RacingCarConfigAccessor::INSTANCE->GetAllRacingCarConfig().front().speed;
};

TEST_F(RacingBalance, LetsANewcomerWinWithAGoodFinger) {
  EXPECT_EQ(RankOf(1, fresh, Rules::GOOD_ACCURACY), 1);
  EXPECT_GT(RankOf(1, fresh, Rules::NORMAL_ACCURACY), 3) << "but not by itself";
  RacingTrophySvr::INSTANCE->AddTrophy(1, 1);
  for (const int contest : RacingContestSvr::INSTANCE->GetAllUnlockContestIdList()) {
    EXPECT_EQ(RankOf(contest, fresh + 10, Rules::PERFECT_ACCURACY), 1) << contest << " is on offer";
  }
}

// All races with a car that suits them, more or less, and a player who is sometimes late.
TEST_F(RacingBalance, RewardsTimingAndTuningAndLetsEveryEventCount) {
  constexpr int RACES = 10000;
  const auto& contests = RacingCarConfigAccessor::INSTANCE->GetAllRacingContestConfig();
  int events = 0, moves = 0;
  double better = 0, worse = 0, tuned = 0, untuned = 0;
  for (int i = 0; i < RACES; ++i) {
    const RacingContestConfig& contest = contests[static_cast<std::size_t>(i) % contests.size()];
    const int suited = (contest.standardAttribute - 200) * 10 / 36;  // matches the standard with a good press
    const int attributes = suited + RandomUtil::RandomInclude(-5, 5);
    const bool isCareful = i / 9 % 2, isTuned = i / 18 % 2;
    const auto press = [=] {
      return GRADES[RandomUtil::RandomInclude(isCareful ? 2 : 0, isCareful ? 3 : 2)];
    };
    const Outcome outcome = Race(contest.id, attributes + (isTuned ? suited / 5 : 0), press);
    events += static_cast<int>(contest.driveEventList.size());
    moves += outcome.moves;
    (isCareful ? better : worse) += outcome.rank;
    (isTuned ? tuned : untuned) += outcome.rank;
  }
  const double half = RACES / 2.0;
  RecordProperty("careful", std::to_string(better / half));
  RecordProperty("careless", std::to_string(worse / half));
  RecordProperty("tuned", std::to_string(tuned / half));
  RecordProperty("untuned", std::to_string(untuned / half));
  RecordProperty("moves", std::to_string(moves / static_cast<double>(events)));
  EXPECT_GT(moves, events * 0.6);
  EXPECT_LT(better, worse * 0.5);
  EXPECT_LT(tuned, untuned * 0.8);
}

}  // namespace
}  // namespace Tamber
