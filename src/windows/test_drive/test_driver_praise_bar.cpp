#include "windows/test_drive/test_driver_praise_bar.h"

#include "engine/ui/ui_tweens.h"
#include "services/test_drive_svr.h"

namespace Tamber {

std::string TestDriverPraiseBar::GetPercent() {
  return fmt::format("{:.0f}%", TestDriveSvr::INSTANCE->GetGuestSatisfactionValue() * 100);
}

void TestDriverPraiseBar::OnStart() {
  progressBar->fillAmount = TestDriveSvr::INSTANCE->GetGuestSatisfactionValue();
  progress->SetText(GetPercent());
}

void TestDriverPraiseBar::UpdatePraise() {
  tween::FillAmount(progressBar, TestDriveSvr::INSTANCE->GetGuestSatisfactionValue(), 1);
  progress->SetText(GetPercent());
}

}  // namespace Tamber
