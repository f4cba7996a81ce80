/*
 * Runs the after-sales lanes from a guest's arrival to his payment. OnEachRefresh counts down the
 * pauses and the work; in between, the player's calls move the guest on: AcceptGuest, PickProp
 * until his demands are met, which starts the work, then CreateGuestReward and
 * ReceiveGuestOrderReward. Lanes and guests are tied by the lane id, with one guest to a lane, and
 * he leaves the record when he pays. Countdowns drive the lanes while the game runs; the saved
 * timestamps serve to rebuild them in PostInit.
 */
#include "services/after_sell_svr.h"

#include "app/analysis_mgr.h"
#include "app/events/feature_events.h"
#include "data/lookup.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/guest_config.h"
#include "engine/types/make_instance.h"
#include "services/car_svr.h"
#include "services/damaged_record.h"
#include "services/item_svr.h"
#include "services/store_scene_earning_svr.h"
#include "services/store_scene_svr.h"
#include "services/task_achievement_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::AfterSellSvr>;

namespace Tamber {

using State = AfterSellGuestStateEnum;
using LaneData = AfterSellTotalData::LaneData;
using GuestData = AfterSellTotalData::GuestData;

namespace {

const AfterSellConfigAccessor& Table() { return *AfterSellConfigAccessor::INSTANCE; }

int LaneId(const AfterSellSvr::LanePtr& lane) { return lane->id; }
int LaneOfGuest(const AfterSellSvr::GuestPtr& guest) { return guest->laneId; }

bool IsSame(const ItemConfig& one, const ItemConfig& other) {
  return one.type == other.type && one.id == other.id;
}

bool Holds(const std::vector<ItemConfig>& items, const ItemConfig& wanted) {
  return std::ranges::any_of(items, [&](const ItemConfig& item) { return IsSame(item, wanted); });
}

// The member pointer chooses which time is added: needTimeMs for the length of the work,
// profitTimeMs for the pay. Things that the table doesn't know add nothing.
int SumUp(const std::vector<ItemConfig>& props, int AfterSellConfig::PropConfig::*time) {
  int sum = 0;
  for (const ItemConfig& item : props) {
    if (const auto* prop = Table().GetPropConfig(item.type, item.id)) sum += prop->*time;
  }
  return sum;
}

// Ships, trains and what flies don't fit on a lane.
bool FitsOnLane(const CarSvr::CarPtr& car) {
  // The last id that is let in: 36 passes and 37 doesn't, whatever its size.
  constexpr int LAST_CAR = 36;
  const auto* config = CarConfigAccessor::INSTANCE->GetNormalCarConfigByCarId(car->dishId);
  return config && !config->IsSizeType(CarSizeTypeEnum::BIG) && car->dishId <= LAST_CAR;
}

// Draws without putting back, so no prop is demanded twice; a count of 5 from 3 props gives 3
// demands. PickProp relies on that, as it gives a guest each thing once. The list is empty when
// the lane has no props, and CreateGuest then brings nobody.
std::vector<ItemConfig> DrawDemands(AfterSellCarLaneTypeEnum laneType) {
  std::vector<AfterSellConfig::PropConfig> props;
  if (laneType == AfterSellCarLaneTypeEnum::REPAIR) props = Table().GetAllRepairPropConfig();
  if (laneType == AfterSellCarLaneTypeEnum::WASH) props = Table().GetAllWashPropConfig();
  const auto& range = Table().GetGuestDemandRandomConfig();
  const int count = RandomUtil::RandomInclude(range.minDemandNum, range.maxDemandNum);
  std::vector<ItemConfig> demands;
  for (int i = 0; i < count && !props.empty(); ++i) {
    const auto drawn = props.begin() + RandomUtil::RandomExclude(0, static_cast<int>(props.size()));
    demands.push_back({.type = drawn->type, .id = drawn->id, .number = 1});
    props.erase(drawn);
  }
  return demands;
}

// Bounds a pause by the longest one the table can draw. With a longest pause of 60000, a clock set
// back by an hour leaves 60000 to wait and not 3600000.
std::int64_t ClampPause(std::int64_t ms) {
  return std::clamp<std::int64_t>(ms, 0, Table().GetGuestRefreshIntervalTimeConfig().maxRandTimeMs);
}

// From the end of his work to the arrival of the next guest.
std::int64_t PauseAfter(const GuestData& guest, const LaneData& lane) {
  // Both times were saved together, so the present clock plays no part: an end at 100000 and the
  // next guest at 130000 give 30000.
  return ClampPause(lane.nextGuestRefreshTimestampMs - guest.endWaitTimestampMs);
}

// A guest whom nobody could serve would hold his lane for ever.
bool CanBeServed(const AfterSellSvr::GuestPtr& guest) {
  // The two comparisons rely on the order in which the states are declared; a new state must be
  // placed with that in mind.
  return Table().GetLanceConfig(guest->laneId) && guest->state >= State::WAIT_ACCEPT_ORDER &&
         guest->state <= State::FINISH_ORDER && !guest->demandList.empty() &&
         CarConfigAccessor::INSTANCE->GetNormalCarConfigByCarId(guest->carId) &&
         GuestConfigAccessor::INSTANCE->GetGuestInfoConfig(guest->id) &&
         std::ranges::all_of(guest->demandList, [](const ItemConfig& demand) {
           return Table().GetPropConfig(demand.type, demand.id) != nullptr;
         });
}

}  // namespace

// ---- The record ----

void AfterSellSvr::AfterLoad() {
  EraseDuplicates("after-sales lane", data.laneDataList, LaneId);
  EraseDuplicates("after-sales guest", data.guestDataList, LaneOfGuest);
  for (const LanePtr& lane : data.laneDataList) {
    // Open gives a lane level 1 and nothing here raises it further.
    ClampToRange("after-sales lane level", lane->level, 0, 1);
    ClampToRange("after-sales orders of today", lane->todayFinishGuestNum, 0);
  }
  for (const GuestPtr& guest : data.guestDataList) {
    // Work starts when as many things are collected as demanded, and the same thing is never
    // collected twice, so a doubled demand could never be met.
    EraseDuplicates("after-sales demand", guest->demandList, &ItemConfig::id);
    EraseDuplicates("after-sales prop", guest->collectPropList, &ItemConfig::id);
    ClampToRange("after-sales multiple", guest->coinProfitMultiple, 0, 100);
  }
  const auto lost =
      std::erase_if(data.guestDataList, [](const GuestPtr& guest) { return !CanBeServed(guest); });
  if (lost > 0) LogError("after-sales guests who can't be served:{0}", lost);
}

void AfterSellSvr::PostInit() {
  const auto& lanes = Table().GetAllLaneConfig();
  // The first lane of the table is opened without a level, a price or an event, so there is a lane
  // to begin with.
  if (!lanes.empty() && !GetLaneData(lanes[0].id)->unlock) Open(*GetLaneData(lanes[0].id));
  DailyRecordSvr::PostInit();
  RestoreTimers();
}

void AfterSellSvr::ResetDailyData() {
  for (const LanePtr& lane : data.laneDataList) lane->todayFinishGuestNum = 0;
}

// The lanes have gone on while the game was closed. No wait is longer than when it began: the clock may have
// been set back since.
void AfterSellSvr::RestoreTimers() {
  const std::int64_t now = DateUtil::GetCurMillisecond();
  for (const LanePtr& lane : data.laneDataList) {
    const GuestPtr guest = GetGuestData(lane->id);
    const bool isBusy = guest && guest->state != State::FINISH_ORDER;
    // While a guest isn't finished the pause hasn't begun, so the lane gets all of it. Otherwise
    // it gets what is left: a guest due at 50000 leaves 10000 when it is 40000 now, and 0 once the
    // time has passed.
    lane->refreshGuestCountDownTimeMs =
        isBusy ? PauseAfter(*guest, *lane)
               : ClampPause(DateUtil::GetPassedMillisecond(now, lane->nextGuestRefreshTimestampMs));
  }
  for (const GuestPtr& guest : data.guestDataList) {
    if (guest->state != State::WAIT_FINISH_ORDER) continue;
    // Never below 0, since std::clamp is undefined when its upper bound is under the lower one.
    // With a start at 10000, an end at 70000 and a clock now at 5000, the rest of 65000 is cut to
    // 60000.
    const std::int64_t whole =
        std::max<std::int64_t>(guest->endWaitTimestampMs - guest->startWaitTimestampMs, 0);
    guest->restWaitTimeMs =
        std::clamp<std::int64_t>(DateUtil::GetPassedMillisecond(now, guest->endWaitTimestampMs), 0, whole);
  }
}

// Adding a record can move the storage of the list, so a loop over laneDataList mustn't ask for a
// lane that isn't in it yet.
AfterSellSvr::LanePtr AfterSellSvr::GetLaneData(int laneId) {
  if (const LanePtr* known = FindBy(data.laneDataList, LaneId, laneId)) return *known;
  if (!Table().GetLanceConfig(laneId)) return nullptr;
  return data.laneDataList.emplace_back(std::make_shared<LaneData>(LaneData{.id = laneId}));
}

AfterSellSvr::GuestPtr AfterSellSvr::GetGuestData(int laneId) const {
  const GuestPtr* guest = FindBy(data.guestDataList, LaneOfGuest, laneId);
  return guest ? *guest : nullptr;
}

bool AfterSellSvr::CheckNeedNotice() const {
  return std::ranges::any_of(data.guestDataList,
                             [](const GuestPtr& guest) { return guest->state != State::WAIT_FINISH_ORDER; });
}

bool AfterSellSvr::IsDoneForToday(int laneId) {
  // The count rises when a guest pays, so one who is finished but hasn't paid isn't in it. The
  // lane must be known to the table.
  return GetLaneData(laneId)->todayFinishGuestNum >= Table().GetMaxFinishGuestNumDailyPerLane();
}

// ---- Lanes ----

bool AfterSellSvr::CheckUserLevelCanUnlock(int laneId) const {
  const LaneConfig* lane = Table().GetLanceConfig(laneId);
  return lane && lane->CanUnlock(UserSvr::INSTANCE->GetLevel());
}

bool AfterSellSvr::UnlockLaneByCoin(int laneId, bool reduceCoin) {
  // Unlock calls this only after it has found the lane in the table, so the config isn't null
  // here. Without reduceCoin the lane costs nothing, but the level and the way of unlocking must
  // still fit.
  return Unlock(laneId, AfterSellLaneUnlockTypeEnum::COIN, [=] {
    return !reduceCoin || UserSvr::INSTANCE->ReduceCoin(Table().GetLanceConfig(laneId)->GetUnlockCostCoin(),
                                                        CoinReduceReasonEnum::UNKNOWN);
  });
}

bool AfterSellSvr::UnlockLaneByAd(int laneId) {
  return Unlock(laneId, AfterSellLaneUnlockTypeEnum::AD, [] { return true; });
}

bool AfterSellSvr::Unlock(int laneId, AfterSellLaneUnlockTypeEnum way, const std::function<bool()>& pay) {
  const LanePtr lane = GetLaneData(laneId);
  if (!lane) return false;
  if (lane->unlock) return true;
  // Paying stands last, so nothing is taken when the level or the way doesn't fit. A lane that is
  // already open has answered above, without a second payment or event.
  if (!CheckUserLevelCanUnlock(laneId) || Table().GetLanceConfig(laneId)->unlockType != way || !pay()) {
    return false;
  }
  Open(*lane);
  AfterSellEventHolder::UNLOCK_LANE.Invoke(laneId);
  return true;
}

void AfterSellSvr::Open(LaneData& lane) {
  lane.level = 1;
  lane.unlock = true;
  MarkSave();
}

// ---- Time ----

void AfterSellSvr::OnEachRefresh(int ms) {
  if (!hasInit || !StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::AFTER_SELL)) return;
  // Guests come before work: a pause that Work starts in this refresh would otherwise be shortened
  // at once by the same time.
  ReceiveGuests(ms);
  Work(ms);
}

