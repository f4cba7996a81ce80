#include <gtest/gtest.h>

#include "app/events/user_events.h"
#include "data/tables/reputation_config.h"
#include "data/tables/scene_config.h"
#include "engine/platform/log.h"
#include "services/reputation_svr.h"
#include "services/store_scene_svr.h"
#include "simulation/headless_game.h"

namespace Tamber {
namespace {

using enum ReputationChangeReasonEnum;
using enum ReputationEventTypeEnum;

ReputationSvr& Reputation() { return *ReputationSvr::INSTANCE; }
const ReputationConfigAccessor& Tables() { return *ReputationConfigAccessor::INSTANCE; }

void OpenReputation() {
  const SceneConfig* scene =
      SceneConfigAccessor::INSTANCE->GetUnlockFunctionLowestLevelSceneConfig(FunctionTypeEnum::REPUTATION);
  StoreSceneSvr::INSTANCE->data.highestLevelSceneId = scene->id;
}

TEST(Reputation, StandsStillWhileItIsClosed) {
  HeadlessGame game;
  const LogRecord log;
  EXPECT_EQ(Reputation().AddReputationValue(SERVE_BIG_STOMACH_KING), 0);
  EXPECT_EQ(Reputation().ReduceReputationValue(GUEST_ANGRY_LEAVE), 0);
  EXPECT_EQ(Reputation().AddEventReputationValue(EMERGENCY), 0);
  EXPECT_FALSE(Reputation().CheckHappenEvent(EMERGENCY, 3, 2));
  EXPECT_EQ(Reputation().GetCurrentReputationValue(), Tables().GetDefaultReputationValue());
  EXPECT_FALSE(log.Has("ReputationValue"));
}

TEST(Reputation, MovesWithinItsStages) {
  HeadlessGame game;
  OpenReputation();
  int changes = 0;
  ReputationEventHolder::ON_DATA_REPUTATION_VALUE_CHANGE.AddListener([&] { ++changes; });
  const int start = Reputation().GetCurrentReputationValue();
  const int gain = Reputation().AddReputationValue(SERVE_BIG_STOMACH_KING);
  EXPECT_GT(gain, 0);
  EXPECT_EQ(Reputation().GetCurrentReputationValue(), start + gain);
  const int loss = Reputation().ReduceReputationValue(GUEST_ANGRY_LEAVE);
  EXPECT_LT(loss, 0);
  EXPECT_EQ(Reputation().GetCurrentReputationValue(), start + gain + loss);
  EXPECT_EQ(Reputation().AddReputationValue(GUEST_ANGRY_LEAVE), 0);
  EXPECT_EQ(Reputation().ReduceReputationValue(SERVE_BIG_STOMACH_KING), 0);
  EXPECT_EQ(changes, 2);

  const auto* top = Tables().GetMaxStageReputationValueConfig();
  Reputation().CheatChangeReputationValue(top->maxValue - 1 - Reputation().GetCurrentReputationValue());
  EXPECT_EQ(Reputation().AddReputationValue(SERVE_BIG_STOMACH_KING), gain);  // though most of it is cut
  EXPECT_EQ(Reputation().GetCurrentReputationValue(), top->maxValue);
  EXPECT_EQ(Reputation().AddReputationValue(SERVE_BIG_STOMACH_KING), 0);
  EXPECT_EQ(Reputation().GetCurrentReputationProfitAdditionPercent(), top->profitPercent);

  Reputation().CheatChangeReputationValue(std::numeric_limits<int>::min());
  EXPECT_LT(Reputation().ReduceReputationValue(GUEST_ANGRY_LEAVE), 0);
  EXPECT_EQ(Reputation().GetCurrentReputationValue(), 0);
  EXPECT_EQ(Reputation().GetHighestReputationStage(), top->stage);
}

TEST(Reputation, OffersHelpAndRewardOnceADay) {
  HeadlessGame game;
  OpenReputation();
  struct Case {
    ReputationEventTypeEnum type;
    int oldStage, newStage;
    bool isOffered;
  };
  const Case cases[] = {{EMERGENCY, 4, 3, false}, {EMERGENCY, 3, 2, true},
                        {EMERGENCY, 3, 1, true},  {EMERGENCY, 1, 2, false},
                        {SECRET, 5, 6, true},     {SECRET, 6, 7, false},
                        {SECRET, 7, 6, false},    {static_cast<ReputationEventTypeEnum>(9), 3, 2, false}};
  for (const Case& c : cases) {
    EXPECT_EQ(Reputation().CheckHappenEvent(c.type, c.oldStage, c.newStage), c.isOffered)
        << NameOf(c.type) << ' ' << c.oldStage << ' ' << c.newStage;
  }
  Reputation().CheatChangeReputationValue(-1000000);
  Reputation().AddEventReputationValue(EMERGENCY);
  EXPECT_EQ(Reputation().GetCurrentReputationValue(),
            Tables().GetReputationValueConfigByStage(4)->minValue + 6);
  EXPECT_FALSE(Reputation().CheckHappenEvent(EMERGENCY, 3, 2));
  EXPECT_EQ(Reputation().GetEventRestHappenNum(SECRET), 1);
  game.Play(12 * 3600);
  EXPECT_TRUE(Reputation().CheckHappenEvent(EMERGENCY, 3, 2));
}

}  // namespace
}  // namespace Tamber
