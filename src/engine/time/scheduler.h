#pragma once

#include <cstdint>
#include <memory>
#include <queue>
#include <vector>

#include "engine/time/routine.h"

namespace engine {

// Holds everything that waits for game time: routines, delayed and repeated calls. World drives it.
class Scheduler {
 public:
  // The owner ends the routine with itself.
  RoutineHandle Start(Tracked* owner, Routine routine);
  RoutineHandle Call(Tracked* owner, double first, double period, std::function<void()> call);
  void StopAll(const Tracked* owner);  // its routines; calls go on

  void RunDue(double now);
  void RunEndOfFrame();
  void Clear();

 private:
  friend struct Seconds;
  friend struct NextFrame;
  friend struct EndOfFrame;
  friend class Called;
  using Running = std::shared_ptr<RunningRoutine>;
  struct Waiting {
    double time;
    std::uint64_t order;
    Running routine;
    bool operator<(const Waiting& other) const {
      return time != other.time ? time > other.time : order > other.order;
    }
  };

  void WaitUntil(RunningRoutine& routine, double time);
  void Resume(const Running& routine);
  void ResumeAll(std::vector<Running>& list);

  std::priority_queue<Waiting> waiting_;
  std::vector<Running> nextFrame_;
  std::vector<Running> endOfFrame_;
  struct Started {
    const Tracked* owner;  // only to compare; it may be gone
    std::weak_ptr<RunningRoutine> routine;
  };
  std::vector<Started> routines_;  // those that StopAll may have to find
  std::uint64_t nextOrder_ = 0;
};

}  // namespace engine
