#include "services/main_svr.h"

#include <algorithm>
#include <iterator>

#include "app/events/app_events.h"
#include "app/game_rules.h"
#include "app/local_storage_mgr.h"
#include "app/native_storage_mgr.h"
#include "engine/objects/world.h"
#include "engine/types/make_instance.h"
#include "services/activity_sign_in_svr.h"
#include "services/ad_control_svr.h"
#include "services/ad_people_svr.h"
#include "services/ad_platform_svr.h"
#include "services/ad_svr.h"
#include "services/after_sell_svr.h"
#include "services/bank_svr.h"
#include "services/buff_svr.h"
#include "services/car_model_svr.h"
#include "services/car_skin_svr.h"
#include "services/car_svr.h"
#include "services/chef_svr.h"
#include "services/easter_egg_svr.h"
#include "services/explore_svr.h"
#include "services/global_buff_svr.h"
#include "services/guest_svr.h"
#include "services/guest_talk_svr.h"
#include "services/harass_guest_svr.h"
#include "services/hot_sell_svr.h"
#include "services/item_not_enough_svr.h"
#include "services/lucky_bag_svr.h"
#include "services/mall_svr.h"
#include "services/novice_gift_svr.h"
#include "services/offline_earning_compute_svr.h"
#include "services/offline_earning_svr.h"
#include "services/praise_svr.h"
#include "services/racing_car_part_svr.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"
#include "services/racing_support_svr.h"
#include "services/racing_trophy_svr.h"
#include "services/reputation_svr.h"
#include "services/return_reward_svr.h"
#include "services/sign_in_svr.h"
#include "services/store_scene_svr.h"
#include "services/table_svr.h"
#include "services/task_achievement_svr.h"
#include "services/test_drive_svr.h"
#include "services/time_filter_svr.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"
#include "services/waiter_svr.h"

template class engine::Instance<Tamber::MainSvr>;