// The pause before the next guest runs from the end of the work, also while the one before has yet to pay.
void AfterSellSvr::ReceiveGuests(int ms) {
  if (data.laneDataList.empty()) return;
  for (const LaneConfig& config : Table().GetAllLaneConfig()) {
    const LanePtr lane = GetLaneData(config.id);
    const GuestPtr guest = GetGuestData(config.id);
    if (!lane->unlock || IsDoneForToday(config.id) || (guest && guest->state != State::FINISH_ORDER)) {
      continue;
    }
    // Stops at 0 and stays there while a finished guest has yet to pay; the next one then comes at
    // the first refresh after the payment.
    lane->refreshGuestCountDownTimeMs = std::max<std::int64_t>(lane->refreshGuestCountDownTimeMs - ms, 0);
    if (lane->refreshGuestCountDownTimeMs == 0 && !guest) CreateGuest(config);
  }
}

// When nobody can come the lane tries again.
void AfterSellSvr::CreateGuest(const LaneConfig& lane) {
  const GuestInfoConfig* character = GuestConfigAccessor::INSTANCE->GetRanGuestInfoConfigByHighestSceneId(
      StoreSceneSvr::INSTANCE->GetHighestLevelSceneId());
  std::vector<CarSvr::CarPtr> cars = CarSvr::INSTANCE->GetAllSceneUnlockNormalCar();
  std::erase_if(cars, [](const CarSvr::CarPtr& car) { return !FitsOnLane(car); });
  std::vector<ItemConfig> demands = DrawDemands(lane.type);
  if (!character || cars.empty() || demands.empty()) {
    // The countdown stays at 0, so this is reached again at each refresh; the flag keeps it to one
    // log entry in a run.
    if (!std::exchange(hasLoggedMissingGuest, true)) LogError("no guest for after-sales lane:{0}", lane.id);
    return;
  }
  Welcome(lane.id, character->id, RandomUtil::RandomElement(cars)->dishId, std::move(demands));
}

