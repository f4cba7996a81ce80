#include "windows/racing/racing_car_detail_window.h"

#include "app/analysis_mgr.h"
#include "app/events/feature_events.h"
#include "app/events/user_events.h"
#include "data/constants/table_module_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/time/tween_functions.h"
#include "services/racing_car_part_svr.h"
#include "services/racing_car_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using enum RacingCarStateEnum;

void RacingCarDetailWindow::Init(int carId) {
  racingCarConfig = RacingCarConfigAccessor::INSTANCE->GetRacingCarConfigById(carId);
  racingCarData = RacingCarSvr::INSTANCE->GetRacingCarDataById(carId);
  if (!racingCarConfig || !racingCarData) {
    LogError("there is no racing car:{0}", carId);
    return Close();
  }
  carNameText->SetKeyWithParam(racingCarConfig->GetName());
  preferRoadTypeText->SetNeedLocalizationParam(
      {RacingRoadTypeEnumHelper::GetName(racingCarConfig->prefabRoadType)});
  roadSignImg->SetSprite(
      TextureMgr::instance->GetRacingRoadSignSprite(static_cast<int>(racingCarConfig->prefabRoadType)));
  carImg->SetSprite(
      TextureMgr::instance->GetCarSprite(racingCarConfig->iconId, TableModuleConfig::GetMaxStageId()));
  RacingCarEventHolder::ON_STATE_CHANGE.AddListener(this, &RacingCarDetailWindow::OnCarStateChange);
  AdPlatformEventHolder::ON_AD_COUNT_CHANGE.AddListener(this, &RacingCarDetailWindow::Refresh);
  repairCountdownText->Start([this] { return racingCarData->remainRepairTimeMs; });
  Refresh();
}

// The player opens a car that has become ready in the garage.
void RacingCarDetailWindow::OnCarStateChange(int carId, RacingCarStateEnum state) {
  if (carId != racingCarConfig->id) return;
  if (state == CAN_UNLOCK) return Close();
  Refresh();
}

void RacingCarDetailWindow::Refresh() {
  constexpr Color BRIGHT{1, 1, 1, 1}, DIM{0.5f, 0.46f, 0.56f, 1};
  const bool isLocked = racingCarData->state == LOCK;
  carImg->color = isLocked ? DIM : BRIGHT;
  unlockTipsText->SetText(RacingCarSvr::INSTANCE->GetCarUnlockTipsStr(racingCarConfig->id));
  repairView->SetActive(racingCarData->state == REPAIR);
  repairCountdownText->Refresh();
  for (const auto& item : attributeItemList) item->Show(*racingCarConfig, *racingCarData);
  RefreshParts();
}

void RacingCarDetailWindow::RefreshParts() {
  const bool isLocked = racingCarData->state == LOCK, isMax = racingCarData->upgradeReachMax;
  const bool hasParts = RacingCarPartSvr::INSTANCE->GetAllRacingCarPartNum() > 0;
  well->Show(isLocked ? "locked" : isMax ? "perfect" : hasParts ? "parts" : "noPart");
  for (const auto& item : carPartItemList) {
    item->Show(*racingCarConfig, *racingCarData, [this](auto part, int points) { OnFitted(part, points); });
  }
}

void RacingCarDetailWindow::OnFitted(RacingCarPartIdEnum part, int points) {
  AnalysisMgr::SendUserBehaviorEvent("FitRacingCarPart",
                                     {{"carPartId", std::to_string(static_cast<int>(part))}});
  Refresh();
  if (points <= 0) return;
  CelebrateGrowth();
}

void RacingCarDetailWindow::CelebrateGrowth() {
  constexpr float SWELL = 0.1f, SECONDS = 0.8f;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::ATTRIBUTE_UPGRADE, 1);
  sparkle->Play();
  Object& car = carImg->GetObject();
  tween::Kill(&car, true);
  tween::PunchScale(&car, {SWELL, SWELL}, SECONDS, 5);
}

void RacingCarDetailWindow::OnGetCarPartBtnClick() {
  Close();
  Open("RacingCarSupportWindow");
}

void RacingCarDetailWindow::RepairByAd() { RacingCarSvr::INSTANCE->RepairCarByAd(racingCarConfig->id); }

void RacingCarDetailWindow::OnRacingCarInfoTipsBtnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ClickRacingCarIntroduce");
  carInfoTipsView->SetActive(true);
}

}  // namespace Tamber
