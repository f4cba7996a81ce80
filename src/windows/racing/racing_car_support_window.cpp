#include "windows/racing/racing_car_support_window.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "data/constants/racing_module_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "services/racing_support_svr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"
#include "windows/reward/get_reward_window.h"

namespace Tamber {

namespace {

RacingSupportSvr& Fans() { return *RacingSupportSvr::INSTANCE; }

void ShowRange(LocalizationText& text, Vec2Int range) {
  text.SetNonLocalizationParam({std::to_string(range.x), std::to_string(range.y)});
}

std::vector<ItemConfig> ToRewards(const RacingSupportSvr::Parts& parts) {
  std::vector<ItemConfig> rewards;
  for (const RacingCarPartData& part : parts) {
    rewards.push_back(
        {.type = ItemTypeEnum::RACING_CAR_PART, .id = static_cast<int>(part.id), .number = part.num});
  }
  return rewards;
}

}  // namespace

void RacingCarPartSelectItem::Init(std::function<void(RacingCarPartIdEnum)> whenSelected) {
  onSelect = std::move(whenSelected);
  const auto* part = RacingCarConfigAccessor::INSTANCE->GetRacingCarPartConfigById(racingCarPartId);
  if (part) itemImg->SetSprite(TextureMgr::instance->GetRacingCarPartSprite(part->iconId));
}

void RacingCarSupportWindow::OnStart() {
  normalSupportCountdownText->Start([] { return Fans().GetNormalSupportRestTimeMs(); });
  ShowRange(*normalSupportRewardTipsText, RacingModuleConfig::NORMAL_SUPPORT_REWARD_CAR_PART_NUM_RANGE);
  ShowRange(*specialSupportRewardTipsText, RacingModuleConfig::SPECIAL_SUPPORT_REWARD_CAR_PART_NUM_RANGE);
  for (const auto& item : partSelectItemList) item->Init([this](RacingCarPartIdEnum id) { Select(id); });
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, &RacingCarSupportWindow::RefreshNormalSupport);
  Refresh();
}

void RacingCarSupportWindow::Refresh() {
  RefreshNormalSupport();
  RefreshSpecialSupport();
}

void RacingCarSupportWindow::RefreshNormalSupport() {
  const bool isFree = Fans().CheckCanFreeReceiveNormalSupport();
  normalSupportGetBtn->SetActive(isFree);
  normalSupportAdBtn->SetActive(!isFree);
  normalSupportCountdownText->Refresh();
}

void RacingCarSupportWindow::RefreshSpecialSupport() {
  const int missing = Fans().GetSpecialSupportNeedRemainNormalSupportNum();
  specialSupportAdBtn->SetActive(missing == 0);
  canNotGetSpecialSupportText->GetObject().SetActive(missing > 0);
  canNotGetSpecialSupportText->SetNonLocalizationParam({std::to_string(missing)});
  for (const auto& item : partSelectItemList) item->ShowSelected(Fans().GetSpecialSupportDefaultSelectId());
}

void RacingCarSupportWindow::Select(RacingCarPartIdEnum id) {
  Fans().UpdateSpecialSupportDefaultSelectId(id);
  RefreshSpecialSupport();
}

// The player has them already.
void RacingCarSupportWindow::ShowRewards(const std::vector<ItemConfig>& rewards) {
  Refresh();
  if (rewards.empty()) return;
  if (auto* window = WindowMgr::instance->Show<GetRewardWindow>(1)) {
    window->InitWithNoAdBtn(rewards, false, false);
  }
}

void RacingCarSupportWindow::OnNormalSupportGetBtnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ReceiveNormalSupport");
  ShowRewards(ToRewards(Fans().ReceiveNormalSupportByTime()));
}

void RacingCarSupportWindow::ReceiveNormalSupportByAd() {
  ShowRewards(ToRewards(Fans().ReceiveNormalSupportByAd()));
}

void RacingCarSupportWindow::ReceiveSpecialSupport() {
  const RacingCarPartIdEnum id = Fans().GetSpecialSupportDefaultSelectId();
  const int num = Fans().ReceiveSpecialSupport(id);
  ShowRewards(num > 0 ? ToRewards({{.id = id, .num = num}}) : std::vector<ItemConfig>());
}

}  // namespace Tamber
