#pragma once

#include <functional>
#include <unordered_set>
#include <vector>

#include "data/enums/application_enums.h"
#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// Timers in game time, looked at once a frame: a task runs at most once a frame and catches up later.
class GameTaskMgr : public Component {
 public:
  inline static Ref<GameTaskMgr> instance;
  COMPONENT(GameTaskMgr, Component)

  // Runs that often, first after the delay; 0 runs once, -1 until it is deleted. Answers the task's id.
  int AddTimeTask(std::function<void()> callBack, float delay, int count, PeTimeEnum timeUnit);
  bool DeleteTask(int taskId);
  bool ReplaceTask(int taskId, std::function<void()> callBack, float delay, int count, PeTimeEnum timeUnit);

  void OnCreate() override { instance = this; }
  void OnFrame() override;

 private:
  struct PeTimeTask {
    int id = 0;
    double destTime = 0;  // game time in milliseconds
    std::function<void()> callBack;
    double delay = 0;
    int count = 0;
  };

  PeTimeTask* Find(int taskId);
  int NextId();

  std::vector<PeTimeTask> normalTaskList;
  std::vector<PeTimeTask> tmpTaskList;  // added since the last frame
  std::unordered_set<int> tidList;
  int tid = 0;
};

}  // namespace Tamber
