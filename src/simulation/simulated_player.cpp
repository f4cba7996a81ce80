#include "simulation/simulated_player.h"

#include <algorithm>
#include <limits>

#include "data/constants/ad_names.h"
#include "data/constants/feature_module_config.h"
#include "data/constants/offline_earning_module_config.h"
#include "data/constants/store_scene_module_config.h"
#include "data/tables/ad_config.h"
#include "data/tables/bank_config.h"
#include "data/tables/car_model_config.h"
#include "services/ad_control_svr.h"
#include "services/ad_people_svr.h"
#include "services/ad_platform_svr.h"
#include "services/ad_svr.h"
#include "services/after_sell_svr.h"
#include "services/bank_svr.h"
#include "services/car_model_svr.h"
#include "services/car_svr.h"
#include "services/explore_svr.h"
#include "services/global_buff_svr.h"
#include "services/item_svr.h"
#include "services/offline_earning_compute_svr.h"
#include "services/offline_earning_svr.h"
#include "services/sign_in_svr.h"
#include "services/store_scene_earning_svr.h"
#include "services/store_scene_svr.h"
#include "services/task_achievement_svr.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"

namespace Tamber {

namespace {

constexpr double PATIENCE = 150;  // seconds without a purchase
constexpr double LONGEST_SITTING = 1200;
// A step towards the next showroom counts as if it raised the earnings by this share, and a new car more.
constexpr double GOAL_WORTH = 0.15, NEW_CAR_WORTH = 0.6;

BigNumber Earning() { return StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerSecondEarning(); }

// Seconds until it has been earned and has paid for itself.
double PaybackOf(const Offer& offer, BigNumber earning) {
  constexpr double NEVER = std::numeric_limits<double>::infinity();
  if (offer.costType == ItemTypeEnum::DIAMOND)
    return offer.cost <= UserSvr::INSTANCE->GetDiamond() ? 0 : NEVER;
  const BigNumber worth = offer.isNeeded ? earning * (offer.isNewCar ? NEW_CAR_WORTH : GOAL_WORTH) : 0;
  const BigNumber gain = std::max(offer.gain, worth);
  if (gain <= 0) return NEVER;
  const BigNumber missing = std::max(offer.cost - UserSvr::INSTANCE->GetCoin(), BigNumber::ZERO);
  return (offer.cost / gain + missing / earning).value;
}

}  // namespace

void SimulatedPlayer::LiveDay() {
  for (const int hour : {0, 4, 8, 12}) {
    const double start = (day * 24 + hour) * 3600;
    if (start > second) StayAway(start - second);
    Sit();
  }
  ++day;
}

void SimulatedPlayer::Sit() {
  TutorialSvr::INSTANCE->FinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  TakeOfflineEarning();
  TakeRewards();
  UseCarModels();
  const double start = lastPurchase = playedSecond;
  while (playedSecond - lastPurchase < PATIENCE && playedSecond - start < LONGEST_SITTING) PlaySecond();
}

void SimulatedPlayer::StayAway(double seconds) {
  game.StayAway(seconds);
  second += seconds;
}

void SimulatedPlayer::PlaySecond() {
  WaitASecond();
  ++playedSecond;
  ++second;
  if (watchesAdvertisements) TakeAdvertisements();
  ServeInWorkshop();
  Book("explorations", [this] { Explore(); });
  LevelUp();
  Buy();
  Book("new showrooms", [this] { OpenShowroom(); });
  SpendDiamonds();
}

void SimulatedPlayer::Book(const std::string& name, const std::function<void()>& deed) {
  const auto before = UserSvr::INSTANCE->GetDiamond();
  deed();
  const auto change = static_cast<int>(UserSvr::INSTANCE->GetDiamond() - before);
  if (change != 0) diamonds[name] += change;
}

void SimulatedPlayer::WaitASecond() {
  game.Play(1);
  Earn();
}

// Game time stands still meanwhile.
bool SimulatedPlayer::WatchAdvertisement(const std::string& place) {
  if (!watchesAdvertisements || AdControlSvr::INSTANCE->CannotWatchRewardAd(place)) return false;
  AdPlatformSvr::INSTANCE->AddAdCount();
  AdSvr::INSTANCE->PlayAdSuccess();
  AdControlSvr::INSTANCE->AddRewardAdCount(place);
  return true;
}

void SimulatedPlayer::TakeOfflineEarning() {
  auto* login = OfflineEarningComputeSvrForLogin::INSTANCE.Get();
  if (login->GetOfflineEarning() <= 0) return;
  OfflineEarningSvr::INSTANCE->AcceptMultipleOfflineEarning(
      login, login->GetOfflineEarning(),
      WatchAdvertisement(RewardAdControlName::OFFLINE_EARN) ? OfflineEarningModuleConfig::AD_REWARD_MULTIPLE
                                                            : 1);
}

void SimulatedPlayer::TakeAdvertisements() {
  constexpr int SECONDS_PER_GUEST = 10;
  GlobalBuffSvr& buffs = *GlobalBuffSvr::INSTANCE.Get();
  if (!buffs.CheckBuffEnable(GlobalBuffTypeEnum::DOUBLE_EARNING) &&
      WatchAdvertisement(RewardAdControlName::ENABLE_DOUBLE_EARNING_BUFF)) {
    buffs.EnableBuff(GlobalBuffTypeEnum::DOUBLE_EARNING,
                     AdEnableBuffModuleConfig::DOUBLE_EARNING_ENABLE_TIME_MS);
  }
  Book("watched advertisements", [] {
    while (BankSvr::INSTANCE->AdCountBuyDiamond()) {
    }
  });
  if (static_cast<int>(playedSecond) % SECONDS_PER_GUEST == 0) ReceiveGuest();
}

// Who may be a merchant.
void SimulatedPlayer::ReceiveGuest() {
  constexpr int FIRST_GUEST = 2001, LAST_GUEST = 2033;
  AdPeopleSvr& merchants = *AdPeopleSvr::INSTANCE.Get();
  merchants.AddTodayComeGuestCount();
  merchants.AddTodayLeaveGuestCount();
  const AdPeopleConfig* merchant =
      AdPeopleConfigAccessor::INSTANCE->GetByGuestId(RandomUtil::RandomInclude(FIRST_GUEST, LAST_GUEST));
  if (!merchant || !merchants.ShouldShowAdPeople(*merchant) ||
      !WatchAdvertisement(RewardAdControlName::AD_MERCHANT_EVENT)) {
    return;
  }
  Book("merchants", [&] {
    ItemSvr::INSTANCE->IncreaseItem(merchants.GetAcceptRewardConfig(*merchant), true,
                                    CoinIncreaseReasonEnum::UNKNOWN);
  });
  merchants.AddGetRewardCount();
}

void SimulatedPlayer::TakeRewards() {
  TaskAchievementSvr& tasks = *TaskAchievementSvr::INSTANCE.Get();
  Book("sign-in", [] { SignInSvr::INSTANCE->ReceiveSignInReward(); });
  Book("tasks", [&] {
    for (const auto& task : std::vector(tasks.GetAllTaskData())) tasks.ReceiveTaskReward(task->id);
  });
  Book("achievements", [&] {
    for (const auto& achievement : std::vector(tasks.GetAllAchievementData())) {
      tasks.ReceiveAchievementReward(achievement->id);
    }
  });
}

// Buys in the bank: coins first, then longer absences as long as they pay back soon, then a car model. In the
// last showroom the diamonds are kept for the rocket.
void SimulatedPlayer::SpendDiamonds() {
  constexpr int WORTHWHILE_OFFLINE_LEVEL = 3;
  const int showroom = StoreSceneSvr::INSTANCE->GetHighestLevelSceneId();
  if (showroom == StoreSceneModuleConfig::SCENE_MAX_COUNT) return;
  BankSvr& bank = *BankSvr::INSTANCE.Get();
  if (showroom >= BankConfigAccessor::DAILY_SCENE_PROFIT_EARNING_UNLOCK_SCENE_ID) {
    BigNumber earning;
    Book("bank: coins", [&] { bank.BuyDailySceneProfitEarning(earning); });
  }
  OfflineEarningSvr& offline = *OfflineEarningSvr::INSTANCE.Get();
  if (offline.GetOfflineMaxEffectTimeLevel() < WORTHWHILE_OFFLINE_LEVEL) {
    Book("bank: longer absences", [&] { offline.UpgradeOfflineMaxEffectTimeLevel(); });
  } else if (showroom >= BankConfigAccessor::DAILY_MODEL_UNLOCK_SCENE_ID &&
             !bank.CheckDailyModelHasReachBuyCountLimit()) {
    Book("bank: car models", [&] { BuyCarModel(); });
  }
}

void SimulatedPlayer::BuyCarModel() {
  const int cost = BankConfigAccessor::INSTANCE->GetDailyModelCostDiamondNum(0);
  if (!UserSvr::INSTANCE->ReduceDiamond(cost)) return;
  BankSvr::INSTANCE->AddBuyModelCount();
  ItemSvr::INSTANCE->IncreaseItem(CarModelSvr::INSTANCE->RandomCarModelItemConfig(), true,
                                  CoinIncreaseReasonEnum::UNKNOWN);
}

// Teaches the car models whom he has won, as long as that is cheap, and sends them to the dearest cars.
void SimulatedPlayer::UseCarModels() {
  constexpr double CHEAP = 0.1;  // as a share of his coins
  CarModelSvr& models = *CarModelSvr::INSTANCE.Get();
  if (!StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::CAR_MODEL)) return;
  for (const auto& model : models.GetBestCarModelData()) {
    const auto* next = CarModelConfigAccessor::INSTANCE->GetCarModelUpgradeConfigByLevel(
        std::min(UserSvr::INSTANCE->GetLevel(), model->level + 1));
    if (next && next->upgradeCostNum < UserSvr::INSTANCE->GetCoin() * CHEAP) {
      models.UpgradeCarModelLevel(model->id, true);
    }
  }
  models.DispatchBestCarModels();
}

