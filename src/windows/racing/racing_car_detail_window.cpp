#include "windows/racing/racing_car_detail_window.h"

#include "app/analysis_mgr.h"
#include "app/events/feature_events.h"
#include "app/events/user_events.h"
#include "data/constants/table_module_config.h"
#include "engine/time/tween_functions.h"
#include "framework/localization_mgr.h"
#include "services/racing_car_part_svr.h"
#include "services/racing_car_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using enum RacingCarStateEnum;

void RacingCarDetailWindow::Init(int carId) {
  racingCarConfig = RacingCarSvr::INSTANCE->GetRacingCarConfigById(carId);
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
  AdPlatformEventHolder::ON_AD_COUNT_CHANGE.AddListener(this, &RacingCarDetailWindow::RefreshUnlockTips);
  repairCountdownText->Start([this] { return racingCarData->remainRepairTimeMs; });
  for (const RacingAttribute& attribute : RACING_ATTRIBUTES) {
    GetAttributeItemViewByRacingCarAttributeType(attribute.type)
        .Init(racingCarConfig->*attribute.start, racingCarConfig->*attribute.limit,
              (*racingCarData).*attribute.value);
  }
  RefreshState();
}

RacingCarAttributeItem& RacingCarDetailWindow::GetAttributeItemViewByRacingCarAttributeType(
    RacingAttributeTypeEnum type) const {
  for (const auto& item : attributeItemList) {
    if (item->carAttribute == type) return *item;
  }
  LogError("Error RacingAttributeTypeEnum:{0}", static_cast<int>(type));
  return *attributeItemList.front();
}

void RacingCarDetailWindow::OnCarStateChange(int carId, RacingCarStateEnum /*state*/) {
  if (carId == racingCarConfig->id) RefreshState();
}

void RacingCarDetailWindow::RefreshState() {
  constexpr Color BRIGHT{1, 1, 1, 1}, DIM{0.5f, 0.46f, 0.56f, 1};
  constexpr Vec3 ALONE{176, 246}, ABOVE_REPAIR{176, 302};
  const RacingCarStateEnum state = racingCarData->state;
  // The player opens a car that has become ready in the garage.
  if (state == CAN_UNLOCK) return Close();
  if (state != LOCK && state != UNLOCK && state != REPAIR) {
    LogError("Error RacingCarStateEnum:{0}", static_cast<int>(state));
  }
  carImg->color = state == LOCK ? DIM : BRIGHT;
  repairView->SetActive(state == REPAIR);
  preferRoadView->SetLocalPosition(state == REPAIR ? ABOVE_REPAIR : ALONE);
  if (state == REPAIR) {
    repairCountdownText->Refresh();
    repairAdBtn->Refresh();
    repairAdBtn->ReportShown();
  }
  RefreshUnlockTips();
  RefreshParts();
}

// They count the advertisements that are missing.
void RacingCarDetailWindow::RefreshUnlockTips() {
  unlockTipsText->SetText(RacingCarSvr::INSTANCE->GetCarUnlockTipsStr(racingCarConfig->id));
}

void RacingCarDetailWindow::RefreshParts() {
  const bool isLocked = racingCarData->state == LOCK;
  const bool hasParts = RacingCarPartSvr::INSTANCE->GetAllRacingCarPartNum() > 0;
  well->Show(isLocked                                                ? "locked"
             : racingCarConfig->CheckUpgradeReachMax(*racingCarData) ? "perfect"
             : hasParts                                              ? "parts"
                                                                     : "noPart");
  for (const auto& item : carPartItemList) {
    item->Init(*racingCarConfig,
               [this](auto part, auto type, int points) { OnUpgradeResult(part, type, points); });
  }
}

void RacingCarDetailWindow::OnUpgradeResult(RacingCarPartIdEnum part, RacingAttributeTypeEnum type,
                                            int points) {
  constexpr float TOAST_SECONDS = 2;
  AnalysisMgr::SendUserBehaviorEvent("FitRacingCarPart", {{"carPartId", static_cast<int>(part)}});
  for (const RacingAttribute& attribute : RACING_ATTRIBUTES) {
    GetAttributeItemViewByRacingCarAttributeType(attribute.type)
        .SetCurAttribute((*racingCarData).*attribute.value);
  }
  RefreshState();
  if (points <= 0) return;
  const std::string name =
      LocalizationMgr::INSTANCE->GetLocalizationText(RacingAttributeTypeEnumHelper::GetName(type));
  WindowMgr::instance->ShowNormalToast(fmt::format("{}+{}", name, points), false, TOAST_SECONDS);
  CelebrateGrowth();
}

void RacingCarDetailWindow::CelebrateGrowth() {
  constexpr float SWELL = 0.1f, SECONDS = 0.8f;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::ATTRIBUTE_UPGRADE, 1);
  sparkle->Play();
  Object& car = carImg->GetObject();
  tween::Kill(&car, true);
  tween::PunchScale(&car, {SWELL, SWELL}, SECONDS, 5)->SetEase(Ease::IN_OUT_BOUNCE);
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
