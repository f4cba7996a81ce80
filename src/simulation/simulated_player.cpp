#include "simulation/simulated_player.h"

#include <algorithm>
#include <limits>

#include "data/constants/store_scene_module_config.h"
#include "services/ad_control_svr.h"
#include "services/ad_platform_svr.h"
#include "services/ad_svr.h"
#include "services/car_svr.h"
#include "services/hot_sell_svr.h"
#include "services/store_scene_earning_svr.h"
#include "services/store_scene_svr.h"
#include "services/test_drive_svr.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"

namespace Tamber {

namespace {

constexpr double BETWEEN_LOOKS = 10, BETWEEN_PURCHASES = 2, MORNING = 600;  // seconds
constexpr double MATTERS = 1;                                               // percent
// A step towards the next showroom counts as if it raised the earnings by this share, and a new car more.
constexpr double GOAL_WORTH = 0.15, NEW_CAR_WORTH = 0.6;

constexpr double NEVER = std::numeric_limits<double>::infinity();

// Without the boost that doubles it for a while.
BigNumber Earning() { return StoreSceneEarningSvr::INSTANCE->GetOfflineAllStoreScenePerSecondEarning(); }

double WaitFor(const Offer& offer, BigNumber earning) {
  const BigNumber missing = offer.cost - UserSvr::INSTANCE->GetCoin();
  return offer.costType == ItemTypeEnum::DIAMOND ? 0 : (std::max(missing, BigNumber::ZERO) / earning).value;
}

// Seconds until it has been earned and has paid for itself.
double PaybackOf(const Offer& offer, BigNumber earning) {
  if (offer.costType == ItemTypeEnum::DIAMOND)
    return offer.cost <= UserSvr::INSTANCE->GetDiamond() ? 0 : NEVER;
  const BigNumber worth = offer.isNeeded ? earning * (offer.isNewCar ? NEW_CAR_WORTH : GOAL_WORTH) : 0;
  const BigNumber gain = std::max(offer.gain, worth);
  return gain <= 0 ? NEVER : (offer.cost / gain).value + WaitFor(offer, earning);
}

}  // namespace

void SimulatedPlayer::LiveDay() {
  for (const int hour : {0, 4, 8, 12}) {
    const double start = (day * 24 + hour) * 3600;
    if (start > second) StayAway(start - second);
    if (hour == 0) {
      mornings.push_back({.showrooms = openings.size(),
                          .launches = launches.size(),
                          .end = books["showrooms"].seconds + MORNING});
    }
    PlaySession();
  }
  ++day;
}

void SimulatedPlayer::PlaySession() {
  TutorialSvr::INSTANCE->FinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  errands.Arrive();
  const double start = lastPurchase = playedSecond;
  wish = FindBest(false);
  do {
    PlaySecond();
  } while (IsMorning() || GetWaitForPurchase() < patience * std::max(takingPart, 1.0));
  sessions.push_back({.start = start, .seconds = playedSecond - start, .nextPurchase = GetWaitForPurchase()});
}

void SimulatedPlayer::StayAway(double seconds) {
  wish.reset();  // it belongs to this run of the game
  game.StayAway(seconds);
  second += seconds;
}

void SimulatedPlayer::PlaySecond() {
  constexpr double MEMORY = 120;  // seconds
  Yield& sales = books["showrooms"];
  const double earnedBefore = sales.earnedSeconds;
  Book("showrooms", [this] {
    WaitASecond();
    ++playedSecond;
    ++second;
  });
  if (IsMorning() && wish) {
    mornings.back().longestWait = std::max(mornings.back().longestWait, playedSecond - lastPurchase);
  }
  takingPart += (sales.earnedSeconds - earnedBefore - takingPart) / MEMORY;
  if (playedSecond >= sideFeatureSecond + BETWEEN_LOOKS && !HotSellSvr::INSTANCE->hotSelling) {
    sideFeatureSecond = playedSecond;
    errands.Run();
    sideFeatures.Play();
  }
  LevelUp();
  Buy();
  OpenShowroom();
}

void SimulatedPlayer::WaitASecond() {
  game.Play(1);
  UserSvr::INSTANCE->Earn(StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerSecondEarning(),
                          CoinIncreaseReasonEnum::FINISH_NORMAL_GUEST_ORDER);
  TestDriveSvr::INSTANCE->GuestWaitInQueue();
  TestDriveSvr::INSTANCE->GuestWaitTestDrive();
}

void SimulatedPlayer::StayElsewhere(int seconds) {
  LetTimePass(seconds);
  lastPurchase += seconds;  // he doesn't wait for one meanwhile
  playedSecond += seconds;
  second += seconds;
}

bool SimulatedPlayer::CanWatchAdvertisement(const std::string& place) const {
  return watchesAdvertisements && !AdControlSvr::INSTANCE->CannotWatchRewardAd(place);
}

bool SimulatedPlayer::WatchAdvertisement(const std::string& place) {
  if (!CanWatchAdvertisement(place)) return false;
  AdPlatformSvr::INSTANCE->AddAdCount();
  AdSvr::INSTANCE->PlayAdSuccess();
  AdControlSvr::INSTANCE->AddRewardAdCount(place);
  return true;
}

bool SimulatedPlayer::KeepsDiamonds() const {
  constexpr int IGNITIONS = 100 + 150 + 200;
  return StoreSceneSvr::INSTANCE->GetHighestLevelSceneId() == StoreSceneModuleConfig::SCENE_MAX_COUNT &&
         UserSvr::INSTANCE->GetDiamond() < 2 * IGNITIONS;
}

void SimulatedPlayer::Book(const std::string& name, const std::function<void()>& deed) {
  UserSvr& user = *UserSvr::INSTANCE;
  const BigNumber earning = Earning(), coins = user.GetTotalEarnCoin();
  const double start = playedSecond;
  const auto diamonds = user.GetDiamond();
  deed();
  const int change = static_cast<int>(user.GetDiamond() - diamonds);
  Yield& yield = books[name];
  yield.seconds += playedSecond - start;
  (change > 0 ? yield.diamondsIn : yield.diamondsOut) += std::abs(change);
  if (earning <= 0) return;
  yield.earnedSeconds += ((user.GetTotalEarnCoin() - coins) / earning).value;
  yield.raise += (Earning() / earning).value * 100 - 100;
}

void SimulatedPlayer::LevelUp() {
  while (UserSvr::INSTANCE->UpgradeLevel()) {
  }
}

// ---- Buying ----

// Of all offers, or of those that he can pay now.
std::optional<Offer> SimulatedPlayer::FindBest(bool isForNow) const {
  const BigNumber earning = Earning();
  const int newest = StoreSceneSvr::INSTANCE->GetHighestLevelSceneId();
  std::vector<Offer> offers = GetOffers();
  std::erase_if(offers, [&](const Offer& offer) {
    return PaybackOf(offer, earning) == NEVER || (isForNow && WaitFor(offer, earning) > 0) ||
           (staysOnNewestFloor && offer.sceneId != newest);
  });
  const auto best =
      std::ranges::min_element(offers, {}, [&](const Offer& offer) { return PaybackOf(offer, earning); });
  return best == offers.end() ? std::nullopt : std::optional(std::move(*best));
}

void SimulatedPlayer::Buy() {
  if (playedSecond < lastPurchase + BETWEEN_PURCHASES) return;
  const std::optional<Offer> offer = FindBest(!savesForTheBest);
  const BigNumber earning = Earning();
  bool isBought = false;
  Book("upgrades", [&] { isBought = offer && offer->buy(); });
  if (isBought) WriteDown(offer->name, offer->sceneId, (Earning() / earning).value * 100 - 100);
  wish = FindBest(false);
}

void SimulatedPlayer::WriteDown(const std::string& purchase, int sceneId, double raise) {
  purchases.push_back({.playedSecond = playedSecond,
                       .waitedSecond = playedSecond - lastPurchase,
                       .name = purchase,
                       .sceneId = sceneId,
                       .raise = raise});
  lastPurchase = playedSecond;
  if (IsMorning()) mornings.back().mattering += raise >= MATTERS;
}

double SimulatedPlayer::GetWaitForPurchase() const { return wish ? WaitFor(*wish, Earning()) : NEVER; }

void SimulatedPlayer::OpenShowroom() {
  StoreSceneSvr& showrooms = *StoreSceneSvr::INSTANCE;
  for (const auto& rocket : CarSvr::INSTANCE->GetAllUnlockRocketData()) {
    if (CarSvr::INSTANCE->LaunchRocket(rocket->dishId)) launches.push_back(second);
  }
  bool isOpen = false;
  Book("new showrooms", [&] { isOpen = showrooms.UnlockStoreScene(showrooms.GetHighestLevelSceneId() + 1); });
  if (!isOpen) return;
  openings.push_back(
      {.playedSecond = playedSecond, .second = second, .level = UserSvr::INSTANCE->GetLevel()});
  lastPurchase = playedSecond;
  wish = FindBest(false);
}

}  // namespace Tamber
