#pragma once

#include <optional>
#include <vector>

#include "engine/ui/button.h"
#include "framework/action_queue.h"
#include "framework/big_number.h"
#include "framework/window_base.h"
#include "home/reputation/reputation_bar.h"

namespace Tamber {

// Stands by the reputation bar. When its value reaches another stage, people talk about it; a new highest one
// is rewarded, and some changes bring an offer.
class ReputationMgr : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<ReputationMgr> instance;
  Ref<ReputationBar> homeReputationBar;
  Ref<Button> introduceButton;
  Ref<Object> lockLayout;  // in the place of the bar until there is a reputation
  COMPONENT(ReputationMgr, Component, homeReputationBar, introduceButton, lockLayout)

  void Init();  // after the bar's
  Vec2 GetReputationIconPos() const { return homeReputationBar->GetReputationIconPos(); }

  void OnCreate() override { instance = this; }

 private:
  using Stage = ReputationConfig::ReputationValueConfig;
  using Steps = std::vector<ActionQueue::Action>;

  void CheckShow();
  void OnClick();
  void CheckStage(int currentReputationValue);
  void Announce(Steps steps);
  Steps CelebrateNewStage(int newStage) const;
  ActionQueue::Action LetPeopleTalk(const Stage& stage) const;
  Steps OfferEvent(int newStage) const;

  const Stage* currentReputationStageConfig = nullptr;  // of the value that the bar showed last
  int highestReputationStage = 0;
  std::optional<ActionQueue> queue;  // of what the last changes brought
};

}  // namespace Tamber
