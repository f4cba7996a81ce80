#include "data/enums/person_enums.h"
#include "services/ad_control_svr.h"
#include "services/guest_svr.h"
#include "services/user_svr.h"
#include "support/reported_events.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

using enum BigStomachKingAppearReasonEnum;

class KingWindows : public WindowTest {
 protected:
  void Invite() {
    using Answer = std::function<void()>;
    Open<BigStomachKingAppearReasonEnum, Answer, Answer>(
        "BigStomachKingWindow", COUNT_DOWN, [this] { answers += 'a'; }, [this] { answers += 'r'; });
  }
  std::string answers;
};

TEST_F(KingWindows, TheFirstOneIsFreeAndCannotBeSentAway) {
  Invite();
  EXPECT_FALSE(Tap("closeBtn"));
  EXPECT_TRUE(Tap("acceptNoVideoBtn"));
  Tap("acceptNoVideoBtn");
  EXPECT_EQ(answers, "a");
  EXPECT_EQ(AdControlSvr::INSTANCE->GetRewardAdCount("BigStomachKing"), 0);
}

// Even when the day has none left: he was invited while it had.
TEST_F(KingWindows, LaterOnesCostAnAdvertisement) {
  GuestSvr::INSTANCE->AddBigStomachKingServeNum(COUNT_DOWN);
  Invite();
  EXPECT_TRUE(Tap("closeBtn"));
  Tap("closeBtn");
  EXPECT_EQ(answers, "r");
  game.Play(1);
  Invite();
  for (int i = 0; i < 100; ++i) AdControlSvr::INSTANCE->AddRewardAdCount("UnlockTable");
  EXPECT_TRUE(Tap("adBtn"));
  Tap("closeBtn");
  EXPECT_EQ(answers, "ra");
  EXPECT_EQ(AdControlSvr::INSTANCE->GetRewardAdCount("BigStomachKing"), 1);
}

TEST_F(KingWindows, HePaysOnceMoreForAnAdvertisement) {
  const auto gain = [this](const char* button) {
    const BigNumber before = UserSvr::INSTANCE->GetCoin();
    Open<BigNumber, BigStomachKingAppearReasonEnum>("BigStomachKingDetailWindow", 700, BUY);
    for (int taps = 0; taps < 2; ++taps) Tap(button);
    game.Play(2);
    EXPECT_TRUE(WindowMgr::instance->NoWindow());
    return UserSvr::INSTANCE->GetCoin() - before;
  };
  EXPECT_EQ(gain("closeBtn"), 0);
  EXPECT_EQ(gain("adBtn"), 700);
}

TEST_F(KingWindows, AnAdvertisementThatCannotBeWatchedIsNotReportedAsOffered) {
  const auto offers = [this] {
    return std::ranges::count(ReportedEvents(log), "AD_SRB_DoubleBigStomachKingReward");
  };
  for (const int expected : {1, 1}) {
    auto* window = Open<BigNumber, BigStomachKingAppearReasonEnum>("BigStomachKingDetailWindow", 700, BUY);
    game.Play(2);
    EXPECT_EQ(offers(), expected);
    window->Remove();
    for (int i = 0; i < 300; ++i) AdControlSvr::INSTANCE->AddRewardAdCount("DoubleBigStomachKingReward");
  }
}

}  // namespace
}  // namespace Tamber
