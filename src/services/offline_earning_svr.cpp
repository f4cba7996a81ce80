#include "services/offline_earning_svr.h"

#include "data/constants/offline_earning_module_config.h"
#include "engine/types/make_instance.h"
#include "services/damaged_record.h"
#include "services/main_svr.h"
#include "services/offline_earning_compute_svr.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::OfflineEarningSvr>;

namespace Tamber {

namespace {

constexpr int MAX_LEVEL =
    static_cast<int>(OfflineEarningModuleConfig::OFFLINE_MAX_EFFECT_HOUR_LIST.size()) - 1;

}  // namespace

void OfflineEarningSvr::AfterLoad() {
  ClampToRange("level of offline time", data.offlineMaxEffectTimeLevel, 0, MAX_LEVEL);
  ClampToRange("number of clocks set back", data.updateTimeCheatNum, 0);
  ClampToRange("time away", data.untaken.totalOfflineTimeMs, 0);
  ClampToRange("time away that counts", data.untaken.effectOfflineTimeMs, 0);
  ClampAmount("earnings while away", data.untaken.offlineEarning);
}

bool OfflineEarningSvr::CheckOfflineMaxEffectTimeReachMaxLevel() const {
  return data.offlineMaxEffectTimeLevel >= MAX_LEVEL;
}

bool OfflineEarningSvr::UpgradeOfflineMaxEffectTimeLevel() {
  const int price = OfflineEarningModuleConfig::GetUpgradeOfflineMaxEffectTimeLevelCostDiamond(
      data.offlineMaxEffectTimeLevel);
  if (CheckOfflineMaxEffectTimeReachMaxLevel() || !UserSvr::INSTANCE->ReduceDiamond(price)) return false;
  ++data.offlineMaxEffectTimeLevel;
  MarkSave();
  return true;
}

void OfflineEarningSvr::AcceptOfflineEarning(AbstractOfflineEarningComputeSvr* computeSvr,
                                             BigNumber offlineEarning) {
  UserSvr::INSTANCE->Earn(offlineEarning, CoinIncreaseReasonEnum::OFFLINE_EARNING);
  computeSvr->Reset();
}

void OfflineEarningSvr::AcceptMultipleOfflineEarning(AbstractOfflineEarningComputeSvr* computeSvr,
                                                     BigNumber offlineEarning, int multiple) {
  AcceptOfflineEarning(computeSvr, offlineEarning * multiple);
}

void OfflineEarningSvr::AddUntaken(const OfflineEarningData& absence) {
  OfflineEarningData& untaken = data.untaken;
  if (untaken.offlineEarning <= 0) {
    untaken = absence;
  } else if (absence.offlineEarning > 0) {
    untaken.totalOfflineTimeMs += absence.totalOfflineTimeMs;
    untaken.effectOfflineTimeMs += absence.effectOfflineTimeMs;
    untaken.offlineEarning = untaken.offlineEarning + absence.offlineEarning;
  }
  MarkSave();
  if (absence.offlineEarning > 0) MainSvr::INSTANCE->SaveBeforeDrawing();
}

void OfflineEarningSvr::ForgetUntaken() {
  data.untaken = {};
  MarkSave();
  MainSvr::INSTANCE->SaveBeforeDrawing();
}

void OfflineEarningSvr::AcceptAllOfflineEarning() {
  if (!TutorialSvr::INSTANCE->CheckFinishHardTutorial(HardTutorialTypeEnum::BEGINNER))
    return;  // no offers yet
  AcceptOfflineEarning(OfflineEarningComputeSvrForLogin::INSTANCE, data.untaken.offlineEarning);
}

void OfflineEarningSvr::IncreaseUpdateTimeCheatNum() {
  ++data.updateTimeCheatNum;
  MarkSave();
}

}  // namespace Tamber