// Hands over what hurt cars need, and comes back for the money.
void SimulatedPlayer::ServeInWorkshop() {
  constexpr int SERVING = 7, COLLECTING = 3;
  AfterSellSvr& workshop = *AfterSellSvr::INSTANCE.Get();
  if (!workshop.CheckNeedNotice()) return;
  for (const auto& guest : std::vector(workshop.data.guestDataList)) {
    if (workshop.AcceptGuest(guest->laneId)) {
      for (const ItemConfig& demand : std::vector(guest->demandList)) workshop.PickProp(demand, {});
      LeaveShowrooms(SERVING);
    } else if (guest->state == AfterSellGuestStateEnum::FINISH_ORDER) {
      workshop.CreateGuestReward(guest->laneId);
      workshop.ReceiveGuestOrderReward(guest->laneId, {});
      LeaveShowrooms(COLLECTING);
    }
  }
}

// Turns a few cards and goes home with them before a bomb does.
void SimulatedPlayer::Explore() {
  constexpr int CARDS = 3, SECONDS = 30;
  ExploreSvr& explorations = *ExploreSvr::INSTANCE.Get();
  if (!StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::EXPLORE)) return;
  explorations.GetNowAddExploreCountNeedTime();  // looks whether a chance has come back
  if (!explorations.CanStartExplore() || !explorations.StartExplore()) return;
  for (int i = 0; i < CARDS; ++i) explorations.ExploreOneRound();
  explorations.FinishExplore();
  LeaveShowrooms(SECONDS);
}

