#include "engine/platform/log.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

using Paths = std::map<std::string, std::string>;

// Most windows have a template of their own name in one of these folders below Prefab/Window.
struct Folder {
  const char* name;
  std::vector<const char*> classes;
};

const std::vector<Folder> FOLDERS = {
    {"OpenSceneAnimation", {"OpenSceneAnimation"}},
    {"User", {"UserDetailWindow", "FeedBackWindow", "ResetDataWindow"}},
    {"TaskAchievement", {"TaskAchievementWindow"}},
    {"SignInReward", {"SevenSignInRewardWindow", "SignInGetRewardWindow"}},
    {"BigStomachKing", {"BigStomachKingWindow", "BigStomachKingDetailWindow"}},
    {"HotSell", {"HotSellFeverWindow", "HotSellDetailWindow"}},
    {"Bank", {"BankWindow"}},
    {"SceneUnlock",
     {"SceneUnlockRewardWindow", "SceneUpgradeAniWindow", "SceneTotalWindow", "RocketSceneFinishWindow"}},
    {"SceneMap", {"NewSceneMap", "SceneMapFlyAnimationWindow"}},
    {"Explore",
     {"GoExploreWindow", "ExploreRewardWindow", "ExploreWindow", "ExploreReviveWindow",
      "ExploreTutorialWindow"}},
    {"OfflineEarning", {"OfflineEarningWindow"}},
    {"Others", {"GamePauseWindow"}},
    {"CarModel",
     {"CarModelWindow", "CarModelDetailWindow", "CarModelUnlockWindow", "CarModelUpgradeWindow",
      "CarModelUnlockTipsWindow", "CarModelDispatchSuccessInfoWindow", "CarModelDispatchWindow",
      "CarModelDispatchSuccessWindow"}},
    {"Praise", {"GiftBagWindow"}},
    {"RewardBox", {"RewardBoxWindow"}},
    {"FullLevel", {"FullLevelWindow"}},
    {"FiveStarPraise", {"FiveStarPraiseWindow"}},
    {"ShoppingMall", {"GetVipAniWindow", "ShoppingMall", "ShoppingGetItemWindow"}},
    {"Network", {"NetWarmingWindow", "NetLoadingWindow"}},
    {"TestDrive", {"TestDriveWindow", "TestDriveResultWindow", "GoTestDriveWindow"}},
    {"AfterSell", {"AfterSellWindow"}},
    {"RightsProtection", {"RightsProtectionWindow", "RightsProtectionFunctionOpenWindow"}},
    {"HarassGuest", {"HarassGuestWindow", "GetRewardWindow", "HarassGuestFunctionOpenWindow"}},
    {"Reputation",
     {"ReputationIntroduceWindow", "ReputationFunctionOpenWindow", "ReputationEmergencyEventWindow",
      "ReputationSecretEventWindow", "ReputationNewLevelWindow"}},
    {"DoubleEarning", {"DoubleEarnBuffWindow", "SecretaryTipDoubleEarnBuffWindow"}},
    {"Secretary", {"SecretaryBuffWindow"}},
    {"Handbook", {"HandbookWindow"}},
    {"AdPeople", {"AdPeopleWindow"}},
    {"GameVersionUpgrade", {"CheckGameVersionUpgradeWindow", "GameVersionUpgradeWindow"}},
    {"FollowSubscription", {"FollowSubscriptionWindow"}},
    {"RedeemCode", {"RedeemCodeWindow"}},
    {"ActivitySignIn", {"ActivitySignInWindow"}},
    {"NoviceGiftWindow", {"NoviceGiftWindow"}},
    {"SavedGame", {"DamagedSaveWindow", "UnsavedWindow"}},
    {"Share", {"ShareSelectPlatformWindow"}},
    {"RocketLaunchReward", {"RocketLaunchRewardWindow"}},
    {"ReturnReward", {"ReturnRewardWindow"}},
    {"ChangeSkin", {"ChangeSkinWindow"}},
    {"ColorEgg", {"ColorEggClueWindow", "ColorEggTalkWindow"}},
    {"Tips", {"CommonWaiterTipsWindow"}},
    {"Racing/RacingCarDetailWindow", {"RacingCarDetailWindow"}},
    {"Racing/RacingCarSupportWindow", {"RacingCarSupportWindow"}},
    {"Racing/RacingTrophyWindow", {"RacingTrophyWindow"}},
    {"Racing/RacingRankWindow", {"RacingRankWindow"}},
    {"Racing/RacingGame", {"RacingGameWindow", "RacingGameEventWindow"}},
    {"Racing/RacingStartContestWindow", {"RacingStartContestWindow"}},
    {"Racing/RacingGetTrophyWindow", {"RacingGetTrophyWindow"}},
    {"Racing/RacingContestNumNotEnoughWindow", {"RacingContestNumNotEnoughWindow"}},
};

Paths MakePaths() {
  Paths paths = {
      {"StoreSceneInfoWindow", "Prefab/StoreScene/StoreSceneUnlock/StoreSceneInfoWindow"},
      {"CountEffectWindow", "Prefab/Window/SceneUnlock/CountDownEffectWindow"},
  };
  for (const char* name : {"LuckyBagWindow", "CoinNotEnoughWindow", "LevelUpWindow", "GameToast",
                           "GameTipsToast", "NetworkSettingWindow", "FinishGameWindow"}) {
    paths[name] = std::string("Prefab/Window/") + name;
  }
  for (const Folder& folder : FOLDERS) {
    for (const char* name : folder.classes)
      paths[name] = fmt::format("Prefab/Window/{}/{}", folder.name, name);
  }
  return paths;
}

}  // namespace

const Paths WindowMgr::OBJ_TYPE_2_PATH_DICT = MakePaths();

std::string WindowMgr::FindPath(const std::string& className) {
  const auto path = OBJ_TYPE_2_PATH_DICT.find(className);
  if (path != OBJ_TYPE_2_PATH_DICT.end()) return path->second;
  LogError("window type:{0} can't find path", className);
  return {};
}

}  // namespace Tamber
