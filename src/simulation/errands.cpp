#include "simulation/errands.h"

#include "data/constants/ad_names.h"
#include "data/constants/feature_module_config.h"
#include "data/constants/offline_earning_module_config.h"
#include "data/tables/ad_config.h"
#include "data/tables/bank_config.h"
#include "framework/random_util.h"
#include "services/ad_people_svr.h"
#include "services/bank_svr.h"
#include "services/car_model_svr.h"
#include "services/explore_svr.h"
#include "services/global_buff_svr.h"
#include "services/item_svr.h"
#include "services/offline_earning_compute_svr.h"
#include "services/offline_earning_svr.h"
#include "services/sign_in_svr.h"
#include "services/store_scene_svr.h"
#include "services/task_achievement_svr.h"
#include "services/user_svr.h"
#include "simulation/simulated_player.h"

namespace Tamber {

void Errands::Arrive() {
  player.Book("absences", [this] { TakeOfflineEarning(); });
  player.Book("sign-in", [] { SignInSvr::INSTANCE->ReceiveSignInReward(); });
}

void Errands::Run() {
  TakeRewards();
  TakeBoost();
  player.Book("merchants", [this] { ReceiveGuest(); });
  VisitBank();
}

void Errands::TakeOfflineEarning() {
  auto* login = OfflineEarningComputeSvrForLogin::INSTANCE.Get();
  if (login->GetOfflineEarning() <= 0) return;
  const bool isTrebled = player.WatchAdvertisement(RewardAdControlName::OFFLINE_EARN);
  OfflineEarningSvr::INSTANCE->AcceptMultipleOfflineEarning(
      login, login->GetOfflineEarning(), isTrebled ? OfflineEarningModuleConfig::AD_REWARD_MULTIPLE : 1);
}

void Errands::TakeRewards() {
  TaskAchievementSvr& tasks = *TaskAchievementSvr::INSTANCE;
  if (tasks.GetTaskAndAchievementFinishCount() == 0) return;
  player.Book("tasks", [&] {
    for (const auto& task : std::vector(tasks.GetAllTaskData())) tasks.ReceiveTaskReward(task->id);
  });
  player.Book("achievements", [&] {
    for (const auto& achievement : std::vector(tasks.GetAllAchievementData())) {
      tasks.ReceiveAchievementReward(achievement->id);
    }
  });
}

void Errands::TakeBoost() {
  GlobalBuffSvr& buffs = *GlobalBuffSvr::INSTANCE;
  if (!StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::DOUBLE_EARNING_BUFF) ||
      buffs.CheckBuffEnable(GlobalBuffTypeEnum::DOUBLE_EARNING) ||
      !player.WatchAdvertisement(RewardAdControlName::ENABLE_DOUBLE_EARNING_BUFF)) {
    return;
  }
  buffs.EnableBuff(GlobalBuffTypeEnum::DOUBLE_EARNING,
                   AdEnableBuffModuleConfig::DOUBLE_EARNING_ENABLE_TIME_MS);
}

// Who may be a merchant, and pays less to those who watch nothing.
void Errands::ReceiveGuest() {
  constexpr int FIRST_GUEST = 2001, LAST_GUEST = 2033;
  AdPeopleSvr& merchants = *AdPeopleSvr::INSTANCE;
  merchants.AddTodayComeGuestCount();
  merchants.AddTodayLeaveGuestCount();
  const AdPeopleConfig* merchant =
      AdPeopleConfigAccessor::INSTANCE->GetByGuestId(RandomUtil::RandomInclude(FIRST_GUEST, LAST_GUEST));
  if (!merchant || !merchants.ShouldShowAdPeople(*merchant)) return;
  const bool hasWatched = player.WatchAdvertisement(RewardAdControlName::AD_MERCHANT_EVENT);
  ItemSvr::INSTANCE->IncreaseItem(
      hasWatched ? merchants.GetAcceptRewardConfig(*merchant) : merchants.GetRejectRewardConfig(*merchant),
      true, CoinIncreaseReasonEnum::UNKNOWN);
  if (hasWatched) merchants.AddGetRewardCount();
}

// Buys coins first, then longer absences as long as they pay back soon, a car model, and better explorations.
void Errands::VisitBank() {
  constexpr int WORTHWHILE_OFFLINE_LEVEL = 3;
  BankSvr& bank = *BankSvr::INSTANCE;
  player.Book("bank: advertisements", [&] {
    while (bank.AdCountBuyDiamond()) {
    }
  });
  if (player.KeepsDiamonds()) return;
  const int showroom = StoreSceneSvr::INSTANCE->GetHighestLevelSceneId();
  if (showroom >= BankConfigAccessor::DAILY_SCENE_PROFIT_EARNING_UNLOCK_SCENE_ID) {
    BigNumber earning;
    player.Book("bank: coins", [&] { bank.BuyDailySceneProfitEarning(earning); });
  }
  OfflineEarningSvr& offline = *OfflineEarningSvr::INSTANCE;
  if (offline.GetOfflineMaxEffectTimeLevel() < WORTHWHILE_OFFLINE_LEVEL) {
    player.Book("bank: longer absences", [&] { offline.UpgradeOfflineMaxEffectTimeLevel(); });
  } else if (showroom >= BankConfigAccessor::DAILY_MODEL_UNLOCK_SCENE_ID) {
    if (!bank.CheckDailyModelHasReachBuyCountLimit()) {
      player.Book("bank: car models", [this] { BuyCarModel(); });
    } else {
      player.Book("bank: explorations", [] { ExploreSvr::INSTANCE->UpgradeRewardCoinLevel(); });
    }
  }
}

void Errands::BuyCarModel() {
  const int cost = BankConfigAccessor::INSTANCE->GetDailyModelCostDiamondNum(0);
  if (!UserSvr::INSTANCE->ReduceDiamond(cost)) return;
  BankSvr::INSTANCE->AddBuyModelCount();
  ItemSvr::INSTANCE->IncreaseItem(CarModelSvr::INSTANCE->RandomCarModelItemConfig(), true,
                                  CoinIncreaseReasonEnum::UNKNOWN);
}

}  // namespace Tamber
