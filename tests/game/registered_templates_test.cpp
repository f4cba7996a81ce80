#include <gtest/gtest.h>

#include <algorithm>

#include "app/object_mgr.h"
#include "app/window_mgr.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"

namespace Tamber {
namespace {

// The windows and pooled objects that have no template yet. Strike off what you build: once it is not listed,
// a template that gets lost or loses its class fails the test.
// clang-format off
const char* const STILL_TO_BUILD[] = {
    "MoveCar",
    "MoveTrunk",
    "BottomBtnClickEffect",
    "ChefUnlockEffect",
    "CoinDropItem",
    "CommonUpgradeFx",
    "DishUpgradeChangeImgBeforeEffect",
    "FeatureDishGuestGetCoinEffect",
    "ManyDiamondRemoveFx",
    "RacingCarUnlockEffect",
    "SceneDecorateUnlockEffect",
    "StoreSceneDarkEffect",
    "StoreSceneDragAndUnlockTipEffect",
    "VipAdBtn",
    "BigStomachKing",
    "BigStomachKingWaiter",
    "CarModel",
    "HarassGuest",
    "SmallDishGuest",
    "Waiter",
    "DemandItem",
    "GuestAdBubble",
    "GuestAngryClickItem",
    "GuestColorEggTalkBubble",
    "GuestComfortItem",
    "GuestName",
    "GuestTalkBubble",
    "GuestWordBubbleItem",
    "HotSellStarItem",
    "PraiseItem",
    "SeatItem",
    "TableUnlockItem",
    "GuestLineUpMgr",
    "KitchenMgr",
    "SceneEffectMgr",
    "StoreScenePathMgr",
    "TableMgr",
    "WaiterLineUpMgr",
    "StoreSceneConditionItem",
    "StoreSceneInfoWindow",
    "StoreSceneUnlockContentItem",
    "StoreSceneUnlockItem",
    "CoinNotEnoughWindow",
    "FinishGameWindow",
    "LevelUpWindow",
    "LuckyBagWindow",
    "NetworkSettingWindow",
    "ActivitySignInWindow",
    "AdPeopleWindow",
    "AfterSellWindow",
    "BankWindow",
    "BigStomachKingDetailWindow",
    "BigStomachKingWindow",
    "CarModelDetailWindow",
    "CarModelDispatchSuccessInfoWindow",
    "CarModelDispatchSuccessWindow",
    "CarModelDispatchWindow",
    "CarModelUnlockTipsWindow",
    "CarModelUnlockWindow",
    "CarModelUpgradeWindow",
    "CarModelWindow",
    "ChangeSkinWindow",
    "ColorEggClueWindow",
    "ColorEggItem",
    "ColorEggTalkWindow",
    "DoubleEarnBuffWindow",
    "SecretaryTipDoubleEarnBuffWindow",
    "ExploreReviveWindow",
    "ExploreRewardWindow",
    "ExploreTutorialWindow",
    "ExploreWindow",
    "GoExploreWindow",
    "FiveStarPraiseWindow",
    "FollowSubscriptionWindow",
    "FullLevelWindow",
    "CheckGameVersionUpgradeWindow",
    "GameVersionUpgradeWindow",
    "HandbookWindow",
    "GetRewardWindow",
    "HarassGuestFunctionOpenWindow",
    "HarassGuestWindow",
    "HotSellDetailWindow",
    "HotSellFeverWindow",
    "NetLoadingWindow",
    "NetWarmingWindow",
    "NoviceGiftWindow",
    "OfflineEarningWindow",
    "OpenSceneAnimation",
    "GamePauseWindow",
    "GiftBagItem",
    "GiftBagWindow",
    "RacingCarDetailWindow",
    "RacingCarSupportWindow",
    "RacingContestNumNotEnoughWindow",
    "RacingCar",
    "RacingGameEventWindow",
    "RacingGameWindow",
    "RacingGetTrophyWindow",
    "RacingRankWindow",
    "RacingStartContestWindow",
    "RacingTrophyWindow",
    "RedeemCodeWindow",
    "ReputationEmergencyEventWindow",
    "ReputationFunctionOpenWindow",
    "ReputationIntroduceWindow",
    "ReputationNewLevelWindow",
    "ReputationSecretEventWindow",
    "ReturnRewardWindow",
    "RewardBoxWindow",
    "RightsProtectionFunctionOpenWindow",
    "RightsProtectionWindow",
    "RocketLaunchRewardWindow",
    "NewSceneMap",
    "SceneMapFlyAnimationWindow",
    "CountEffectWindow",
    "RocketSceneFinishWindow",
    "SceneTotalWindow",
    "SceneUnlockRewardWindow",
    "SceneUpgradeAniWindow",
    "SecretaryBuffWindow",
    "ShareSelectPlatformWindow",
    "GetVipAniWindow",
    "ShoppingGetItemWindow",
    "ShoppingMall",
    "SevenSignInRewardWindow",
    "SignInGetRewardWindow",
    "TaskAchievementWindow",
    "GoTestDriveWindow",
    "TestDriveResultWindow",
    "TestDriveWindow",
    "CommonWaiterTipsWindow",
    "FeedBackWindow",
    "ResetDataWindow",
    "UserDetailWindow",
};
// clang-format on

TEST(RegisteredTemplates, CarryTheClassThatIsAskedFor) {
  World world;
  Object* asleep = world.Make("asleep");  // so that no component begins to work
  asleep->SetActive(false);
  for (const auto* paths : {&WindowMgr::OBJ_TYPE_2_PATH_DICT, &ObjectMgr::OBJ_TYPE2_PATH_DICT}) {
    for (const auto& [className, path] : *paths) {
      if (!HasTemplate(path) && std::ranges::count(STILL_TO_BUILD, className)) continue;
      const Object* top = Instantiate(path, asleep);
      ASSERT_TRUE(top) << className << " needs " << path;
      EXPECT_TRUE(std::ranges::any_of(
          top->Components(),
          [&](const auto& component) { return component->GetKind().type->name == className; }))
          << path << " has no " << className;
    }
  }
}

}  // namespace
}  // namespace Tamber