// The showrooms earn nothing meanwhile.
void SimulatedPlayer::LeaveShowrooms(int seconds) {
  game.Play(seconds);
  playedSecond += seconds;
  second += seconds;
}

void SimulatedPlayer::Earn() {
  const BigNumber earning = Earning();
  UserSvr::INSTANCE->Earn(earning, CoinIncreaseReasonEnum::FINISH_NORMAL_GUEST_ORDER);
}

void SimulatedPlayer::LevelUp() {
  while (UserSvr::INSTANCE->UpgradeLevel()) {
  }
}

// Buys the best offer, or waits until the player can pay it. Each call is one tap.
void SimulatedPlayer::Buy() {
  const BigNumber earning = Earning();
  std::vector<Offer> offers = GetOffers();
  const auto best =
      std::ranges::min_element(offers, {}, [&](const Offer& offer) { return PaybackOf(offer, earning); });
  if (best == offers.end()) return;
  bool isBought = false;
  Book("rockets", [&] { isBought = best->buy(); });
  if (!isBought) return;
  purchases.push_back({.playedSecond = playedSecond,
                       .waitedSecond = playedSecond - lastPurchase,
                       .name = best->name,
                       .sceneId = best->sceneId});
  lastPurchase = playedSecond;
}

void SimulatedPlayer::OpenShowroom() {
  for (const auto& rocket : CarSvr::INSTANCE->GetAllUnlockRocketData()) {
    CarSvr::INSTANCE->LaunchRocket(rocket->dishId);
  }
  if (!StoreSceneSvr::INSTANCE->UnlockStoreScene(StoreSceneSvr::INSTANCE->GetHighestLevelSceneId() + 1))
    return;
  openings.push_back(
      {.playedSecond = playedSecond, .second = second, .level = UserSvr::INSTANCE->GetLevel()});
  lastPurchase = playedSecond;
}

}  // namespace Tamber
