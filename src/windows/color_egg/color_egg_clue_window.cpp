#include "windows/color_egg/color_egg_clue_window.h"

#include "app/analysis_mgr.h"
#include "app/events/feature_events.h"
#include "data/constants/feature_module_config.h"
#include "engine/objects/template.h"
#include "framework/skeleton_anim_util.h"
#include "services/easter_egg_svr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void ColorEggClueWindow::Init(const Egg* egg, const Skin*) {
  eggDetailConfig = egg;
  skinName->SetKeyWithParam(egg->GetContentName());
  colorEggImage->SetSprite(TextureMgr::instance->GetColorEggPic(egg->iconId));
  for (const auto& clue : egg->clueList) {
    Object* line = InstantiateLike(colorEggClue, colorEggClueParent);
    line->SetActive(true);
    colorEggClueList.emplace_back(line->Get<ColorEggClue>());
    colorEggClueList.back()->Init(egg->id, clue);
  }
  // An advertisement that was watched for a hint may itself solve a clue.
  EasterEggEventHolder::ON_FINISH_CLUE.AddListener(this, [this](int eggId, int) {
    if (eggId == eggDetailConfig->id) RefreshClues();
  });
  RefreshClues();
}

void ColorEggClueWindow::RefreshClues() {
  EasterEggSvr& eggs = *EasterEggSvr::INSTANCE;
  const int id = eggDetailConfig->id;
  getClueCount->SetKeyWithNonLocalizationParam("easter_egg_clue_count",
                                               {std::to_string(eggs.GetEasterEggFinishClueNumber(id)),
                                                std::to_string(eggDetailConfig->GetTotalClueNumber())});
  const char* animation = eggs.CheckEasterEggFinish(id) ? EasterEggModuleConfig::EGG_DB_SHAKE_ANIM
                                                        : EasterEggModuleConfig::EGG_DB_STOP_ANIM;
  SkeletonAnimUtil::PlayAnim(colorEggDb, animation + std::to_string(eggDetailConfig->iconId), -1);
  for (ColorEggClue* line : colorEggClueList) line->Refresh();
  RefreshBtnStatus();
}

void ColorEggClueWindow::RefreshBtnStatus() {
  const bool canHint = EasterEggSvr::INSTANCE->CheckEasterEggCanHintClue(eggDetailConfig->id);
  const bool isFree = EasterEggSvr::INSTANCE->CheckEasterEggCanFreeHintClue(eggDetailConfig->id);
  freeBtn->SetActive(canHint && isFree);
  rewardAdButton->SetActive(canHint && !isFree);
}

// ---- Hints ----

void ColorEggClueWindow::OnFreeBtnClick() {
  const int clueId = EasterEggSvr::INSTANCE->FreeHintClue(eggDetailConfig->id);
  AnalysisMgr::SendUserBehaviorEvent("FreeHintEasterEggClue",
                                     {{"eggId", eggDetailConfig->id}, {"clueId", clueId}});
  ShowHint(clueId);
}

void ColorEggClueWindow::OnAdWatched() { ShowHint(EasterEggSvr::INSTANCE->AdHintClue(eggDetailConfig->id)); }

void ColorEggClueWindow::ShowHint(int clueId) {
  RefreshClues();
  if (const auto text = EasterEggConfigAccessor::INSTANCE->GetEasterEggClueDescText(clueId)) {
    WindowMgr::instance->ShowNormalToast(*text, false, 2, 0.3f, 0.2f);
  }
}

}  // namespace Tamber
