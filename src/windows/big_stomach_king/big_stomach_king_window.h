#pragma once

#include "data/enums/person_enums.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "framework/wants_answer.h"
#include "framework/window_base.h"
#include "kit/reward_ad_button.h"

namespace Tamber {

// A rich guest asks to come in. The very first one is free, and can't be sent away; the others cost an
// advertisement. Exactly one of the two answers reaches him.
class BigStomachKingWindow
    : public WindowBase,
      public Takes<BigStomachKingAppearReasonEnum, std::function<void()>, std::function<void()>>,
      public WantsAnswer {
 public:
  Ref<LocalizationText> descText, remainNumText;
  Ref<RewardAdButton> acceptVideoBtn;
  Ref<Object> acceptNoVideoBtn, closeBtn;
  Ref<Object> reputationBadge;
  Ref<Label> carNumberText, reputationText;
  COMPONENT(BigStomachKingWindow, WindowBase, descText, remainNumText, acceptVideoBtn, acceptNoVideoBtn,
            closeBtn, reputationBadge, carNumberText, reputationText)
  METHODS(BigStomachKingWindow, Agree, Refuse)

  void Init(BigStomachKingAppearReasonEnum reason, std::function<void()> agreed,
            std::function<void()> refused) override;

  void OnCreate() override;
  void OnDestroy() override;

 private:
  void ShowReputation();
  void Agree() { Answer(agree); }
  void Refuse() { Answer(refuse); }
  void Answer(const std::function<void()>& answer);

  std::function<void()> agree, refuse;
};

}  // namespace Tamber
