#include "app/events/user_events.h"
#include "game/home_screen_test.h"
#include "services/reputation_svr.h"
#include "services/user_svr.h"

namespace Tamber {
namespace {

class ReputationStages : public HomeScreenTest {
 protected:
  // The reputation changes, and what tells of it reaches the bar.
  void Change(int by) {
    ReputationSvr::INSTANCE->CheatChangeReputationValue(by);
    ReputationEventHolder::ON_REPUTATION_EFFECT_END.Invoke(by);
  }
  // The class of the window that opens within that time.
  std::string WaitForWindow(double seconds) {
    for (double time = 0; time < seconds; time += 0.5) {
      Run(0.5);
      const auto& windows = WindowMgr::instance->GetShowingWindowList();
      if (!WindowMgr::instance->NoWindow()) return windows.back()->GetObject().name;
    }
    return "";
  }
  static BigNumber Coins() { return UserSvr::INSTANCE->GetCoin(); }
};

TEST_F(ReputationStages, ANewHighestOneIsPaidOnce) {
  const BigNumber before = Coins();
  Change(160 - ReputationSvr::INSTANCE->GetCurrentReputationValue());
  EXPECT_GT(Coins(), before) << "whatever becomes of the window";
  ASSERT_EQ(WaitForWindow(5), "ReputationNewLevelWindow");
  EXPECT_FALSE(Tap("closeBtn"));
  Run(3);
  const BigNumber after = Coins();
  EXPECT_TRUE(Tap("closeBtn"));
  Tap("closeBtn");
  Tap("adBtn");
  EXPECT_EQ(Coins(), after);

  Change(-10);
  Run(10);
  Change(10);
  EXPECT_EQ(WaitForWindow(20), "");
}

// Both offers wait for a free screen.
TEST_F(ReputationStages, ADeeperFallBringsNoSecondOfferOnceTheFirstIsTaken) {
  Change(99 - ReputationSvr::INSTANCE->GetCurrentReputationValue());
  Change(-50);
  ASSERT_EQ(WaitForWindow(20), "ReputationEmergencyEventWindow");
  EXPECT_TRUE(Tap("adBtn"));
  Run(1);
  EXPECT_EQ(WaitForWindow(60), "ReputationNewLevelWindow");
}

TEST_F(ReputationStages, AFallIntoTheHoleIsMendedOnceADay) {
  Change(99 - ReputationSvr::INSTANCE->GetCurrentReputationValue());
  ASSERT_EQ(WaitForWindow(20), "ReputationEmergencyEventWindow");
  EXPECT_TRUE(Tap("closeBtn"));  // a refusal doesn't count
  Run(1);
  Change(1);
  Run(15);
  Change(-1);
  ASSERT_EQ(WaitForWindow(20), "ReputationEmergencyEventWindow");
  EXPECT_TRUE(Tap("adBtn"));
  Tap("adBtn");
  EXPECT_EQ(ReputationSvr::INSTANCE->GetCurrentReputationValue(), 160 + 6);
  Run(4);
  Tap("adBtn");  // the new stage's window
  Run(20);
  Change(99 - 166);
  EXPECT_EQ(WaitForWindow(20), "");
}

}  // namespace
}  // namespace Tamber
