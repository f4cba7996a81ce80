/*
 * Keeps the guests of each showroom, the attribute levels that set how fast they come, and the
 * counts, pledge and debt of the rich ones. Loading repairs the record and then lets CheckToday
 * clear the counts of another day. The wait for the next rich guest is not in the record:
 * RefreshGenSpace works it out from the day's count, so it has to run again after a change to that
 * count. Drawing a new guest looks at the showroom's present list, to which the guest is then
 * added.
 */
#include "services/guest_svr.h"

#include <algorithm>

#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "data/constants/guest_module_config.h"
#include "data/constants/special_guest_module_config.h"
#include "data/tables/guest_config.h"
#include "engine/types/make_instance.h"
#include "framework/date_util.h"
#include "services/damaged_record.h"
#include "services/store_scene_svr.h"
#include "services/task_achievement_svr.h"

template class engine::Instance<Tamber::GuestSvr>;

namespace Tamber {

using enum GuestAttributeIdEnum;

void GuestSvr::AfterLoad() {
  AttributeSvr::AfterLoad();
  // A count below zero would add to the day's allowance: with -2 served, two more than the limit
  // would remain.
  for (int* count : {&data.countDownKingTotalServeNum, &data.countDownKingTodayServeNum,
                     &data.buyKingTotalServeNum, &data.buyKingTodayServeNum}) {
    ClampToRange("king count", *count, 0);
  }
  // The pledge can go back to the player as diamonds, so a damaged record may not claim more than
  // BUY_COST_DIAMOND.
  ClampToRange("king pledge", data.kingPledge, 0, BigStomachKingModuleConfig::BUY_COST_DIAMOND);
  ClampAmount("king debt", data.kingDebt);
  // A record without a day is older than these counts.
  if (data.todayFirstMillisecond == 0) data.countDownKingTotalServeNum = data.buyKingTotalServeNum = 0;
  // Has to follow the test for 0 above. It stamps the record with today, after which an old record
  // could no longer be told from a new one.
  CheckToday();
}

void GuestSvr::PostInit() {
  RefreshGenSpace();
  TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, &GuestSvr::OnDayChange);
}

// Any day other than the recorded one starts the counts anew, also an earlier one after the clock
// was set back. On the same day nothing is touched or marked.
void GuestSvr::CheckToday() {
  const std::int64_t today = DateUtil::GetTodayFirstMillisecond();
  if (data.todayFirstMillisecond == today) return;
  data.todayFirstMillisecond = today;
  data.countDownKingTodayServeNum = data.buyKingTodayServeNum = 0;
  MarkSave();
}

// The order matters: the wait is worked out from the count that CheckToday has just cleared. The
// other way round, yesterday's wait would stay.
void GuestSvr::OnDayChange() {
  CheckToday();
  RefreshGenSpace();
}

const AttributeTables<GuestAttributeIdEnum>& GuestSvr::GetTables() const {
  return GuestConfigAccessor::INSTANCE->GetAttributeTables();
}

// The speed divides the default time, so a speed of 2 halves the wait.
float GuestSvr::GetGuestRefreshTimeSec(int sceneId) {
  return GuestModuleConfig::DEFAULT_GUEST_REFRESH_TIME_SEC / GetSpeed(sceneId, WELCOME_SPEED);
}

void GuestSvr::AfterUpgrade(const GuestAttributeData& attribute) {
  const int sceneId = attribute.sceneId;
  for (const auto* decoration : GuestConfigAccessor::INSTANCE->GetAllSceneDecorate(sceneId)) {
    // An exact match, so that parts opened by a lower level are not announced again. The first
    // match ends the search.
    if (decoration->requireGuestLevel != attribute.level) continue;
    GuestEventHolder::ON_NEW_SCENE_DECORATE_PART_UNLOCK.Invoke(sceneId, decoration->decoratePart);
    break;
  }
  if (attribute.id == WELCOME_SPEED) {
    StoreSceneSvr::INSTANCE->CheckSceneUnlockConditionProgress(
        SceneUnlockConditionKeyEnum::GUEST_REFRESH_TIME_LEVEL, sceneId);
  } else if (attribute.id != WAITING_QUEUE) {
    LogWarning("unknown guest attribute:{0}", NameOf(attribute.id));
  }
  TaskAchievementSvr::INSTANCE->AddProcess(TaskAchievementCategoryEnum::GUEST,
                                           TaskAchievementConditionKeyEnum::UPGRADE_GUEST_LEVEL, 1);
  // Comes last, when the unlock condition and the task have already counted the upgrade, so
  // listeners find both up to date.
  if (attribute.id == WELCOME_SPEED) GuestEventHolder::ON_GUEST_UPGRADE.Invoke(sceneId);
}

// The arch and the balloon people need no level. Any other part is locked until the welcome speed
// reaches its level, and stays so when its table entry or the attribute is missing.
bool GuestSvr::CheckSceneDecoratePartUnlock(int sceneId, SceneDecoratePartEnum decoratePart) {
  using enum SceneDecoratePartEnum;
  if (decoratePart == ARCH || decoratePart == WELCOME_BALLOON_PEOPLE) return true;
  const auto* decoration = GuestConfigAccessor::INSTANCE->GetSceneDecorate(sceneId, decoratePart);
  const AttributePtr speed = GetAttribute(sceneId, WELCOME_SPEED);
  return decoration && speed && speed->level >= decoration->requireGuestLevel;
}

// ---- Guests ----