namespace Tamber {

// A new service is added here; the order matters, as a service may read those before it.
void MainSvr::SelfInit() {
  SVR_LIST = {TimeFilterSvr::INSTANCE,
              UserSvr::INSTANCE,
              MallSvr::INSTANCE,
              HotSellSvr::INSTANCE,
              PraiseSvr::INSTANCE,
              TableSvr::INSTANCE,
              CarSvr::INSTANCE,
              ChefSvr::INSTANCE,
              GuestSvr::INSTANCE,
              WaiterSvr::INSTANCE,
              TaskAchievementSvr::INSTANCE,
              StoreSceneSvr::INSTANCE,
              SignInSvr::INSTANCE,
              LuckyBagSvr::INSTANCE,
              ItemNotEnoughSvr::INSTANCE,
              BankSvr::INSTANCE,
              TutorialSvr::INSTANCE,
              AdSvr::INSTANCE,
              ExploreSvr::INSTANCE,
              AdControlSvr::INSTANCE,
              AdPlatformSvr::INSTANCE,
              GuestTalkSvr::INSTANCE,
              BuffSvr::INSTANCE,
              TestDriveSvr::INSTANCE,
              AfterSellSvr::INSTANCE,
              ReputationSvr::INSTANCE,
              CarModelSvr::INSTANCE,
              CarSkinSvr::INSTANCE,
              EasterEggSvr::INSTANCE,
              GlobalBuffSvr::INSTANCE,
              HarassGuestSvr::INSTANCE,
              AdPeopleSvr::INSTANCE,
              ActivitySignInSvr::INSTANCE,
              NoviceGiftSvr::INSTANCE,
              RacingCarSvr::INSTANCE,
              RacingCarPartSvr::INSTANCE,
              RacingContestSvr::INSTANCE,
              RacingSupportSvr::INSTANCE,
              RacingTrophySvr::INSTANCE,
              ReturnRewardSvr::INSTANCE,
              OfflineEarningSvr::INSTANCE,
              OfflineEarningComputeSvrForLogin::INSTANCE,
              OfflineEarningComputeSvrForResume::INSTANCE};
}

void MainSvr::Init() {
  SelfInit();
  for (AbstractSvr* svr : SVR_LIST) svr->Init();
  SetGameRules();
}

void MainSvr::PostInit() {
  for (AbstractSvr* svr : SVR_LIST) svr->PostInit();
  auto& saveTurn = RefreshEventHolder::ON_REACH_SVR_SAVE_TARGET_SPACE_FRAME;
  if (saveTurn.HasListeners()) {
    LogError("RefreshEventHolder.ON_REACH_SVR_SAVE_TARGET_SPACE_FRAME listener > 1");
  }
  saveTurn.AddListener(this, &MainSvr::NextSvrDoSave);
  hasInit = true;
}

namespace {

PlayerFacts DescribePlayer() {
  return {.isKnown = MainSvr::INSTANCE->HasInit(),
          .gameId = UserSvr::INSTANCE->GetGameId(),
          .level = UserSvr::INSTANCE->GetLevel(),
          .highestSceneId = StoreSceneSvr::INSTANCE->GetHighestLevelSceneId(),
          .hadAnyVip = MallSvr::INSTANCE->CheckHadAnyVip(),
          .firstLoginTimeMs = TimeFilterSvr::INSTANCE->GetFirstLoginTimeMs(),
          .isFirstTimePlay = TimeFilterSvr::INSTANCE->IsFirstTimePlay(),
          .duringNewUserRegisterDay = TimeFilterSvr::INSTANCE->DuringNewUserRegisterDay(),
          .onlineTimeMs = TimeFilterSvr::INSTANCE->GetTodayOnlineTimeMs(),
          .totalOnlineTimeMs = TimeFilterSvr::INSTANCE->GetTotalOnlineTimeMs(),
          .loginId = AdPlatformSvr::INSTANCE->GetCurLoginId(),
          .curLoginAdCount = AdPlatformSvr::INSTANCE->GetCurLoginAdCount(),
          .todayAdCount = AdPlatformSvr::INSTANCE->GetTodayAdCount(),
          .totalAdCount = AdPlatformSvr::INSTANCE->GetTotalAdCount()};
}

}  // namespace

void MainSvr::SetGameRules() {
  gameRules.describePlayer = DescribePlayer;
  gameRules.onEachRefresh = {[](int ms) { TimeFilterSvr::INSTANCE->OnEachRefresh(ms); },
                             [](int ms) { ExploreSvr::INSTANCE->OnEachRefresh(ms); },
                             [](int ms) { TestDriveSvr::INSTANCE->OnEachRefresh(ms); },
                             [](int ms) { AfterSellSvr::INSTANCE->OnEachRefresh(ms); },
                             [](int ms) { GlobalBuffSvr::INSTANCE->OnEachRefresh(ms); },
                             [](int ms) { NoviceGiftSvr::INSTANCE->OnEachRefresh(ms); },
                             [](int ms) { RacingCarSvr::INSTANCE->OnEachRefresh(ms); },
                             [](int ms) { RacingContestSvr::INSTANCE->OnEachRefresh(ms); }};
  gameRules.onEachCountDownRefresh = {[](int ms) { LuckyBagSvr::INSTANCE->OnEachRefresh(ms); }};
  gameRules.beforeQuit = [] { OfflineEarningSvr::INSTANCE->AcceptAllOfflineEarning(); };
  gameRules.stampPause = [](std::int64_t pauseMs) {
    OfflineEarningComputeSvrForResume::INSTANCE->OnGamePause(pauseMs);
  };
  gameRules.countTimeAway = [] {
    OfflineEarningComputeSvrForResume::INSTANCE->OnGameResume();
    return OfflineEarningComputeSvrForResume::INSTANCE->GetOfflineEarning();
  };
  gameRules.hasFinishedBeginnerTutorial = [] {
    return TutorialSvr::INSTANCE->CheckFinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  };
  gameRules.saveAll = [] { MainSvr::INSTANCE->SaveAllDataRightNow(); };
}

void MainSvr::NextSvrDoSave() {
  curSaveSvrIndex = (curSaveSvrIndex + 1) % static_cast<int>(SVR_LIST.size());
  if (curSaveSvrIndex == 0) SaveChanges();
}

void MainSvr::SaveBeforeDrawing() {
  if (World::Exists()) World::Current().BeforeDrawing(World::Current().Root(), [this] { SaveChanges(); });
}

void MainSvr::SaveChanges() {
  std::vector<AbstractSvr*> changed;
  std::ranges::copy_if(SVR_LIST, std::back_inserter(changed), &AbstractSvr::IsMarkSave);
  if (!changed.empty()) SaveInTransaction(changed);
}

void MainSvr::SaveAllDataRightNow() {
  if (SaveInTransaction(SVR_LIST)) LogInfo("Save all data right now.");
}

// What could not be saved stays marked.
bool MainSvr::SaveInTransaction(const std::vector<AbstractSvr*>& services) {
  const bool isSaved = LocalStorageMgr::INSTANCE->SaveInTransaction([&] {
    for (AbstractSvr* svr : services) svr->SaveIgnoreSaveMark();
  });
  if (!isSaved) std::ranges::for_each(services, &AbstractSvr::MarkSave);
  return isSaved;
}

void MainSvr::Reset() {
  ForgetInstances();
  ForgetGlobalListeners();
  LocalStorageMgr::INSTANCE = std::make_unique<LocalStorageMgr>();
  NativeStorageMgr::INSTANCE = std::make_unique<NativeStorageMgr>();
}

}  // namespace Tamber