void AfterSellSvr::Welcome(int laneId, int characterId, int carId, std::vector<ItemConfig> demands) {
  data.guestDataList.push_back(std::make_shared<GuestData>(GuestData{
      .id = characterId,
      .laneId = laneId,
      .carId = carId,
      .demandList = std::move(demands),
      .state = State::WAIT_ACCEPT_ORDER,
  }));
  // The guest is in the list before the event, so listeners can ask for him by the lane.
  MarkSave();
  AfterSellEventHolder::APPEAR_NEW_GUEST.Invoke(laneId);
}

void AfterSellSvr::CheatCallGuest(int laneId, int carId, std::vector<ItemConfig> demands) {
  Open(*GetLaneData(laneId));
  // Removing the present guest keeps one to a lane. On an empty lane this looks for null and
  // removes nothing.
  std::erase(data.guestDataList, GetGuestData(laneId));
  Welcome(laneId, GuestConfigAccessor::INSTANCE->GetRanGuestInfoConfigByHighestSceneId(1)->id, carId,
          std::move(demands));
}

void AfterSellSvr::Work(int ms) {
  // Goes over a copy, because a listener of the event below may take the reward, which erases the
  // guest from the list.
  for (const GuestPtr& guest : std::vector(data.guestDataList)) {
    if (guest->state != State::WAIT_FINISH_ORDER) continue;
    guest->restWaitTimeMs = std::max<std::int64_t>(guest->restWaitTimeMs - ms, 0);
    if (guest->restWaitTimeMs > 0) continue;
    guest->state = State::FINISH_ORDER;
    // The pause runs in full, also when the work ended while the game was closed.
    const LanePtr lane = GetLaneData(guest->laneId);
    lane->refreshGuestCountDownTimeMs = PauseAfter(*guest, *lane);
    MarkSave();
    AfterSellEventHolder::FINISH_GUEST_ORDER.Invoke(guest->laneId);
  }
}