namespace {

// Whoever is there already comes again only when nobody else from there is left. In line, where twins would stand side
// by side, they keep as far from each other as they can.
const GuestInfoConfig* DrawRole(int homeId, const std::vector<std::shared_ptr<SmallDishGuestData>>& guests) {
  // Pairs compare by place first, then by copies. With A, B, A in line, A gets (3, 2) and B gets
  // (2, 1), so B is drawn, as its last copy stands further from the end. A role that is absent
  // gets (0, 0) and beats both; one that has left the line gets (0, 1).
  const auto presence = [&](const GuestInfoConfig& role) {
    std::size_t placeInLine = 0;
    int copies = 0;
    for (std::size_t i = 0; i < guests.size(); ++i) {
      if (guests[i]->roleId != role.id) continue;
      // Later copies overwrite earlier ones, so the place nearest the end of the line remains. The
      // comparison relies on the order of the states in the enum.
      if (guests[i]->state <= GuestStateEnum::LINE_UP) placeInLine = i + 1;
      ++copies;
    }
    return std::pair(placeInLine, copies);
  };
  const auto& all = GuestConfigAccessor::INSTANCE->GetAllGuestInfoConfigBySceneId(homeId);
  // Without a role there is no least element, and the iterator below could not be dereferenced.
  if (all.empty()) return nullptr;
  const auto least = presence(*std::ranges::min_element(all, {}, presence));
  return RandomOf(FilterBy(all, presence, least));
}

}  // namespace

std::shared_ptr<SmallDishGuestData> GuestSvr::CreateSmallDishGuest(int sceneId) {
  const float oldGuestRate =
      std::min(static_cast<float>(sceneId - 1) * GuestModuleConfig::SCENE_UPGRADE_RATE_CHANGE,
               GuestModuleConfig::OLD_GUEST_MAX_RATE);
  // In showroom 1 the rate is 0 and the first test rules out an old guest. That also keeps
  // GetRanOldSceneId from being asked for a range from 1 to 0.
  const bool isOldGuest = oldGuestRate > 0 && RandomUtil::RandomExclude(0.0f, 1.0f) <= oldGuestRate;
  const int homeId = isOldGuest ? GetRanOldSceneId(sceneId) : sceneId;
  auto& guests = data.guestSceneDataMap[sceneId];
  const GuestInfoConfig* role = DrawRole(homeId, guests);
  const auto guest = std::make_shared<SmallDishGuestData>();
  // Without a role the guest keeps the default id, but still joins the list and is returned.
  if (role) guest->roleId = role->id;
  guests.push_back(guest);
  return guest;
}

// Needs a showroom of at least 2. From showroom 4, taking off 1 to 3 gives 3, 2 or 1.
int GuestSvr::GetRanOldSceneId(int sceneId) {
  return std::max(sceneId - RandomUtil::RandomInclude(1, sceneId - 1), 1);
}

// Compares pointers, so it has to be the very guest that was created, not a copy of it. One that
// is not in the list changes nothing.
void GuestSvr::SmallDishGuestRemove(int sceneId, const std::shared_ptr<GuestData>& guestData) {
  std::erase(data.guestSceneDataMap[sceneId], guestData);
}

// ---- Rich guests ----

int GuestSvr::GetCountDownKingTodayRemainNum() const {
  return BigStomachKingModuleConfig::COUNT_DOWN_MAX_GEN_NUM - data.countDownKingTodayServeNum;
}

int GuestSvr::GetBuyKingTodayRemainNum() const {
  return BigStomachKingModuleConfig::BUY_MAX_GEN_NUM - data.buyKingTodayServeNum;
}

// Depends on how many were called today, so the price has to be read before
// AddBigStomachKingServeNum counts the new one.
int GuestSvr::GetBuyCostDiamond() const {
  return BigStomachKingModuleConfig::GetBuyKingCostDiamond(data.buyKingTodayServeNum);
}

void GuestSvr::SetKingPledge(int diamonds) {
  data.kingPledge = diamonds;
  MarkSave();
}

// Reads and clears in one step, so the same pledge can't be taken twice: a second call gives 0.
int GuestSvr::TakeKingPledge() {
  if (data.kingPledge > 0) MarkSave();
  return std::exchange(data.kingPledge, 0);
}

void GuestSvr::SetKingDebt(BigNumber coins) {
  data.kingDebt = coins;
  MarkSave();
}

// Works as TakeKingPledge does: the debt is handed out once, then it is 0.
BigNumber GuestSvr::TakeKingDebt() {
  if (data.kingDebt > 0) MarkSave();
  return std::exchange(data.kingDebt, 0);
}

void GuestSvr::AddBigStomachKingServeNum(BigStomachKingAppearReasonEnum appearReasonEnum) {
  switch (appearReasonEnum) {
    case BigStomachKingAppearReasonEnum::COUNT_DOWN:
      ++data.countDownKingTodayServeNum;
      ++data.countDownKingTotalServeNum;
      break;
    case BigStomachKingAppearReasonEnum::BUY:
      ++data.buyKingTodayServeNum;
      ++data.buyKingTotalServeNum;
      break;
    default:
      LogError("unknown type:{0}", NameOf(appearReasonEnum));
  }
  MarkSave();
  // One more that came by itself changes the wait before the next.
  RefreshGenSpace();
}

// Called guests don't count here, so buying one leaves the wait as it is.
void GuestSvr::RefreshGenSpace() {
  nextCountDownKingGenSpaceMs = BigStomachKingModuleConfig::GetGenSpaceMs(data.countDownKingTodayServeNum);
}

void GuestSvr::ResetCountDownKingTodayServeNumForCheat() {
  data.countDownKingTodayServeNum = 0;
  MarkSave();
}

}  // namespace Tamber
