#include "windows/racing/racing_contest_num_not_enough_window.h"

#include "services/racing_contest_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void RacingContestNumNotEnoughWindow::AddContest() {
  RacingContestSvr::INSTANCE->AdAddContestNum(1);
  Open("RacingStartContestWindow");
  Close();
}

}  // namespace Tamber
