#include "home/garage/home_racing_trophy_button.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/feature_events.h"
#include "services/racing_trophy_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void HomeRacingTrophyButton::Init() {
  Refresh();
  RacingTrophyEventHolder::ON_CHANGE_RACING_TROPHY_NUM.AddListener(this, &HomeRacingTrophyButton::Refresh);
  RacingTrophyEventHolder::ON_UPGRADE_RACING_TROPHY_LEVEL.AddListener(this, &HomeRacingTrophyButton::Refresh);
}

void HomeRacingTrophyButton::Refresh() { SetRedDotState(RacingTrophySvr::INSTANCE->CheckUpgradeNotice()); }

void HomeRacingTrophyButton::SetRedDotState(bool state) {
  redDotState = state;
  redDot->SetActive(state);
  HomeRacingButtonEventHolder::ON_RED_DOT_STATE_CHANGE.Invoke();
}

void HomeRacingTrophyButton::OnClick() {
  SetRedDotState(false);
  Open("RacingTrophyWindow");
  AnalysisMgr::SendUserBehaviorEvent("ClickHomeRacingTrophy");
}

}  // namespace Tamber
