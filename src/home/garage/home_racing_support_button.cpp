#include "home/garage/home_racing_support_button.h"

#include <cmath>

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/feature_events.h"
#include "engine/time/game_time.h"
#include "services/racing_support_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void HomeRacingSupportButton::Init() {
  Refresh();
  RacingSupportEventHolder::ON_RECEIVE_NORMAL_SUPPORT.AddListener(this, &HomeRacingSupportButton::Refresh);
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, &HomeRacingSupportButton::Refresh);
}

void HomeRacingSupportButton::Refresh() {
  const bool isFree = RacingSupportSvr::INSTANCE->CheckCanFreeReceiveNormalSupport();
  if (std::exchange(showTip, isFree) == isFree) return;
  HomeRacingButtonEventHolder::ON_RED_DOT_STATE_CHANGE.Invoke();
}

void HomeRacingSupportButton::OnFrame() {
  constexpr float SHOWN_SECONDS = 1, HIDDEN_SECONDS = 0.3f;
  intervalTime = std::fmod(intervalTime + static_cast<float>(gameTime.delta), SHOWN_SECONDS + HIDDEN_SECONDS);
  tipImage->SetActive(showTip && intervalTime < SHOWN_SECONDS);
}

void HomeRacingSupportButton::OnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ClickHomeRacingSupport",
                                     {{"canFreeReceive", showTip ? "true" : "false"}});
  Open("RacingCarSupportWindow");
}

}  // namespace Tamber