// ---- Orders ----

bool AfterSellSvr::AcceptGuest(int laneId) {
  const GuestPtr guest = GetGuestData(laneId);
  if (!guest || !GetLaneData(laneId)->unlock) return false;
  // A repeated call still answers true, but neither saves nor sends the event again.
  if (guest->state == State::WAIT_SATISFY_DEMAND) return true;
  if (guest->state != State::WAIT_ACCEPT_ORDER) return false;
  guest->state = State::WAIT_SATISFY_DEMAND;
  MarkSave();
  AfterSellEventHolder::ACCEPT_GUEST_ORDER.Invoke(laneId);
  return true;
}

void AfterSellSvr::PickProp(const ItemConfig& pickItem, const std::function<void(int laneId)>& success,
                            const std::function<void()>& fail) {
  for (const LaneConfig& lane : Table().GetAllLaneConfig()) {
    const GuestPtr guest = GetGuestData(lane.id);
    // A guest who already has this thing is passed over, so a second one goes on to the next lane,
    // in the order of the table, that demands it.
    if (!guest || !GetLaneData(lane.id)->unlock || guest->state != State::WAIT_SATISFY_DEMAND ||
        !Holds(guest->demandList, pickItem) || Holds(guest->collectPropList, pickItem)) {
      continue;
    }
    guest->collectPropList.push_back(pickItem);
    MarkSave();
    // Only demanded things get in, each once, so comparing the sizes is enough: the second of two
    // starts the work. The start event is then sent before success is called.
    if (guest->collectPropList.size() >= guest->demandList.size()) StartWork(*guest);
    if (success) success(lane.id);
    return;
  }
  if (fail) fail();
}

bool AfterSellSvr::CheckGuestDemandItemState(int laneId, const ItemConfig& demandItem) const {
  const GuestPtr guest = GetGuestData(laneId);
  return guest && Holds(guest->collectPropList, demandItem);
}

float AfterSellSvr::GetLaneWorkSpeedRatio(int laneId) {
  const LaneConfig* config = Table().GetLanceConfig(laneId);
  if (!config) return 1;
  // Fractions of a percent are dropped: 12.7 becomes 12 and a ratio of 1.12.
  const double percent = config->GetWorkSpeedUpgradeRatio(GetLaneData(laneId)->level).value;
  return 1 + static_cast<float>(std::trunc(percent)) / 100;
}

