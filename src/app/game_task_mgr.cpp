/*
 * Runs callbacks after a delay in game time, once, several times or until they are deleted.
 * AddTimeTask puts a task into a waiting list, and OnFrame moves it to the working list, picks the
 * due ones and calls them. Callbacks may add, replace or delete tasks, so the code holds on to ids
 * and looks the task up again after each call. tidList holds the ids in use and must change
 * together with the two lists.
 */
#include "app/game_task_mgr.h"

#include <algorithm>
#include <iterator>
#include <limits>

#include "engine/platform/log.h"
#include "engine/time/game_time.h"

namespace Tamber {

namespace {

double ToMilliseconds(float delay, PeTimeEnum timeUnit) {
  switch (timeUnit) {
    case PeTimeEnum::MILLISECOND:
      return delay;
    case PeTimeEnum::SECOND:
      return delay * 1000.0;
    case PeTimeEnum::MINUTE:
      return delay * 60'000.0;
    case PeTimeEnum::HOUR:
      return delay * 3'600'000.0;
    case PeTimeEnum::DAY:
      return delay * 86'400'000.0;
  }
  // Reached only by a value outside the enum; the delay then counts as milliseconds.
  LogError("Add Task TimeUnit Type Error...");
  return delay;
}

// The game clock runs in seconds, the tasks in milliseconds.
double Now() { return gameTime.now * 1000; }

}  // namespace

// Counts up from 1 and skips ids still in use. After the second largest int it goes on at 0, so 0
// can be a valid id and tid + 1 never overflows.
int GameTaskMgr::NextId() {
  do {
    tid = tid + 1 == std::numeric_limits<int>::max() ? 0 : tid + 1;
  } while (tidList.contains(tid));
  return tid;
}

int GameTaskMgr::AddTimeTask(std::function<void()> callBack, float delay, int count, PeTimeEnum timeUnit) {
  const double ms = ToMilliseconds(delay, timeUnit);
  const int id = NextId();
  tidList.insert(id);
  // Waits here until the next OnFrame, so a task added by a callback doesn't run in the same
  // frame, even with a delay of 0.
  tmpTaskList.push_back({id, Now() + ms, std::move(callBack), ms, count});
  return id;
}

// The pointer leads into one of the vectors and is good only until that vector changes.
GameTaskMgr::PeTimeTask* GameTaskMgr::Find(int taskId) {
  for (std::vector<PeTimeTask>* list : {&normalTaskList, &tmpTaskList}) {
    auto found = std::ranges::find(*list, taskId, &PeTimeTask::id);
    if (found != list->end()) return &*found;
  }
  return nullptr;
}

// Searches both lists, since the task may not have reached the working one yet. Answers false for
// an unknown or finished id.
bool GameTaskMgr::DeleteTask(int taskId) {
  if (!tidList.erase(taskId)) return false;
  std::erase_if(normalTaskList, [=](const PeTimeTask& task) { return task.id == taskId; });
  std::erase_if(tmpTaskList, [=](const PeTimeTask& task) { return task.id == taskId; });
  return true;
}

// Keeps the id and the place in the list, but the delay starts anew from now.
bool GameTaskMgr::ReplaceTask(int taskId, std::function<void()> callBack, float delay, int count,
                              PeTimeEnum timeUnit) {
  PeTimeTask* task = Find(taskId);
  if (!task) return false;
  const double ms = ToMilliseconds(delay, timeUnit);
  *task = {taskId, Now() + ms, std::move(callBack), ms, count};
  return true;
}

void GameTaskMgr::OnFrame() {
  std::ranges::move(tmpTaskList, std::back_inserter(normalTaskList));
  tmpTaskList.clear();
  // The newest task runs first. A call may delete any task, so the loop goes by the ids that were there at
  // its start.
  std::vector<int> due;
  for (auto task = normalTaskList.rbegin(); task != normalTaskList.rend(); ++task) {
    if (Now() >= task->destTime) due.push_back(task->id);
  }
  for (int id : due) {
    PeTimeTask* task = Find(id);
    if (!task || Now() < task->destTime) continue;  // deleted or put off meanwhile
    // Calls a copy, because the callback may delete its own task or make the vector move. An empty
    // callback is skipped but still counts as a run.
    if (const auto callBack = task->callBack) callBack();
    if (!(task = Find(id))) continue;
    if (task->count > 0) --task->count;
    // A count of 1 has just dropped to 0, and a count of 0 was never lowered, so both end after
    // one run; -1 never gets here.
    if (task->count == 0) {
      DeleteTask(id);
    } else {
      // Adds to the planned time, not to now, so no run is lost. With a delay of 1000 due at 1000
      // and a first frame at 3500, it runs in that frame and the next two, then waits for 4000.
      task->destTime += task->delay;
    }
  }
}

}  // namespace Tamber
