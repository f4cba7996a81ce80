#include "windows/racing/racing_start_contest_window.h"

#include <array>

#include "app/analysis_mgr.h"
#include "app/events/feature_events.h"
#include "data/constants/table_module_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/objects/template.h"
#include "engine/time/tween_functions.h"
#include "engine/ui/canvas.h"
#include "framework/random_util.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"
#include "windows/racing/racing_game_window.h"

namespace Tamber {

namespace {

RacingContestSvr& Contests() { return *RacingContestSvr::INSTANCE; }
const RacingCarConfigAccessor& Table() { return *RacingCarConfigAccessor::INSTANCE; }

// When another race is shown during a search. The last but one is the one found.
constexpr std::array SEARCHING_CONTEST_ANIM_INTERVAL_LIST = {0.0f, 0.1f, 0.2f, 0.3f, 0.4f, 0.55f, 0.8f,
                                                             1.0f, 1.3f, 1.6f, 2.0f, 2.5f, 3.2f};

void Toast(const char* key) { WindowMgr::instance->ShowNormalToast(key, true); }

// Whoever looks through his cars sees the same offer, not another one.
void ReportShownOnce(const RewardAdButton& button, bool& hasReported) {
  if (!std::exchange(hasReported, true)) button.ReportShown();
}

}  // namespace

void RacingStartContestWindow::OnStart() {
  PreloadTemplate("Prefab/Window/Racing/RacingGame/RacingGameWindow");
  Init();
  RacingCarEventHolder::ON_STATE_CHANGE.AddListener(this, &RacingStartContestWindow::OnRacingCarStateChange);
}

void RacingStartContestWindow::Init() {
  InitUnlockCarIdList();
  const bool isNew = Contests().NeedRandomContestId();
  currentContestId = isNew ? Contests().RefreshContest() : Contests().GetCurrentRandomContestId();
  if (unlockCarIdList.empty() || currentContestId <= 0) {
    Toast(unlockCarIdList.empty() ? "racing_no_car" : "racing_no_contest");
    return Remove();
  }
  RefreshSelectCarView(GetCarIdByIndex(0));
  if (isNew) return PlaySearchContestAnim();
  RefreshContestInfoView(currentContestId);
  ShowSearching(false);
}

// ---- Cars ----

void RacingStartContestWindow::InitUnlockCarIdList() {
  for (const auto& car : RacingCarSvr::INSTANCE->GetAllUnlockRacingCarDataList()) {
    const bool isLastUsed = car->id == Contests().GetLastUseRacingCarId();
    unlockCarIdList.insert(isLastUsed ? unlockCarIdList.begin() : unlockCarIdList.end(), car->id);
  }
}

int RacingStartContestWindow::GetCarIdByIndex(int index) const {
  const int last = static_cast<int>(unlockCarIdList.size()) - 1;
  return unlockCarIdList[static_cast<std::size_t>(std::clamp(index, 0, last))];
}

void RacingStartContestWindow::RefreshSelectCarView(int carId) {
  const RacingCarConfig& config = *Table().GetRacingCarConfigById(carId);
  curSelectRacingCarData = RacingCarSvr::INSTANCE->GetRacingCarDataById(carId);
  const bool isInRepair = curSelectRacingCarData->state == RacingCarStateEnum::REPAIR;
  curCarNameText->SetKeyWithParam(config.GetName());
  curCarPreferRoadTypeTitle->SetNeedLocalizationParam(
      {RacingRoadTypeEnumHelper::GetName(config.prefabRoadType)});
  curCarRoadSignImg->SetSprite(
      TextureMgr::instance->GetRacingRoadSignSprite(static_cast<int>(config.prefabRoadType)));
  ShowWhetherCarIsQuickest();
  curCarImg->SetSprite(TextureMgr::instance->GetCarSprite(config.iconId, TableModuleConfig::GetMaxStageId()));
  curCarImg->SetNativeSize();
  curCarImg->color = isInRepair ? Color{0.5f, 0.5f, 0.5f} : Color();

  curCarRepairingView->SetActive(isInRepair);
  adRepairCarBtn->GetObject().SetActive(isInRepair);
  startContestBtn->SetActive(!isInRepair);
  const bool canChangeContest = !isInRepair && Contests().HasOtherContestToDraw();
  adRefreshContestBtn->GetObject().SetActive(canChangeContest);
  if (isInRepair) ReportShownOnce(*adRepairCarBtn, hasReportAdRepairCarBtnShowEvent);
  if (canChangeContest) ReportShownOnce(*adRefreshContestBtn, hasReportAdRefreshContestBtnShowEvent);
  curCarRepairTipsText->Start([this] { return curSelectRacingCarData->remainRepairTimeMs; });
  beckoning.Stop();
  beckoning = CallEvery(0.5, 1, [this] { BeckonWithQuickestCar(); });
  leftSelectCarBtn->SetActive(curSelectCarIndex > 0);
  rightSelectCarBtn->SetActive(std::cmp_less(curSelectCarIndex + 1, unlockCarIdList.size()));
}

// The car that raced last comes first, and may be in repair or slow on this road.
void RacingStartContestWindow::BeckonWithQuickestCar() {
  if (searchingContestView->IsActive() || curCarIsQuickest->IsActive()) return;
  const auto quickest =
      std::ranges::find(unlockCarIdList, Contests().GetQuickestReadyCarId(currentContestId));
  if (quickest == unlockCarIdList.end()) return;
  const bool isOnTheRight = quickest - unlockCarIdList.begin() > curSelectCarIndex;
  Object* arrow = isOnTheRight ? rightSelectCarBtn : leftSelectCarBtn;
  tween::Kill(arrow, true);
  tween::PunchPosition(arrow, {isOnTheRight ? 24.0f : -24.0f, 0}, 0.7f, 2);
}

void RacingStartContestWindow::OnCarSelectLeftBtnClick() {
  if (curSelectCarIndex == 0) return Toast("racing_first_car");
  RefreshSelectCarView(GetCarIdByIndex(--curSelectCarIndex));
}

void RacingStartContestWindow::OnCarSelectRightBtnClick() {
  if (std::cmp_greater_equal(curSelectCarIndex + 1, unlockCarIdList.size())) return Toast("racing_last_car");
  RefreshSelectCarView(GetCarIdByIndex(++curSelectCarIndex));
}

void RacingStartContestWindow::RepairCarByAd() {
  RacingCarSvr::INSTANCE->RepairCarByAd(curSelectRacingCarData->id);
  RefreshSelectCarView(curSelectRacingCarData->id);
}

void RacingStartContestWindow::OnRacingCarStateChange(int racingCarId, RacingCarStateEnum /*state*/) {
  if (!curSelectRacingCarData) return;
  racingCarId == curSelectRacingCarData->id ? RefreshSelectCarView(racingCarId) : ShowWhetherCarIsQuickest();
}

// ---- Races ----

void RacingStartContestWindow::RefreshContestInfoView(int contestId) {
  const RacingContestConfig& contest = *Table().GetRacingContestConfigById(contestId);
  const RacingTrophyConfig& trophy = *Table().GetRacingTrophyConfigById(contest.trophyId);
  trophyNameText->SetKeyWithParam(trophy.GetName());
  roadTypeText->SetKeyWithParam(RacingRoadTypeEnumHelper::GetName(contest.roadType));
  roadSignImg->SetSprite(TextureMgr::instance->GetRacingRoadSignSprite(static_cast<int>(contest.roadType)));
  mapImg->SetSprite(TextureMgr::instance->GetShowRacingMapSprite(contest.iconId));
  trophyImg->SetSprite(TextureMgr::instance->GetRacingTrophySprite(trophy.iconId));
  crownImg->GetObject().SetActive(Contests().HadWonContestFirst(contestId));
  stars->Show(static_cast<float>(trophy.star));
}

// Of all that are ready, in the race that has been found.
void RacingStartContestWindow::ShowWhetherCarIsQuickest() {
  curCarIsQuickest->SetActive(!searchingContestView->IsActive() &&
                              Contests().GetQuickestReadyCarId(currentContestId) ==
                                  curSelectRacingCarData->id);
}

void RacingStartContestWindow::PlaySearchContestAnim() {
  ShowSearching(true);
  if (searchContestAnimSequence) searchContestAnimSequence->Kill();
  searchContestAnimSequence = tween::MakeSequence(this);
  const auto& times = SEARCHING_CONTEST_ANIM_INTERVAL_LIST;
  for (std::size_t i = 0; i + 2 < times.size(); ++i) {
    searchContestAnimSequence->InsertCallback(times[i], [this] {
      RefreshContestInfoView(RandomUtil::RandomElement(Table().GetAllRacingContestConfig()).id);
    });
  }
  searchContestAnimSequence->InsertCallback(times[times.size() - 2],
                                            [this] { RefreshContestInfoView(currentContestId); });
  searchContestAnimSequence->InsertCallback(times.back(), [this] { ShowSearching(false); });
}

void RacingStartContestWindow::ShowSearching(bool isSearching) {
  constexpr float ASLEEP = 0.45f;
  searchingContestView->SetActive(isSearching);
  searchContestCompleteView->SetActive(!isSearching);
  ShowWhetherCarIsQuickest();
  buttons->touchable = !isSearching;
  buttons->alpha = isSearching ? ASLEEP : 1;
}

void RacingStartContestWindow::RefreshContestByAd() {
  const int drawn = Contests().AdRefreshContest();
  if (drawn <= 0) return;
  currentContestId = drawn;
  PlaySearchContestAnim();
}

void RacingStartContestWindow::StartContest(bool byWatchAd) {
  if (IsClosing()) return;
  if (curSelectRacingCarData->state == RacingCarStateEnum::REPAIR) return Toast("racing_car_in_repair");
  AnalysisMgr::SendUserBehaviorEvent("StartRacingContest",
                                     {{"contestId", std::to_string(currentContestId)},
                                      {"racingCarId", std::to_string(curSelectRacingCarData->id)}});
  WindowMgr::instance->Show<RacingGameWindow>(1)->Init(
      *Table().GetRacingCarConfigById(curSelectRacingCarData->id), byWatchAd, currentContestId);
  Close();
}

}  // namespace Tamber
