/*
 * Runs submitted jobs on a few background threads. Submit puts a job into one of two queues, and
 * the workers turn to the low one only while the normal one is empty. One mutex guards both queues
 * and their counts of begun jobs, while an atomic state in the job itself lets a single thread do
 * the work, be it a worker or a caller in a hurry.
 */
#include "engine/drawing/job_queue.h"

#include <unistd.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <thread>
#include <utility>
#include <vector>

namespace engine {

void Job::Finish() {
  State open = OPEN;
  // Sleeps only while the state is BEGUN, so a finished job returns at once. That is why the same
  // job may stand in two queues.
  if (!state_.compare_exchange_strong(open, BEGUN)) return state_.wait(BEGUN);
  std::exchange(work_, nullptr)();
  state_ = FINISHED;
  state_.notify_all();
}

namespace {

// The jobs that wait, and the threads that do them.
class JobQueue {
 public:
  static JobQueue& Get() {
    static JobQueue queue;
    return queue;
  }

  void Add(std::shared_ptr<Job> job, Priority priority) {
    std::lock_guard lock(mutex_);
    auto& waiting = (priority == Priority::LOW ? low_ : normal_).waiting;
    waiting.insert(priority == Priority::HIGH ? waiting.begin() : waiting.end(), std::move(job));
    wake_.notify_one();
  }

  void Finish() {
    std::unique_lock lock(mutex_);
    while (!normal_.waiting.empty()) DoNext(normal_, lock);
    rest_.wait(lock, [this] { return normal_.begun == 0; });
  }

 private:
  struct Jobs {
    std::deque<std::shared_ptr<Job>> waiting;
    int begun = 0;
  };

  JobQueue() {
    for (int i = 0; i < GetJobThreadCount(); ++i) {
      threads_.emplace_back([this](const std::stop_token& stop) { Work(stop); });
    }
  }

  void Work(const std::stop_token& stop) {
    constexpr int LESS_URGENT = 10;  // than painting the next frame
    [[maybe_unused]] const int level = nice(LESS_URGENT);
    std::unique_lock lock(mutex_);
    // After a stop the wait still answers true if jobs are left, so the second test is needed to
    // end the loop.
    while (wake_.wait(lock, stop, [this] { return !normal_.waiting.empty() || !low_.waiting.empty(); }) &&
           !stop.stop_requested()) {
      DoNext(normal_.waiting.empty() ? low_ : normal_, lock);
    }
  }

  void DoNext(Jobs& jobs, std::unique_lock<std::mutex>& lock) {
    const std::shared_ptr<Job> job = std::move(jobs.waiting.front());
    jobs.waiting.pop_front();
    // Counted before the lock is let go, or Finish could see an empty queue and nothing begun
    // while this job still runs.
    ++jobs.begun;
    lock.unlock();
    job->Finish();
    lock.lock();
    if (--jobs.begun == 0) rest_.notify_all();
  }

  std::mutex mutex_;
  std::condition_variable_any wake_, rest_;
  Jobs normal_, low_;
  // Declared last and so destroyed first: the threads are stopped and joined while the mutex and
  // the queues still exist.
  std::vector<std::jthread> threads_;
};

}  // namespace

void Submit(std::shared_ptr<Job> job, Priority priority) { JobQueue::Get().Add(std::move(job), priority); }

int GetJobThreadCount() {
  // This may be 0 when the number is unknown, which the clamp raises to 1; 6 cores give 3 threads,
  // 16 give 4.
  const int cores = static_cast<int>(std::thread::hardware_concurrency());
  return std::clamp(cores / 2, 1, 4);
}

void FinishJobs() { JobQueue::Get().Finish(); }

}  // namespace engine
