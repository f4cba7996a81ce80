#include "windows/buff/double_earn_buff_window.h"

#include "app/events/app_events.h"
#include "services/store_scene_earning_svr.h"

namespace Tamber {

void DoubleEarnBuffWindow::OnCreate() {
  BuffWindow::OnCreate();
  ShowEarning();
  RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this, &DoubleEarnBuffWindow::ShowEarning);
}

void DoubleEarnBuffWindow::ShowEarning() {
  constexpr int DIGITS = 3;
  const BigNumber earning = StoreSceneEarningSvr::INSTANCE->GetOfflineAllStoreScenePerMinuteEarning();
  before->SetText(earning.GetShowString(DIGITS));
  after->SetText((earning * 2).GetShowString(DIGITS));
}

}  // namespace Tamber
