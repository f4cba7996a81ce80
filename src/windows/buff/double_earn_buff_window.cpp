#include "windows/buff/double_earn_buff_window.h"

#include "services/store_scene_earning_svr.h"

namespace Tamber {

void DoubleEarnBuffWindow::OnCreate() {
  constexpr int DIGITS = 3;
  BuffWindow::OnCreate();
  const BigNumber earning = StoreSceneEarningSvr::INSTANCE->GetOfflineAllStoreScenePerMinuteEarning();
  before->SetText(earning.GetShowString(DIGITS));
  after->SetText((earning * 2).GetShowString(DIGITS));
}

}  // namespace Tamber
