#include "home/garage/home_racing_contest_button.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/feature_events.h"
#include "engine/ui/rect.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

namespace {

const RacingContestSvr& Contests() { return *RacingContestSvr::INSTANCE.Get(); }

}  // namespace

void HomeRacingContestButton::Init() {
  remainTimeText->Start([] {
    return Contests().IsRemainContestNumReachMax() ? 0 : Contests().GetContestNumRecoverCountdownTimeTimeMs();
  });
  Refresh();
  RacingContestEventHolder::ON_RECOVER_CONTEST_NUM.AddListener(this, &HomeRacingContestButton::Refresh);
  RacingContestEventHolder::ON_CONTEST_FINISH.AddListener(this, &HomeRacingContestButton::Refresh);
  RacingCarEventHolder::ON_STATE_CHANGE.AddListener(this, &HomeRacingContestButton::Refresh);
}

void HomeRacingContestButton::Refresh() {
  contestNumText->SetText(
      fmt::format("{}/{}", Contests().GetRemainContestNum(), Contests().GetTotalContestNum()));
  remainTimeText->Refresh();
  const bool isReady =
      Contests().IsRemainContestNumReachMax() && RacingCarSvr::INSTANCE->GetHasCarToStartContest();
  redDotObj->SetActive(isReady);
  if (std::exchange(redDotState, isReady) != isReady) {
    HomeRacingButtonEventHolder::ON_RED_DOT_STATE_CHANGE.Invoke();
  }
}

// Without the time above it, it sits lower in that room.
Vec2 HomeRacingContestButton::GetUICameraWorldPos() const {
  const Object& remainTimeObj = remainTimeText->GetObject();
  const float lower =
      remainTimeObj.IsSelfActive() ? 0 : remainTimeObj.GetRect()->GetSize().y / 2 / PIXELS_PER_UNIT;
  return Vec2(GetObject().Position()) - Vec2{0, lower};
}

Vec2 HomeRacingContestButton::GetBtnSize() const { return bgImg->GetObject().GetRect()->GetSize() * 1.5f; }

void HomeRacingContestButton::OnClick() {
  AnalysisMgr::SendUserBehaviorEvent("ClickHomeStartContest",
                                     {{"contestNum", std::to_string(Contests().GetRemainContestNum())}});
  HomeRacingButtonEventHolder::ON_CONTEST_BTN_CLICK.Invoke();
  Open(Contests().NotHaveRemainContestNum() ? "RacingContestNumNotEnoughWindow" : "RacingStartContestWindow");
}

}  // namespace Tamber
