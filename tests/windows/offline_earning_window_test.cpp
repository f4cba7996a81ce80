#include "services/offline_earning_svr.h"
#include "services/user_svr.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

TEST_F(WindowTest, WhoeverComesBackWhileTheOfferClosesGetsANewOne) {
  const auto comeBack = [] {
    OfflineEarningSvr::INSTANCE->AddUntaken(
        {.totalOfflineTimeMs = 3600000, .effectOfflineTimeMs = 3600000, .offlineEarning = 500});
    return Ref<WindowBase>(gameViews.offerOfflineEarning());
  };
  const Ref<WindowBase> first = comeBack();
  game.Play(0.5);
  EXPECT_EQ(comeBack(), first);
  const BigNumber before = UserSvr::INSTANCE->GetCoin();
  EXPECT_TRUE(Tap("closeBtn"));
  EXPECT_EQ(UserSvr::INSTANCE->GetCoin(), before + 1000);
  const Ref<WindowBase> second = comeBack();
  game.Play(1);
  EXPECT_TRUE(first) << "its coins are still on their way";
  game.Play(1);
  EXPECT_FALSE(first);
  ASSERT_TRUE(second);
  EXPECT_TRUE(Tap("closeBtn"));
  EXPECT_EQ(UserSvr::INSTANCE->GetCoin(), before + 1500);
}

}  // namespace
}  // namespace Tamber
