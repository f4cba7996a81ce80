#include "engine/time/scheduler.h"

#include <algorithm>

#include "engine/objects/freeze.h"
#include "engine/time/game_time.h"

namespace engine {

// A started routine, or a call that repeats. It is kept alive by the list in which it waits.
class RunningRoutine : public std::enable_shared_from_this<RunningRoutine> {
 public:
  RunningRoutine(Scheduler& home, Tracked* routineOwner) : scheduler(home), owner(routineOwner) {}

  Scheduler& scheduler;
  Ref<Tracked> owner;
  std::unique_ptr<Routine> routine;  // destroys the whole chain of frames with it
  Routine::Frame innermost;          // the one to resume
  std::function<void()> call;
  double period = -1;
  double time = 0;  // when it should have gone on, for exact sums of waits
  bool stopped = false;
  bool running = false;

  bool IsOver() const { return stopped || !owner; }
  bool IsWaitingFrozen() const { return !IsOver() && IsFrozen(owner); }
  // A routine may stop itself; its frames must then live until it waits again.
  void Stop() {
    stopped = true;
    if (!running) routine.reset();
  }
};

void RoutineHandle::Stop() {
  if (auto routine = routine_.lock()) routine->Stop();
}

bool RoutineHandle::IsRunning() const {
  auto routine = routine_.lock();
  return routine && !routine->IsOver();
}

std::coroutine_handle<> Routine::await_suspend(Frame waiting) {
  promise_type& promise = frame_.promise();
  promise.waiting = waiting;
  promise.running = waiting.promise().running;
  promise.running->innermost = frame_;
  return frame_;
}

std::coroutine_handle<> Routine::promise_type::Continue::await_suspend(Frame ended) noexcept {
  promise_type& promise = ended.promise();
  if (!promise.waiting) return std::noop_coroutine();
  promise.running->innermost = promise.waiting;
  return promise.waiting;
}

void Seconds::await_suspend(Routine::Frame waiting) const {
  RunningRoutine& routine = *waiting.promise().running;
  if (seconds <= 0) return NextFrame().await_suspend(waiting);
  routine.scheduler.WaitUntil(routine, routine.time + seconds);
}

void NextFrame::await_suspend(Routine::Frame waiting) const {
  RunningRoutine& routine = *waiting.promise().running;
  routine.scheduler.nextFrame_.push_back(routine.shared_from_this());
}

void EndOfFrame::await_suspend(Routine::Frame waiting) const {
  RunningRoutine& routine = *waiting.promise().running;
  routine.scheduler.endOfFrame_.push_back(routine.shared_from_this());
}

// The answer keeps the routine alive, and lets it go on in the next frame. A second answer finds nobody waiting.
void Called::await_suspend(Routine::Frame waiting) const {
  auto waits = std::make_shared<Scheduler::Running>(waiting.promise().running->shared_from_this());
  ask_([waits = std::move(waits)] {
    if (const Scheduler::Running routine = std::exchange(*waits, nullptr)) {
      routine->scheduler.nextFrame_.push_back(routine);
    }
  });
}

RoutineHandle Scheduler::Start(Tracked* owner, Routine routine) {
  auto running = std::make_shared<RunningRoutine>(*this, owner);
  running->routine = std::make_unique<Routine>(std::move(routine));
  running->innermost = running->routine->frame_;
  running->innermost.promise().running = running.get();
  running->time = gameTime.now;
  std::erase_if(routines_, [](const Started& old) { return old.routine.expired(); });
  routines_.push_back({owner, running});
  Resume(running);
  return RoutineHandle(running);
}

RoutineHandle Scheduler::Call(Tracked* owner, double first, double period, std::function<void()> call) {
  auto running = std::make_shared<RunningRoutine>(*this, owner);
  running->call = std::move(call);
  running->period = period;
  WaitUntil(*running, gameTime.now + first);
  return RoutineHandle(running);
}

// Every component that is switched off asks for this, and hardly any of them has a routine.
void Scheduler::StopAll(const Tracked* owner) {
  std::vector<Running> found;
  for (const Started& started : routines_) {
    if (started.owner != owner) continue;
    if (Running routine = started.routine.lock(); routine && routine->owner.Get() == owner)
      found.push_back(std::move(routine));
  }
  for (const Running& routine : found) routine->Stop();
}

void Scheduler::WaitUntil(RunningRoutine& routine, double time) {
  waiting_.push({time, nextOrder_++, routine.shared_from_this()});
}

void Scheduler::Resume(const Running& routine) {
  if (routine->IsOver()) return;
  routine->running = true;
  if (routine->call) {
    routine->call();
    if (routine->period > 0 && !routine->IsOver()) WaitUntil(*routine, routine->time + routine->period);
  } else {
    routine->innermost.resume();
    if (routine->routine->frame_.done()) routine->stopped = true;
  }
  routine->running = false;
  if (routine->IsOver()) routine->routine.reset();
}

void Scheduler::ResumeAll(std::vector<Running>& list) {
  std::vector<Running> due;
  due.swap(list);
  for (const Running& routine : due) {
    if (routine->IsWaitingFrozen()) {
      list.push_back(routine);
      continue;
    }
    routine->time = gameTime.now;
    Resume(routine);
  }
}

void Scheduler::RunDue(double now) {
  if (gameTime.delta > 0) ResumeAll(nextFrame_);
  if (IsAnythingFrozen()) {
    // Whoever stands still has as much to wait afterwards as before.
    for (auto all = std::exchange(waiting_, {}); !all.empty(); all.pop()) {
      Waiting next = all.top();
      if (next.routine->IsWaitingFrozen()) next.time += gameTime.delta;
      waiting_.push(std::move(next));
    }
  }
  std::vector<Waiting> frozen;
  while (!waiting_.empty() && waiting_.top().time <= now) {
    Waiting due = waiting_.top();
    waiting_.pop();
    if (due.routine->IsWaitingFrozen()) {
      frozen.push_back(std::move(due));
      continue;
    }
    due.routine->time = due.time;
    Resume(due.routine);
  }
  for (Waiting& due : frozen) waiting_.push(std::move(due));
}

void Scheduler::RunEndOfFrame() { ResumeAll(endOfFrame_); }

void Scheduler::Clear() {
  waiting_ = {};
  nextFrame_.clear();
  endOfFrame_.clear();
  routines_.clear();
}

}  // namespace engine
