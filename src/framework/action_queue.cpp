#include "framework/action_queue.h"

#include "engine/platform/log.h"
#include "framework/delay_util.h"

namespace Quillon {

void ActionQueue::AddAction(Action action) { actionList.push_back(std::move(action)); }

void ActionQueue::AddActionList(const std::vector<Action>& actions) {
  actionList.insert(actionList.end(), actions.begin(), actions.end());
}

void ActionQueue::AddDelaySecondAction(float second) {
  AddAction([second](Complete complete) { DelayUtil::DelayDo(second, std::move(complete)); });
}

void ActionQueue::QueueStart() {
  LogInfo("QueueStart");
  isRunning = true;
  actionIndex = -1;
  NextChecker();
}

void ActionQueue::NextChecker() {
  if (!isRunning) {
    LogInfo("action is not run!");
    return;
  }
  ++actionIndex;
  if (IsFinished()) {
    LogInfo("QueueFinished");
    isRunning = false;
    return;
  }
  const Action action = actionList[static_cast<std::size_t>(actionIndex)];  // it may add steps
  action([queue = engine::Ref(this)] {
    if (queue) queue->NextChecker();
  });
}

}  // namespace Quillon
