#include "windows/racing/racing_trophy_window.h"

#include <algorithm>
#include <tuple>

#include "app/analysis_mgr.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/time/tween_functions.h"
#include "framework/localization_mgr.h"
#include "services/racing_trophy_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

namespace {

RacingTrophySvr& Trophies() { return *RacingTrophySvr::INSTANCE; }

}  // namespace

void RacingTrophyWindow::OnStart() {
  std::vector<const RacingTrophyConfig*> trophies;
  for (const auto& trophy : RacingCarConfigAccessor::INSTANCE->GetAllRacingTrophyConfig()) {
    trophies.push_back(&trophy);
  }
  std::ranges::sort(trophies, {}, [](const auto* trophy) { return std::tuple(trophy->star, trophy->id); });
  title->SetNonLocalizationParam(
      {std::to_string(Trophies().GetTotalOwnTrophyNum()), std::to_string(trophies.size())});
  list->Show(std::move(trophies), &RacingTrophyItem::Init);
}

void RacingTrophyItem::Init(const RacingTrophyConfig* config) {
  trophyConfig = config;
  trophyIcon->SetSprite(TextureMgr::instance->GetRacingTrophySprite(config->iconId));
  trophyNameText->SetKeyWithParam(config->GetName());
  stars->Show(static_cast<float>(config->star));
  Refresh();
}

void RacingTrophyItem::Refresh() {
  constexpr Color BRIGHT{1, 1, 1, 1}, SHADOW{0.3f, 0.24f, 0.34f, 0.55f};
  const int id = trophyConfig->id;
  const bool isOwned = Trophies().CheckOwnTrophy(id), canUpgrade = Trophies().CheckTrophyCanUpgrade(id);
  trophyIcon->color = isOwned ? BRIGHT : SHADOW;
  hasNotGetText->SetActive(!isOwned);
  upgradeTrophyBtn->SetActive(canUpgrade);
  progressBar->SetActive(isOwned && !canUpgrade);
  additionProfitText->GetObject().SetActive(isOwned && !canUpgrade);
  additionProfitText->SetNonLocalizationParam(
      {std::to_string(Trophies().GetTrophyProfitAdditionPercent(id))});
  RefreshProgress();
}

void RacingTrophyItem::RefreshProgress() {
  const int id = trophyConfig->id;
  const auto trophy = Trophies().GetTrophyData(id);
  const auto* next = RacingCarConfigAccessor::INSTANCE->GetRacingTrophyUpgradeConfigByLevel(trophy->level);
  const bool isFull =
      !next || Trophies().CheckTrophyLevelReachMax(id) || Trophies().CheckTrophyNumReachLimit(id);
  foregroundImage->SetSprite(FindSprite(isFull ? "texture/window/bar_yellow" : "texture/window/bar_green"));
  foregroundImage->fillAmount =
      isFull ? 1 : static_cast<float>(trophy->totalNum) / static_cast<float>(next->num);
  progressValueText->SetText(
      isFull ? LocalizationMgr::INSTANCE->GetLocalizationText("racing_car_trophy_reach_limit")
             : fmt::format("{}/{}", trophy->totalNum, next->num));
}

void RacingTrophyItem::OnUpgradeTrophyBtnClick() {
  constexpr float SWELL = 0.25f, SECONDS = 0.6f;
  const int id = trophyConfig->id;
  AnalysisMgr::SendUserBehaviorEvent(
      "UpgradeTrophyLevel",
      {{"id", std::to_string(id)}, {"level", std::to_string(Trophies().GetTrophyData(id)->level)}});
  if (!Trophies().UpgradeTrophy(id)) return;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::USER_UPGRADE, 1);
  sparkle->Play();
  for (Object* grown : {&trophyIcon->GetObject(), &additionProfitText->GetObject()}) {
    tween::Kill(grown, true);
    tween::PunchScale(grown, {SWELL, SWELL}, SECONDS, 4);
  }
  Refresh();
}

}  // namespace Tamber
