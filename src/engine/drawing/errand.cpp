/*
 * Runs errands on a few threads of low priority, fed from two queues under one mutex: what is
 * needed soon, and what can wait. An errand's own state decides who does it, so a caller, a
 * background thread and a second entry in a queue can all finish the same one without doing it
 * twice.
 */
#include "engine/drawing/errand.h"

#include <unistd.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <thread>
#include <utility>
#include <vector>

namespace engine {

void Errand::Finish() {
  State open = OPEN;
  // Only one caller gets from OPEN to BEGUN. The others wait while it is BEGUN, or return at once
  // when it is FINISHED.
  if (!state_.compare_exchange_strong(open, BEGUN)) return state_.wait(BEGUN);
  // Emptied as it runs, so that what the work holds is let go before the errand counts as
  // finished.
  std::exchange(work_, nullptr)();
  state_ = FINISHED;
  state_.notify_all();
}

namespace {

// The threads that do errands.
class Background {
 public:
  static Background& Get() {
    static Background background;
    return background;
  }

  void Add(std::shared_ptr<Errand> errand, Hurry hurry) {
    std::lock_guard lock(mutex_);
    auto& waiting = (hurry == Hurry::SOMETIME ? sometime_ : soon_).waiting;
    waiting.insert(hurry == Hurry::NOW ? waiting.begin() : waiting.end(), std::move(errand));
    wake_.notify_one();
  }

  // The calling thread helps with the queue, then waits for what other threads have taken out but
  // not finished.
  void FinishSoon() {
    std::unique_lock lock(mutex_);
    while (!soon_.waiting.empty()) DoNext(soon_, lock);
    rest_.wait(lock, [this] { return soon_.begun == 0; });
  }

 private:
  struct Errands {
    std::deque<std::shared_ptr<Errand>> waiting;
    int begun = 0;
  };

  Background() {
    const int cores = static_cast<int>(std::thread::hardware_concurrency());
    // Half the cores, from 1 to 4: 6 cores give 3 threads, and an unknown number (0) gives 1.
    for (int i = 0; i < std::clamp(cores / 2, 1, 4); ++i) {
      threads_.emplace_back([this](const std::stop_token& stop) { Work(stop); });
    }
  }

  void Work(const std::stop_token& stop) {
    constexpr int LESS_URGENT = 10;  // than painting the next frame
    [[maybe_unused]] const int level = nice(LESS_URGENT);
    std::unique_lock lock(mutex_);
    // The wait also answers true when a stop is asked for while errands are waiting, hence the
    // second test; those errands are left undone.
    while (wake_.wait(lock, stop, [this] { return !soon_.waiting.empty() || !sometime_.waiting.empty(); }) &&
           !stop.stop_requested()) {
      DoNext(soon_.waiting.empty() ? sometime_ : soon_, lock);
    }
  }

  // Expects the lock held and returns with it held, but lets go during the work, which may then
  // send errands itself.
  void DoNext(Errands& errands, std::unique_lock<std::mutex>& lock) {
    const std::shared_ptr<Errand> errand = std::move(errands.waiting.front());
    errands.waiting.pop_front();
    ++errands.begun;
    lock.unlock();
    errand->Finish();
    lock.lock();
    if (--errands.begun == 0) rest_.notify_all();
  }

  std::mutex mutex_;
  std::condition_variable_any wake_, rest_;
  Errands soon_, sometime_;
  // Must stay last: it is destroyed first, and so the threads are stopped and joined while the
  // mutex and the queues still exist.
  std::vector<std::jthread> threads_;
};

}  // namespace

void Send(std::shared_ptr<Errand> errand, Hurry hurry) { Background::Get().Add(std::move(errand), hurry); }

void FinishErrands() { Background::Get().FinishSoon(); }

}  // namespace engine