void AfterSellSvr::StartWork(GuestData& guest) {
  const LanePtr lane = GetLaneData(guest.laneId);
  // The row is chosen by the orders already paid today, 0 for the first guest. Without a row both
  // multiples are 1.
  const AfterSellConfig::LaneWorkConfig* work = Table().GetLaneWorkConfig(lane->todayFinishGuestNum);
  const auto need = static_cast<float>(SumUp(guest.demandList, &AfterSellConfig::PropConfig::needTimeMs));
  // A need of 60000, a speed ratio of 1.2 and a time multiple of 2 give 60000 / 1.2 * 2 = 100000
  // ms.
  guest.restWaitTimeMs =
      static_cast<std::int64_t>(need / GetLaneWorkSpeedRatio(lane->id) * (work ? work->timeMultiple : 1));
  guest.startWaitTimestampMs = DateUtil::GetCurMillisecond();
  guest.endWaitTimestampMs = guest.startWaitTimestampMs + guest.restWaitTimeMs;
  // Kept with the guest, because a new day may set the lane's count back to 0 before he pays.
  guest.coinProfitMultiple = work ? work->coinProfitMultiple : 1;
  guest.state = State::WAIT_FINISH_ORDER;

  const auto& pause = Table().GetGuestRefreshIntervalTimeConfig();
  // The pause is drawn now, not when the work ends, so that the arrival of the next guest is known
  // even if the game is closed meanwhile. Work ending at 200000 and a pause of 30000 put it at
  // 230000.
  lane->refreshGuestCountDownTimeMs = RandomUtil::RandomInclude(pause.minRandTimeMs, pause.maxRandTimeMs);
  lane->nextGuestRefreshTimestampMs = guest.endWaitTimestampMs + lane->refreshGuestCountDownTimeMs;
  MarkSave();
  AnalysisMgr::SendUserBehaviorEvent("SatisfyAfterSellOrder");
  AfterSellEventHolder::START_GUEST_ORDER.Invoke(lane->id);
}

std::vector<ItemConfig> AfterSellSvr::CreateGuestReward(int laneId) {
  const GuestPtr guest = GetGuestData(laneId);
  if (!guest) return {};
  const auto profitMs =
      static_cast<float>(SumUp(guest->demandList, &AfterSellConfig::PropConfig::profitTimeMs));
  // A multiple of 0 counts as 1, so it can't wipe out the pay. Earnings of 50 a second, 120000 ms
  // and a multiple of 2 give 50 * 120000 / 1000 * 2 = 12000 coins.
  const float multiple = guest->coinProfitMultiple > 0 ? guest->coinProfitMultiple : 1;
  const BigNumber coin =
      StoreSceneEarningSvr::INSTANCE->GetOfflineAllStoreScenePerSecondEarning() * profitMs / 1000 * multiple;
  LogWarning("coinProfitMultiple=[{0}], coinNum=[{1}]", multiple, coin.ToString());
  // The list is stored with the guest as well as returned, and the stored one is what
  // ReceiveGuestOrderReward pays. Asking again replaces it with a sum by the earnings of that
  // moment.
  return guest->rewardList = {{.type = ItemTypeEnum::COIN, .number = coin}};
}

void AfterSellSvr::ReceiveGuestOrderReward(int laneId,
                                           const std::function<void(const std::vector<ItemConfig>&)>& success,
                                           const std::function<void()>& fail) {
  const GuestPtr guest = GetGuestData(laneId);
  if (!guest || guest->state != State::FINISH_ORDER) {
    if (fail) fail();
    return;
  }
  ++GetLaneData(laneId)->todayFinishGuestNum;
  guest->state = State::COMPLETE_ORDER;
  // The local pointer keeps the guest alive, so his reward can still be read below. He is gone
  // from the list before anything is paid, so a repeated call finds no finished guest and ends in
  // fail.
  std::erase(data.guestDataList, guest);
  MarkSave();
  ItemSvr::INSTANCE->IncreaseMultipleItem(guest->rewardList, true, CoinIncreaseReasonEnum::UNKNOWN);
  TaskAchievementSvr::INSTANCE->AddProcess(TaskAchievementCategoryEnum::AFTER_SELL,
                                           TaskAchievementConditionKeyEnum::FINISH_AFTER_SELL, 1);
  if (success) success(guest->rewardList);
}

}  // namespace Tamber
