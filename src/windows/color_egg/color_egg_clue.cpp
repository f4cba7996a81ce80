#include "windows/color_egg/color_egg_clue.h"

#include "engine/objects/object.h"
#include "engine/time/tween_functions.h"
#include "framework/localization_mgr.h"
#include "services/easter_egg_svr.h"

namespace Tamber {

namespace {

const Color FOUND{1, 0.941f, 0.263f};
const Color HINTED{0.392f, 0.8f, 0.039f};
const Color CHALK{1, 1, 1};

}  // namespace

void ColorEggClue::Init(int eggId, const EasterEggConfig::EasterEggClueConfig& clue) {
  myEggId = eggId;
  easterEggClueConfig = &clue;
  Show();
}

void ColorEggClue::Refresh() {
  const ClueTypeEnum before = clueTypeEnum;
  Show();
  if (before == ClueTypeEnum::UNKNOWN && clueTypeEnum == ClueTypeEnum::HINT) ScaleAnim();
}

void ColorEggClue::Show() {
  const int id = easterEggClueConfig->id;
  if (EasterEggSvr::INSTANCE->CheckClueIsFinish(myEggId, id)) {
    clueTypeEnum = ClueTypeEnum::FINISH;
    Write(GetEasterClueTipText(), "easter_egg_clue_finish", FOUND);
  } else if (EasterEggSvr::INSTANCE->CheckClueIsHint(id)) {
    clueTypeEnum = ClueTypeEnum::HINT;
    Write(GetEasterClueDescText(), "easter_egg_clue_tip", HINTED);
  } else {
    clueTypeEnum = ClueTypeEnum::UNKNOWN;
    clueText->SetText("*??????????");
    clueText->color = CHALK;
  }
}

void ColorEggClue::Write(const std::string& words, const char* ending, Color chalk) {
  clueText->SetText("*" + words + LocalizationMgr::INSTANCE->GetLocalizationText(ending));
  clueText->color = chalk;
}

void ColorEggClue::ScaleAnim() {
  constexpr float PUNCH = 0.5f, SECONDS = 0.4f;
  Object& text = clueText->GetObject();
  tween::Kill(&text, true);
  tween::PunchScale(&text, {PUNCH, PUNCH}, SECONDS, 1);
}

std::string ColorEggClue::GetEasterClueTipText() const {
  return EasterEggConfigAccessor::INSTANCE->GetEasterEggClueTipText(easterEggClueConfig->id).value_or("");
}

std::string ColorEggClue::GetEasterClueDescText() const {
  return EasterEggConfigAccessor::INSTANCE->GetEasterEggClueDescText(easterEggClueConfig->id).value_or("");
}

}  // namespace Tamber
