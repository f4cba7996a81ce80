/*
 * Keeps one record for each showroom, with the highest open one and the one where the player
 * stays, and decides when a further one may open. The conditions of a showroom are measured by the
 * progress in the one before it. UnlockStoreScene checks them, changes the record, lets the car
 * and table services follow, gives the rewards and then tells the listeners.
 * CheckSceneUnlockConditionProgress takes news of progress and announces a showroom that has
 * become ready. AfterLoad brings the loaded record in line with the scene table first.
 */
#include "services/store_scene_svr.h"

#include "app/analysis_mgr.h"
#include "app/events/showroom_events.h"
#include "app/server/http_common_server_mgr.h"
#include "data/constants/application_module_config.h"
#include "data/constants/store_scene_module_config.h"
#include "data/lookup.h"
#include "data/tables/scene_config.h"
#include "engine/types/make_instance.h"
#include "services/car_svr.h"
#include "services/chef_svr.h"
#include "services/damaged_record.h"
#include "services/guest_svr.h"
#include "services/item_svr.h"
#include "services/table_svr.h"
#include "services/task_achievement_svr.h"
#include "services/user_svr.h"
#include "services/waiter_svr.h"

template class engine::Instance<Tamber::StoreSceneSvr>;

namespace Tamber {

namespace {

constexpr int FIRST_SCENE = 1;

// An attribute that is missing counts as level 0, so its condition just stays unmet.
int LevelOf(const auto& attribute) { return attribute ? attribute->level : 0; }

}  // namespace

void StoreSceneSvr::CreateData() {
  data.firstInit = true;
  data.curStaySceneId = FIRST_SCENE;
  AnalysisMgr::LogSceneIdEventToken(FIRST_SCENE);
}

// The order matters: duplicates go first, then missing showrooms are added, so that the first one
// can be found and opened before the highest is worked out. The highest is derived afresh from the
// unlock flags, whatever value was stored.
void StoreSceneSvr::AfterLoad() {
  EraseDuplicates("showroom", data.storeSceneDataList, &StoreSceneData::sceneId);
  AddMissingScenes();
  if (const SceneDataPtr first = GetSceneData(FIRST_SCENE)) first->unlock = true;
  data.highestLevelSceneId = FIRST_SCENE;
  for (const SceneDataPtr& scene : GetAllUnlockSceneData()) {
    // An open showroom counts as rewarded, so its unlock reward can't be given afterwards. This
    // covers the first one too, which is opened just above and not through UnlockStoreScene.
    scene->hasGetUnlockReward = true;
    // A showroom beyond the permitted number may stay open in the record, but it doesn't become
    // the highest.
    if (CheckSceneIdAvailable(scene->sceneId)) {
      data.highestLevelSceneId = std::max(data.highestLevelSceneId, scene->sceneId);
    }
  }
}

// Gives a record to each table row that has none yet, so a showroom added to the table also
// appears in an older saved game.
void StoreSceneSvr::AddMissingScenes() {
  for (const SceneConfig& row : SceneConfigAccessor::INSTANCE->GetAllSceneConfig()) {
    if (std::ranges::count(data.storeSceneDataList, row.id, &StoreSceneData::sceneId)) continue;
    data.storeSceneDataList.push_back(std::make_shared<StoreSceneData>(StoreSceneData{.sceneId = row.id}));
    MarkSave();
  }
}

// Answers null and logs an error for an unknown id, so callers check the result, and those with an
// uncertain id test its range first.
StoreSceneSvr::SceneDataPtr StoreSceneSvr::GetSceneData(int sceneId) const {
  SceneDataPtr found;
  for (const SceneDataPtr& scene : data.storeSceneDataList) {
    if (scene->sceneId == sceneId) found = scene;
  }
  if (!found) LogError("sceneData of sceneId:{0} is null", sceneId);
  return found;
}

std::vector<StoreSceneSvr::SceneDataPtr> StoreSceneSvr::GetAllUnlockSceneData() const {
  std::vector<SceneDataPtr> open;
  std::ranges::copy_if(data.storeSceneDataList, std::back_inserter(open), &StoreSceneData::unlock);
  return open;
}

bool StoreSceneSvr::CheckSceneIsUnlock(int sceneId) const {
  const SceneDataPtr scene = GetSceneData(sceneId);
  return scene && scene->unlock;
}

bool StoreSceneSvr::CheckSceneIdAvailable(int sceneId) {
  return sceneId >= FIRST_SCENE && sceneId <= StoreSceneModuleConfig::SCENE_MAX_COUNT;
}

int StoreSceneSvr::GetInitSceneId() const {
  const int last = data.curStaySceneId;
  // The range is tested first because CheckSceneIsUnlock would log an error for an id without a
  // record. A showroom that is still closed is replaced by the highest open one.
  return CheckSceneIdAvailable(last) && CheckSceneIsUnlock(last) ? last : data.highestLevelSceneId;
}

bool StoreSceneSvr::ChangeStayStoreScene(int sceneId) {
  // Only the range is checked, not whether the showroom is open; GetInitSceneId does that when the
  // value is used.
  if (!CheckSceneIdAvailable(sceneId)) return false;
  data.curStaySceneId = sceneId;
  MarkSave();
  return true;
}

// Answers true a single time for a new record, since asking clears the flag.
bool StoreSceneSvr::CheckIsFirstInit() {
  if (!data.firstInit) return false;
  data.firstInit = false;
  MarkSave();
  return true;
}

bool StoreSceneSvr::CheckSceneUnlockFunction(FunctionTypeEnum functionType) const {
  // Features follow the highest open showroom, not the one where the player is at the moment.
  return SceneConfigAccessor::INSTANCE->CheckSceneUnlockFunction(data.highestLevelSceneId, functionType);
}

// ---- Opening ----

bool StoreSceneSvr::UnlockStoreScene(int sceneId) {
  const SceneDataPtr scene = GetSceneData(sceneId);
  if (!scene || scene->unlock || !CheckSceneUnlockCondition(sceneId)) return false;
  // The flag and the highest showroom are set before the other services are called, so whatever
  // they ask here already shows the new one as open.
  scene->unlock = true;
  data.highestLevelSceneId = std::max(data.highestLevelSceneId, sceneId);
  CarSvr::INSTANCE->UnlockNewSceneCar(sceneId);
  TableSvr::INSTANCE->UnlockNewSceneTable(sceneId);
  GetSceneUnlockRewardBecauseUnlock(sceneId);
  MarkSave();
  AnalysisMgr::LogSceneIdEventToken(sceneId);
  TaskAchievementSvr::INSTANCE->AddProcess(TaskAchievementCategoryEnum::SCENE,
                                           TaskAchievementConditionKeyEnum::UNLOCK_SCENE, 1);
  // Comes after cars, tables and rewards, so listeners find the showroom complete.
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.Invoke(sceneId);
  if (sceneId > FIRST_SCENE) HttpCommonServerMgr::INSTANCE->ReportUserData({}, {});
  return true;
}

void StoreSceneSvr::GetSceneUnlockRewardBecauseUnlock(int sceneId) {
  const SceneDataPtr scene = GetSceneData(sceneId);
  if (!scene) {
    LogError("can't find scenedId:{0}", sceneId);
    return;
  }
  // The flag is set before anything is given, so a second call stops here, even one that is made
  // while the rewards are being handed out.
  if (std::exchange(scene->hasGetUnlockReward, true)) {
    LogError("repeat getOtherReward! sceneId:{0}", sceneId);
    return;
  }
  MarkSave();
  const SceneConfig* row = SceneConfigAccessor::INSTANCE->GetSceneConfig(sceneId);
  if (!row) return;
  // Opening gives both lists, the ad only the first of them.
  for (const auto* rewards : {&row->unlockRewardList, &row->otherUnlockRewardList}) {
    ItemSvr::INSTANCE->IncreaseMultipleItem(*rewards, false, CoinIncreaseReasonEnum::UNKNOWN);
  }
}

void StoreSceneSvr::GetSceneUnlockRewardBecauseAd(int sceneId) {
  const SceneDataPtr scene = GetSceneData(sceneId);
  const SceneConfig* row = SceneConfigAccessor::INSTANCE->GetSceneConfig(sceneId);
  // The exchange stands last so that the flag stays unset when the record or the row is missing.
  // This flag is separate from the one for opening, so unlockRewardList can be given once for
  // each.
  if (!scene || !row || std::exchange(scene->hasGetAdReward, true)) return;
  MarkSave();
  ItemSvr::INSTANCE->IncreaseMultipleItem(row->unlockRewardList, false, CoinIncreaseReasonEnum::UNKNOWN);
}

bool StoreSceneSvr::HasGetAdReward(int sceneId) const {
  const SceneDataPtr scene = GetSceneData(sceneId);
  return scene && scene->hasGetAdReward;
}

// ---- Conditions ----

bool StoreSceneSvr::CheckSceneUnlockCondition(int sceneId) const {
  if (unlockSceneForFree && ApplicationModuleConfig::IsForDevelopers()) return true;
  const SceneConfig* row = SceneConfigAccessor::INSTANCE->GetSceneConfig(sceneId);
  // A showroom with a row but no conditions passes, as all_of is true for an empty list; one
  // without a row doesn't.
  return row && std::ranges::all_of(row->unlockConditionList, [&](const auto& condition) {
           return GetSceneUnlockConditionProgress(sceneId, condition) >= condition.totalProgress;
         });
}

// Looks at the showroom after sceneId and answers its first unmet condition among the given keys.
// Null means that there is no next showroom, that it is already open, or that no such condition is
// left. The pointer leads into the scene table, so the caller doesn't own it.
const SceneUnlockConditionConfig* StoreSceneSvr::FindNextGoal(
    int sceneId, std::initializer_list<SceneUnlockConditionKeyEnum> keys) const {
  const SceneConfig* next = SceneConfigAccessor::INSTANCE->GetNextSceneConfig(sceneId);
  if (!next || CheckSceneIsUnlock(next->id)) return nullptr;
  const auto goal = std::ranges::find_if(next->unlockConditionList, [&](const auto& condition) {
    return std::ranges::count(keys, condition.key) &&
           GetSceneUnlockConditionProgress(next->id, condition) < condition.totalProgress;
  });
  return goal == next->unlockConditionList.end() ? nullptr : &*goal;
}

int StoreSceneSvr::GetSceneUnlockConditionProgress(int sceneId,
                                                   const SceneUnlockConditionConfig& condition) const {
  const SceneConfig* before = SceneConfigAccessor::INSTANCE->GetPreSceneConfig(sceneId);
  // The first showroom has none before it, so its progress is 0 for all keys.
  if (!before) return 0;
  switch (condition.key) {
    case SceneUnlockConditionKeyEnum::USER_LEVEL:
      return UserSvr::INSTANCE->GetLevel();
    case SceneUnlockConditionKeyEnum::DISH_LEVEL:
      // Counts cars, not levels: with a level of 10 and a total of 5, five unlocked normal cars of
      // the showroom before must have reached level 10.
      return static_cast<int>(
          std::ranges::count_if(CarSvr::INSTANCE->GetAllUnlockNormalCarDataBySceneId(before->id),
                                [&](const auto& car) { return car->level >= condition.level; }));
    case SceneUnlockConditionKeyEnum::CHEF_LEVEL:
      return LevelOf(ChefSvr::INSTANCE->GetChefAttributeData(before->id, ChefAttributeIdEnum::BUILD_SPEED));
    case SceneUnlockConditionKeyEnum::CHEF_UNLOCK_NUMBER:
      return ChefSvr::INSTANCE->GetChefNumber(before->id);
    case SceneUnlockConditionKeyEnum::WAITER_MOVE_SPEED_LEVEL:
      return LevelOf(
          WaiterSvr::INSTANCE->GetWaiterAttributeData(before->id, WaiterAttributeIdEnum::MOVE_SPEED));
    case SceneUnlockConditionKeyEnum::GUEST_REFRESH_TIME_LEVEL:
      return LevelOf(
          GuestSvr::INSTANCE->GetGuestAttributeData(before->id, GuestAttributeIdEnum::WELCOME_SPEED));
    case SceneUnlockConditionKeyEnum::HIGHEST_STORE_SCENE_EARNING:
      // The comparison becomes 1 or 0, so such a condition can be met with a total of 1 but not
      // with a higher one.
      return UserSvr::INSTANCE->GetHighestSceneEarningPerMin() >= condition.value;
    default:
      return 0;
  }
}

bool StoreSceneSvr::CheckSceneUnlockConditionButNotUnlock(int sceneId) const {
  return CheckSceneUnlockCondition(sceneId) && !CheckSceneIsUnlock(sceneId);
}

// Answers the first match in the order of the list, or -1 when there is none; ids start at 1, so
// the caller below can test for a value above 0.
int StoreSceneSvr::GetFirstSceneAllConditionFinishButNotUnlock() const {
  const auto found = std::ranges::find_if(data.storeSceneDataList, [&](const SceneDataPtr& scene) {
    return !scene->unlock && CheckSceneUnlockCondition(scene->sceneId);
  });
  return found == data.storeSceneDataList.end() ? -1 : (*found)->sceneId;
}

bool StoreSceneSvr::IsAnySceneAllConditionFinishButNotUnlock() const {
  return GetFirstSceneAllConditionFinishButNotUnlock() > 0;
}

// Here sceneId is the showroom where something changed, and the one after it may profit. ANY_SCENE
// stands for a change that isn't tied to one showroom, and then all are considered.
void StoreSceneSvr::CheckSceneUnlockConditionProgress(SceneUnlockConditionKeyEnum keyEnum, int sceneId) {
  int waiting = ANY_SCENE;  // the showroom that may be nearer to its opening
  if (sceneId != ANY_SCENE) {
    const SceneConfig* next = SceneConfigAccessor::INSTANCE->GetNextSceneConfig(sceneId);
    // Without a condition of this kind in the next showroom nothing can have come nearer, so not
    // even the change is announced.
    if (!next || !FindBy(next->unlockConditionList, &SceneUnlockConditionConfig::key, keyEnum)) return;
    waiting = next->id;
  }
  StoreSceneEventHolder::ON_STORE_SCENE_CONDITION_CHANGE.Invoke(keyEnum, waiting);
  const int ready = waiting == ANY_SCENE ? FindSceneToNotice() : CanNotice(waiting) ? waiting : 0;
  if (ready == 0) return;
  // Remembered before the event, so a listener that leads back here doesn't cause the same notice
  // again.
  hadTipsSceneIdList.insert(ready);
  // After a change for any showroom the lower ones count as announced too: if 4 is ready, 1 to 4
  // are marked, and no notice for an earlier one follows.
  for (int id = ready; waiting == ANY_SCENE && id >= FIRST_SCENE; --id) hadTipsSceneIdList.insert(id);
  StoreSceneEventHolder::ON_STORE_SCENE_ALL_CONDITION_FINISHED.Invoke(ready);
}

bool StoreSceneSvr::CanNotice(int sceneId) const {
  return !hadTipsSceneIdList.contains(sceneId) && CheckSceneUnlockConditionButNotUnlock(sceneId);
}

// The next showroom, or else the lowest one; 0 when none is ready.
int StoreSceneSvr::FindSceneToNotice() const {
  // With 3 as the highest open showroom, 4 is tried first and then the ids from 1 upwards. Since
  // ids start at 1, 0 is free to mean none.
  const int next = data.highestLevelSceneId + 1;
  if (CheckSceneIdAvailable(next) && CanNotice(next)) return next;
  for (int id = FIRST_SCENE; CheckSceneIdAvailable(id); ++id) {
    if (CanNotice(id)) return id;
  }
  return 0;
}

// ---- Upgrades ----

bool StoreSceneSvr::IsSceneAllUpgradeReachMaxLevel(int sceneId) const {
  return CarSvr::INSTANCE->IsAllNormalCarReachMaxLevelBySceneId(sceneId) &&
         WaiterSvr::INSTANCE->IsWaiterReachMaxLevelBySceneId(sceneId) &&
         GuestSvr::INSTANCE->IsGuestReachMaxLevelBySceneId(sceneId) &&
         ChefSvr::INSTANCE->IsChefReachMaxLevelBySceneId(sceneId);
}

bool StoreSceneSvr::IsSceneAllUpgradeReachMaxLevelBeforeUnlockNextScene(int sceneId) const {
  const SceneConfig* next = SceneConfigAccessor::INSTANCE->GetNextSceneConfig(sceneId);
  // Asks whether the next showroom could be opened, not whether it is. After the last one there is
  // no next, and the upgrades alone decide.
  return IsSceneAllUpgradeReachMaxLevel(sceneId) && !(next && CheckSceneUnlockCondition(next->id));
}

bool StoreSceneSvr::IsLastSceneAllUpgradeReachMaxLevel() const {
  const SceneConfig* last = SceneConfigAccessor::INSTANCE->GetLastSceneConfig();
  // The last showroom of the table must itself be the highest open one, so finishing an earlier
  // one is not enough.
  return last && last->id == data.highestLevelSceneId && IsSceneAllUpgradeReachMaxLevel(last->id);
}

}  // namespace Tamber
