#include "simulation/side_features.h"

#include "data/constants/ad_names.h"
#include "data/constants/racing_module_config.h"
#include "data/tables/after_sell_config.h"
#include "data/tables/car_model_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "data/tables/test_drive_config.h"
#include "framework/random_util.h"
#include "services/after_sell_svr.h"
#include "services/car_model_svr.h"
#include "services/explore_svr.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"
#include "services/racing_support_svr.h"
#include "services/racing_trophy_svr.h"
#include "services/store_scene_svr.h"
#include "services/test_drive_svr.h"
#include "services/user_svr.h"
#include "simulation/simulated_player.h"

namespace Tamber {

namespace {

bool IsOpen(FunctionTypeEnum feature) { return StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(feature); }

// Nobody hesitates to spend that much on the side.
bool IsCheap(BigNumber cost) {
  constexpr double SHARE = 0.02;  // of his coins
  return cost < UserSvr::INSTANCE->GetCoin() * SHARE;
}

}  // namespace

void SideFeatures::Play() {
  if (IsOpen(FunctionTypeEnum::CAR_MODEL)) player.Book("car models", [this] { UseCarModels(); });
  if (IsOpen(FunctionTypeEnum::EXPLORE)) player.Book("explorations", [this] { Explore(); });
  if (IsOpen(FunctionTypeEnum::TEST_DRIVE)) player.Book("test drives", [this] { TakeForARide(); });
  if (IsOpen(FunctionTypeEnum::AFTER_SELL)) player.Book("workshop", [this] { ServeInWorkshop(); });
  if (IsOpen(FunctionTypeEnum::RACING_CAR)) player.Book("races", [this] { Race(); });
}

// ---- Explorations ----

void SideFeatures::Explore() {
  ExploreSvr& explore = *ExploreSvr::INSTANCE;
  explore.GetNowAddExploreCountNeedTime();  // lets the chances come back
  if (explore.StartExplore() ||
      (explore.CanStartAdExplore() && player.WatchAdvertisement(RewardAdControlName::AD_EXPLORE) &&
       explore.StartAdExplore())) {
    Walk();
  }
}

// Goes home before it gets too dangerous, unless an advertisement would save him.
void SideFeatures::Walk() {
  constexpr int WAY_THERE_AND_BACK = 12, STOP = 7, CAREFUL_STOPS = 4;
  ExploreSvr& explore = *ExploreSvr::INSTANCE;
  int stops = 0;
  const auto goesOn = [&] {
    return stops < CAREFUL_STOPS || player.CanWatchAdvertisement(RewardAdControlName::EXPLORE_REVIVE);
  };
  while (goesOn() && explore.ExploreOneRound()) {
    ++stops;
    if (explore.CanRevive() && player.WatchAdvertisement(RewardAdControlName::EXPLORE_REVIVE)) {
      explore.Revive();
    }
  }
  player.StayElsewhere(WAY_THERE_AND_BACK + STOP * stops);
  explore.FinishExplore();
  if (player.WatchAdvertisement(RewardAdControlName::DOUBLE_EXPLORE_REWARD)) explore.DoubleReward();
}

// ---- Workshop ----

// Hands over what hurt cars need, and comes back for the money.
void SideFeatures::ServeInWorkshop() {
  constexpr int SERVING = 7, COLLECTING = 3;
  AfterSellSvr& workshop = *AfterSellSvr::INSTANCE;
  OpenLanes();
  if (!workshop.CheckNeedNotice()) return;
  for (const auto& guest : std::vector(workshop.data.guestDataList)) {
    if (workshop.AcceptGuest(guest->laneId)) {
      for (const ItemConfig& demand : std::vector(guest->demandList)) workshop.PickProp(demand, {});
      player.StayElsewhere(SERVING);
    } else if (guest->state == AfterSellGuestStateEnum::FINISH_ORDER) {
      workshop.CreateGuestReward(guest->laneId);
      workshop.ReceiveGuestOrderReward(guest->laneId, {});
      player.StayElsewhere(COLLECTING);
    }
  }
}

void SideFeatures::OpenLanes() {
  AfterSellSvr& workshop = *AfterSellSvr::INSTANCE;
  for (const auto& lane : AfterSellConfigAccessor::INSTANCE->GetAllLaneConfig()) {
    if (workshop.GetLaneData(lane.id)->unlock || !workshop.CheckUserLevelCanUnlock(lane.id)) continue;
    if (lane.unlockType == AfterSellLaneUnlockTypeEnum::COIN) {
      if (IsCheap(lane.GetUnlockCostCoin())) workshop.UnlockLaneByCoin(lane.id, true);
    } else if (player.WatchAdvertisement(RewardAdControlName::UNLOCK_AFTER_SELL_LANE)) {
      workshop.UnlockLaneByAd(lane.id);
    }
  }
}

// ---- Test drives ----

void SideFeatures::TakeForARide() {
  constexpr int SECONDS = 50, RIGHT_PERCENT = 85;
  TestDriveSvr& drive = *TestDriveSvr::INSTANCE;
  const auto* demands = drive.GetGuestDemandList();
  if (!demands) return;
  drive.GuestWaitReceiveTestDrive();
  drive.GuestStartTestDrive();
  for (const auto& demand : *demands) {
    const bool isRight = RandomUtil::RandomInclude(1, 100) <= RIGHT_PERCENT;
    drive.ChooseItem(demand.itemType, isRight ? demand.itemId : -1);
  }
  if (!drive.IsGuestFinishTestDrive()) return;  // he hasn't come to the desk yet
  player.StayElsewhere(SECONDS);
  drive.ReceiveReward(player.WatchAdvertisement(RewardAdControlName::DOUBLE_TEST_DRIVE_REWARD));
  player.SeeDriverOff();
}

// ---- Races ----

void SideFeatures::Race() {
  RacingContestSvr& contests = *RacingContestSvr::INSTANCE;
  TuneRacingCars();
  const auto cars = RacingCarSvr::INSTANCE->GetAllUnlockRacingCarDataList();
  for (auto car = cars.rbegin(); car != cars.rend() && !contests.NotHaveRemainContestNum(); ++car) {
    if (contests.NeedRandomContestId()) contests.RefreshContest();
    RaceWith((*car)->id);
  }
}

void SideFeatures::RaceWith(int carId) {
  constexpr int SECONDS = 75, FIRST_EVENT_MS = 15'000;
  constexpr RacingGradeEnum GRADES[] = {RacingGradeEnum::BAD,    RacingGradeEnum::NORMAL,
                                        RacingGradeEnum::NORMAL, RacingGradeEnum::GOOD,
                                        RacingGradeEnum::GOOD,   RacingGradeEnum::PERFECT};
  RacingContestSvr& contests = *RacingContestSvr::INSTANCE;
  if (!contests.StartRacing(carId, contests.GetCurrentRandomContestId(), FIRST_EVENT_MS)) return;
  const auto accuracy = [&] {
    return RacingModuleConfig::GetAccuracyByGrade(GRADES[RandomUtil::RandomExclude(0, std::size(GRADES))]);
  };
  while (contests.HandleDriveEvent(accuracy())) {
  }
  player.StayElsewhere(SECONDS);
  contests.FinishContest();
}

// Takes the gifts of the fans and fits all parts that cost little.
void SideFeatures::TuneRacingCars() {
  RacingCarSvr& garage = *RacingCarSvr::INSTANCE;
  RacingSupportSvr& fans = *RacingSupportSvr::INSTANCE;
  RacingTrophySvr& trophies = *RacingTrophySvr::INSTANCE;
  for (const auto& car : garage.GetAllRacingCarDataList()) {
    if (car->state == RacingCarStateEnum::CAN_UNLOCK) garage.UnlockCar(car->id);
  }
  if (fans.CheckCanFreeReceiveNormalSupport()) fans.ReceiveNormalSupportByTime();
  fans.ReceiveSpecialSupport(fans.GetSpecialSupportDefaultSelectId());
  for (const auto& trophy : trophies.data) trophies.UpgradeTrophy(trophy->id);

  const auto cars = garage.GetAllUnlockRacingCarDataList();
  if (cars.empty()) return;
  const RacingCarConfigAccessor& table = *RacingCarConfigAccessor::INSTANCE;
  for (const auto& part : table.GetAllRacingCarPartConfig()) {
    const auto* price = table.GetCarUpgradeCostConfigByCurAttVal(cars.back()->speed);
    while (price && IsCheap(price->costCoin) && garage.UpgradeCar(cars.back()->id, part.id) > 0) {
    }
  }
}

// ---- Car models ----

// Teaches the car models whom he has won, as long as that is cheap, and sends them to the dearest cars.
void SideFeatures::UseCarModels() {
  CarModelSvr& models = *CarModelSvr::INSTANCE;
  const CarModelConfigAccessor& table = *CarModelConfigAccessor::INSTANCE;
  const int level = UserSvr::INSTANCE->GetLevel();
  for (const auto& model : models.GetBestCarModelData()) {
    const auto* next = table.GetCarModelUpgradeConfigByLevel(std::min(level, model->level + 1));
    const bool isLesson = next && next->upgradeCostType == ItemTypeEnum::DIAMOND;
    if (next && model->level < level && IsCheap(next->upgradeCostNum) &&
        !(isLesson && player.KeepsDiamonds()) && models.UpgradeCarModelLevel(model->id, true) > 0) {
      player.WriteDown("car model level");
    }
  }
  models.DispatchBestCarModels();
  for (const auto group : table.GetAllCarModelGroupList()) models.ActiveGroup(group);
}

}  // namespace Tamber
