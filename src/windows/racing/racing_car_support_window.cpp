#include "windows/racing/racing_car_support_window.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "data/constants/racing_module_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/time/tween_functions.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"
#include "windows/reward/get_reward_window.h"

namespace Tamber {

namespace {

RacingSupportSvr& Fans() { return *RacingSupportSvr::INSTANCE; }

void ShowRange(LocalizationText& text, Vec2Int range) {
  text.SetNonLocalizationParam({std::to_string(range.x), std::to_string(range.y)});
}

// The player has them already.
void ShowParts(const RacingSupportSvr::Parts& parts) {
  std::vector<ItemConfig> rewards;
  for (const RacingCarPartData& part : parts) {
    rewards.push_back(
        {.type = ItemTypeEnum::RACING_CAR_PART, .id = static_cast<int>(part.id), .number = part.num});
  }
  if (auto* window = WindowMgr::instance->Show<GetRewardWindow>(1)) {
    window->InitWithNoAdBtn(rewards, false, false);
  }
}

}  // namespace

void RacingCarSupportWindow::OnStart() {
  normalSupportCountdownText->Start([] { return Fans().GetNormalSupportRestTimeMs(); });
  ShowRange(*normalSupportRewardTipsText, RacingModuleConfig::NORMAL_SUPPORT_REWARD_CAR_PART_NUM_RANGE);
  ShowRange(*specialSupportRewardTipsText, RacingModuleConfig::SPECIAL_SUPPORT_REWARD_CAR_PART_NUM_RANGE);
  for (const auto& item : partSelectItemList) item->Init([this](RacingCarPartIdEnum id) { Select(id); });
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this,
                                                     &RacingCarSupportWindow::ShowWhetherNormalSupportIsFree);
  RefreshNormalSupport();
  RefreshSpecialSupport();
}

// ---- Normal support ----

void RacingCarSupportWindow::RefreshNormalSupport() {
  ShowWhetherNormalSupportIsFree();
  normalSupportCountdownText->Refresh();
  normalSupportAdBtn->Refresh();
  if (normalSupportAdBtn->GetObject().IsSelfActive()) normalSupportAdBtn->ReportShown();
}

void RacingCarSupportWindow::ShowWhetherNormalSupportIsFree() {
  const bool isFree = Fans().CheckCanFreeReceiveNormalSupport();
  normalSupportGetBtn->SetActive(isFree);
  normalSupportAdBtn->GetObject().SetActive(!isFree);
}

// ---- Special support ----

void RacingCarSupportWindow::RefreshSpecialSupport() {
  const int missing = Fans().GetSpecialSupportNeedRemainNormalSupportNum();
  const bool isEarned = Fans().CheckCanReceiveSpecialSupport();
  specialSupportTipsImg->SetSprite(isEarned ? specialSupportCanGetTipsSprite
                                            : specialSupportCanNotGetTipsSprite);
  specialSupportAdBtn->GetObject().SetActive(isEarned);
  specialSupportAdBtn->Refresh();
  if (isEarned) specialSupportAdBtn->ReportShown();
  canNotGetSpecialSupportBtn->SetActive(!isEarned);
  canNotGetSpecialSupportBtnText->SetNonLocalizationParam({std::to_string(missing)});
  ShowSelectedPart();
}

void RacingCarSupportWindow::ShowSelectedPart() {
  curSpecialSupportRewardPartItemIdEnum = Fans().GetSpecialSupportDefaultSelectId();
  const auto* part =
      RacingCarConfigAccessor::INSTANCE->GetRacingCarPartConfigById(curSpecialSupportRewardPartItemIdEnum);
  curSpecialSupportSelectCarPartItemImg->SetSprite(
      TextureMgr::instance->GetRacingCarPartSprite(part->iconId));
  for (const auto& item : partSelectItemList) item->ShowSelected(curSpecialSupportRewardPartItemIdEnum);
}

void RacingCarSupportWindow::OnCurSelectPartBtnClick() { specialSupportCarPartSelectView->SetActive(true); }

void RacingCarSupportWindow::OnSpecialSupportCarPartSelectViewMaskBtnClick() {
  specialSupportCarPartSelectView->SetActive(false);
}

void RacingCarSupportWindow::Select(RacingCarPartIdEnum id) {
  constexpr float SWELL = 0.2f, SECONDS = 0.4f;
  Fans().UpdateSpecialSupportDefaultSelectId(id);
  ShowSelectedPart();
  specialSupportCarPartSelectView->SetActive(false);
  Object& chosen = curSpecialSupportSelectCarPartItemImg->GetObject();
  tween::Kill(&chosen, true);
  tween::PunchScale(&chosen, {SWELL, SWELL}, SECONDS, 3);
}

// ---- What comes ----

void RacingCarSupportWindow::OnNormalSupportGetBtnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ReceiveNormalSupport");
  ReceiveNormalSupport(Fans().ReceiveNormalSupportByTime());
}

void RacingCarSupportWindow::ReceiveNormalSupportByAd() {
  ReceiveNormalSupport(Fans().ReceiveNormalSupportByAd());
}

void RacingCarSupportWindow::ReceiveNormalSupport(const RacingSupportSvr::Parts& parts) {
  if (parts.empty()) return;
  RefreshNormalSupport();
  RefreshSpecialSupport();
  ShowParts(parts);
}

void RacingCarSupportWindow::ReceiveSpecialSupport() {
  const RacingCarPartIdEnum id = curSpecialSupportRewardPartItemIdEnum;
  const int num = Fans().ReceiveSpecialSupport(id);
  RefreshSpecialSupport();
  if (num > 0) ShowParts({{.id = id, .num = num}});
}

}  // namespace Tamber
