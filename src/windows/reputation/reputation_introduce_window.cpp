#include "windows/reputation/reputation_introduce_window.h"

#include "data/tables/reputation_config.h"
#include "services/reputation_svr.h"
#include "windows/reputation/profit_text.h"

namespace Tamber {

void ReputationIntroduceWindow::Init(float reputationBarPos_x, float reputationBarPos_y) {
  constexpr float RIGHT = 0.5f, BELOW = 0.5f;
  introduceTransform->SetPosition(Vec2{reputationBarPos_x + RIGHT, reputationBarPos_y - BELOW});
}

void ReputationIntroduceWindow::OnCreate() {
  WindowBase::OnCreate();
  const auto& config = *ReputationConfigAccessor::INSTANCE;
  const int value = ReputationSvr::INSTANCE->GetCurrentReputationValue();
  struct Row {
    const ReputationConfig::ReputationValueConfig* stage;
    LocalizationText* text;
    StageMarks* marks;
  };
  for (const auto& [stage, text, marks] :
       {Row{config.GetLastReputationValueConfig(value), lastStageEffectText, lastStageMarks},
        Row{config.GetReputationValueConfig(value), currentStageEffectText, currentStageMarks},
        Row{config.GetNextReputationValueConfig(value), nextStageEffectText, nextStageMarks}}) {
    text->GetObject().GetParent()->SetActive(stage != nullptr);
    if (!stage) continue;
    text->SetNonLocalizationParam({GetProfitText(stage->profitPercent)});
    marks->Show(*stage);
  }
  maxReputationStageText->SetNonLocalizationParam(
      {std::to_string(config.GetMaxStageReputationValueConfig()->profitPercent)});
}

}  // namespace Tamber
