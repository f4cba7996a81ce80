#pragma once

#include <functional>
#include <vector>

#include "engine/objects/tracked.h"
#include "framework/names.h"

namespace Quillon {

// Runs asynchronous steps one after another: each gets the callback that starts the next one, and must call
// it once. Steps that complete at once run inside the same call. The queue keeps its steps and can be started
// again. When its owner goes before a step has ended, the rest of the steps never run.
class ActionQueue : public engine::Tracked {
 public:
  using Complete = std::function<void()>;
  using Action = std::function<void(Complete complete)>;

  void AddAction(Action action);
  void AddActionList(const std::vector<Action>& actions);
  void AddDelaySecondAction(float second);

  int GetTotalActionNumber() const { return static_cast<int>(actionList.size()); }
  int GetUnfinishedActionNumber() const { return GetTotalActionNumber() - actionIndex; }
  bool IsRunning() const { return isRunning; }

  void QueueStart();
  // The running step is not interrupted, but its completion leads nowhere.
  void QueueStop() { isRunning = false; }

 private:
  void NextChecker();
  bool IsFinished() const { return actionIndex >= GetTotalActionNumber(); }

  std::vector<Action> actionList;
  int actionIndex = -1;
  bool isRunning = false;
};

}  // namespace Quillon
