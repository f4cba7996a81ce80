#pragma once

#include <atomic>
#include <functional>
#include <memory>

namespace engine {

// Work that is done in the background. A caller who needs it before its turn has come does it himself, with
// Finish.
class Job {
 public:
  explicit Job(std::function<void()> work) : work_(std::move(work)) {}

  void Finish();  // does it, or waits for the thread that has begun
  bool IsFinished() const { return state_ == FINISHED; }

 private:
  enum State { OPEN, BEGUN, FINISHED };
  std::atomic<State> state_ = OPEN;
  std::function<void()> work_;
};

// HIGH comes first, as somebody looks for it already; LOW waits until there is nothing else to do.
enum class Priority { HIGH, NORMAL, LOW };

// A job of low priority may be submitted again with a higher one.
void Submit(std::shared_ptr<Job> job, Priority priority = Priority::NORMAL);

// How many jobs are done at the same time.
int GetJobThreadCount();

// Returns when all jobs but those of low priority are done.
void FinishJobs();

}  // namespace engine
