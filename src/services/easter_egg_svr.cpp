#include "services/easter_egg_svr.h"

#include "app/analysis_mgr.h"
#include "app/events/feature_events.h"
#include "data/lookup.h"
#include "data/tables/car_skin_config.h"
#include "engine/types/make_instance.h"
#include "framework/extend_util.h"
#include "services/car_model_svr.h"
#include "services/car_svr.h"
#include "services/damaged_record.h"
#include "services/item_svr.h"
#include "services/store_scene_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::EasterEggSvr>;

namespace Tamber {

using enum EasterEggClueTypeEnum;

namespace {

const EasterEggConfigAccessor& Table() { return *EasterEggConfigAccessor::INSTANCE; }

int GetRocketLevel(int rocketId) {
  const auto rocket = CarSvr::INSTANCE->GetRocketData(rocketId);
  return rocket ? rocket->level : 0;
}

}  // namespace

void EasterEggSvr::CreateData() { data.lastRefreshTimestampMs = DateUtil::GetCurMillisecond(); }

void EasterEggSvr::AfterLoad() {
  ClampToRange("hammer number", data.normalHammerNumber, 0);
  for (const auto& egg : data.easterEggDataList) {
    for (const auto& clue : egg->clueDataList) {
      const Clue* config = Table().GetEasterEggClueConfig(egg->id, clue->id);
      if (config)
        ClampToRange("progress of a clue", clue->currentProgress, 0, std::max(config->requireValue - 1, 0));
    }
  }
}

std::vector<const EasterEggSvr::Egg*> EasterEggSvr::GetClosedEggs() const {
  auto eggs =
      Table().GetAllEasterEggDetailConfigByHighestSceneId(StoreSceneSvr::INSTANCE->GetHighestLevelSceneId());
  std::erase_if(eggs, [&](const Egg* egg) { return CheckEasterEggAlreadyReceived(egg->id); });
  return eggs;
}

// ---- Clues ----

// A new record begins with the level that the rocket has by then; it may already solve the clue.
EasterEggData& EasterEggSvr::FindOrInitEasterEggData(const Egg& egg) {
  if (const auto* found = FindBy(data.easterEggDataList, &EasterEggData::id, egg.id)) return **found;
  EasterEggData& added =
      *data.easterEggDataList.emplace_back(std::make_shared<EasterEggData>(EasterEggData{.id = egg.id}));
  for (const Clue& clue : egg.clueList) {
    if (clue.type == ROCKET_LEVEL) SetClueProgress(added, clue, GetRocketLevel(clue.requireId));
  }
  MarkSave();
  return added;
}

void EasterEggSvr::SetClueProgress(EasterEggData& eggData, const Clue& clue, int progress) {
  std::erase_if(eggData.clueDataList, [&](const auto& clueData) { return clueData->id == clue.id; });
  if (progress >= clue.requireValue) {
    ExtendUtil::UniqueAdd(eggData.finishClueIdList, clue.id);
  } else {
    eggData.clueDataList.push_back(std::make_shared<ClueData>(ClueData{clue.id, progress}));
  }
  MarkSave();
}

bool EasterEggSvr::IsSolved(const Egg& egg, const Clue& clue) {
  if (CheckEasterEggAlreadyReceived(egg.id)) return true;
  if (IsNeedCheckDirectly(clue.type)) return CarSvr::INSTANCE->CheckCarReachMaxLevel(clue.requireId);
  return std::ranges::count(FindOrInitEasterEggData(egg).finishClueIdList, clue.id) > 0;
}

bool EasterEggSvr::CheckClueIsFinish(int eggId, int clueId) {
  const Egg* egg = Table().GetEasterEggDetailConfigById(eggId);
  if (CheckEasterEggAlreadyReceived(eggId)) return true;
  const Clue* clue = Table().GetEasterEggClueConfig(eggId, clueId);
  return clue && IsSolved(*egg, *clue);
}

int EasterEggSvr::GetEasterEggFinishClueNumber(int eggId) {
  const Egg* egg = Table().GetEasterEggDetailConfigById(eggId);
  if (!egg || CheckEasterEggAlreadyReceived(eggId)) return -1;
  return static_cast<int>(
      std::ranges::count_if(egg->clueList, [&](const Clue& clue) { return IsSolved(*egg, clue); }));
}

int EasterEggSvr::CheckClueFinishByTypeAndRequireId(EasterEggClueTypeEnum type, int requireId) {
  int found = -1;
  for (const Egg* egg : GetClosedEggs()) {
    const auto clue = std::ranges::find_if(egg->clueList, [&](const Clue& candidate) {
      return candidate.type == type && candidate.requireId == requireId && IsSolved(*egg, candidate);
    });
    if (clue != egg->clueList.end()) found = clue->id;
  }
  return found;
}

bool EasterEggSvr::IsAbout(const Egg& egg, const Clue& clue, int id) const {
  switch (clue.type) {
    case AD_COUNT:
      return true;
    case DISPATCH_TARGET_CAR_MODEL: {  // onto the car that the egg's skin is for
      const auto* skin = CarSkinConfigAccessor::INSTANCE->GetCarSkinConfigById(egg.GetCarSkinId());
      return clue.requireId == id && skin &&
             CarModelSvr::INSTANCE->GetCarModelDispatchCarId(id) == skin->carId;
    }
    case CAR_MAX_LEVEL:
    case ROCKET_LEVEL:
    case CLICK_TARGET_ITEM:
    case FINISH_TARGET_TALK:
      return clue.requireId == id;
  }
  LogWarning("EasterEggSvr ====> unknown clue type=[{0}]", static_cast<int>(clue.type));
  return false;
}

void EasterEggSvr::Advance(const Egg& egg, const Clue& clue) {
  if (IsNeedCheckDirectly(clue.type) || IsSolved(egg, clue)) return;
  EasterEggData& eggData = FindOrInitEasterEggData(egg);
  const auto* before = FindBy(eggData.clueDataList, &ClueData::id, clue.id);
  SetClueProgress(eggData, clue,
                  clue.type == ROCKET_LEVEL ? GetRocketLevel(clue.requireId)
                                            : (before ? (*before)->currentProgress : 0) + 1);
}

// Solved clues are announced again each time.
void EasterEggSvr::AddEasterEggClueProgress(EasterEggClueTypeEnum type, int id, int /*progress*/) {
  if (!hasInit) return;
  for (const Egg* egg : GetClosedEggs()) {
    bool isOneSolved = false;
    for (const Clue& clue : egg->clueList) {
      if (clue.type != type || !IsAbout(*egg, clue, id)) continue;
      Advance(*egg, clue);
      if (!IsSolved(*egg, clue)) continue;
      isOneSolved = true;
      std::erase(data.hintClueIdList, clue.id);
      MarkSave();
      AnalysisMgr::SendUserBehaviorEvent("FinishEasterEggClue", {{"eggId", egg->id}, {"clueId", clue.id}});
      EasterEggEventHolder::ON_FINISH_CLUE.Invoke(egg->id, clue.id);
    }
    if (!isOneSolved || !CheckEasterEggFinish(egg->id)) continue;
    AnalysisMgr::SendUserBehaviorEvent("FinishEasterEgg", {{"eggId", egg->id}});
    EasterEggEventHolder::ON_FINISH_EASTER_EGG.Invoke(egg->id);
  }
}

// ---- Hints ----

int EasterEggSvr::GetHintClueId(int eggId) {
  const Egg* egg = Table().GetEasterEggDetailConfigById(eggId);
  if (!egg) return -1;
  const auto next = std::ranges::find_if(
      egg->clueList, [&](const Clue& clue) { return !IsSolved(*egg, clue) && !CheckClueIsHint(clue.id); });
  return next == egg->clueList.end() ? -1 : next->id;
}

bool EasterEggSvr::CheckClueIsHint(int clueId) const {
  return std::ranges::count(data.hintClueIdList, clueId) > 0;
}

bool EasterEggSvr::CheckEasterEggCanHintClue(int eggId) { return GetHintClueId(eggId) > 0; }

bool EasterEggSvr::CheckEasterEggCanFreeHintClue(int eggId) {
  return CheckCanFreeHintToday() && CheckEasterEggCanHintClue(eggId);
}

bool EasterEggSvr::CheckCanFreeHintToday() const {
  return data.todayFreeHintNumber < Table().GetMaxFreeHintNumberDaily();
}

int EasterEggSvr::FreeHintClue(int eggId) {
  return CheckCanFreeHintToday() ? HintClue(eggId, data.todayFreeHintNumber) : -1;
}

int EasterEggSvr::AdHintClue(int eggId) { return HintClue(eggId, data.todayAdHintNumber); }

int EasterEggSvr::HintClue(int eggId, int& hintNumber) {
  const int clueId = GetHintClueId(eggId);
  if (clueId <= 0) return -1;
  data.hintClueIdList.push_back(clueId);
  ++hintNumber;
  MarkSave();
  EasterEggEventHolder::ON_HINT_CLUE.Invoke(eggId, clueId);
  return clueId;
}

// ---- Opening ----

void EasterEggSvr::AddNormalHammerNumber(int num) {
  data.normalHammerNumber += num;
  MarkSave();
  EasterEggEventHolder::ON_CHANGE_EASTER_EGG_NORMAL_HAMMER.Invoke(data.normalHammerNumber);
}

bool EasterEggSvr::CheckHammerNumberEnough(int eggId) const {
  const Egg* egg = Table().GetEasterEggDetailConfigById(eggId);
  return egg && data.normalHammerNumber >= egg->needHammerNumber;
}

bool EasterEggSvr::CheckEasterEggAlreadyReceived(int eggId) const {
  return std::ranges::count(data.receiveEasterEggIdList, eggId) > 0;
}

bool EasterEggSvr::CheckEasterEggFinish(int eggId) {
  const Egg* egg = Table().GetEasterEggDetailConfigById(eggId);
  return egg && std::ranges::all_of(egg->clueList, [&](const Clue& clue) { return IsSolved(*egg, clue); });
}

bool EasterEggSvr::CheckEasterEggCanReceive(int eggId) {
  return !CheckEasterEggAlreadyReceived(eggId) && CheckHammerNumberEnough(eggId) &&
         CheckEasterEggFinish(eggId);
}

bool EasterEggSvr::CheckEasterEggReceiveNotice() {
  return std::ranges::any_of(GetClosedEggs(),
                             [&](const Egg* egg) { return CheckEasterEggCanReceive(egg->id); });
}

bool EasterEggSvr::CheckEasterEggReceiveNoticeBySceneId(int sceneId) {
  return std::ranges::any_of(Table().GetEasterEggDetailConfigBySceneId(sceneId),
                             [&](const Egg* egg) { return CheckEasterEggCanReceive(egg->id); });
}

bool EasterEggSvr::ReceiveEasterEgg(int eggId) {
  if (!CheckEasterEggCanReceive(eggId)) return false;
  const Egg& egg = *Table().GetEasterEggDetailConfigById(eggId);
  ItemSvr::INSTANCE->IncreaseMultipleItem(egg.rewardList, true, CoinIncreaseReasonEnum::UNKNOWN);
  std::erase_if(data.easterEggDataList, [&](const auto& eggData) { return eggData->id == eggId; });
  data.receiveEasterEggIdList.push_back(eggId);
  data.normalHammerNumber -= egg.needHammerNumber;
  MarkSave();
  EasterEggEventHolder::ON_RECEIVE_EASTER_EGG.Invoke(eggId);
  EasterEggEventHolder::ON_CHANGE_EASTER_EGG_NORMAL_HAMMER.Invoke(data.normalHammerNumber);
  return true;
}

int EasterEggSvr::GetEasterEggCarModelPlatformNum() const {
  const auto eggs = Table().GetEasterEggDetailConfigByType(EasterEggTypeEnum::ROCKET_CAR_MODEL_PLATFORM);
  return static_cast<int>(
      std::ranges::count_if(eggs, [&](const Egg* egg) { return CheckEasterEggAlreadyReceived(egg->id); }));
}

// ---- Talks ----

bool EasterEggSvr::IsTalkOver(int talkId) {
  const Clue* clue = Table().GetEasterEggClueByTypeAndTargetId(FINISH_TARGET_TALK, talkId);
  return !clue || CheckClueIsFinish(clue->eggId, clue->id);
}

// Of several talks, the last one that chance allows is told. A weight of 0 allows a talk now and then, too.
int EasterEggSvr::CheckAndRandomAppearGuestTalkId(int guestId) {
  int talkId = -1;
  for (const auto* talk : Table().GetEasterEggTalkConfigListByGuestId(guestId)) {
    if (IsTalkOver(talk->id)) continue;
    if (RandomUtil::RandomInclude(0, 100) <= talk->happenWeight) talkId = talk->id;
  }
  return talkId;
}

bool EasterEggSvr::ChooseTalk(int talkId, int chooseId) {
  const auto* talk = Table().GetEasterEggTalkContentById(talkId);
  const auto* choice =
      talk ? FindBy(talk->chooseConfigList, &EasterEggConfig::TalkChooseConfig::id, chooseId) : nullptr;
  if (!choice || chooseId == talk->errorChooseId) return false;
  if (IsTalkOver(talkId)) return true;
  if (choice->type == EasterEggTalkChooseTypeEnum::COST_DIAMOND &&
      !UserSvr::INSTANCE->ReduceDiamond(choice->requireValue.GetIntValue())) {
    return false;
  }
  if (choice->type == EasterEggTalkChooseTypeEnum::COST_COIN &&
      !UserSvr::INSTANCE->ReduceCoin(choice->requireValue, CoinReduceReasonEnum::UNKNOWN)) {
    return false;
  }
  AddEasterEggClueProgress(FINISH_TARGET_TALK, talkId, 1);
  return true;
}

}  // namespace Tamber
