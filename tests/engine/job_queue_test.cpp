#include "engine/drawing/job_queue.h"

#include <gtest/gtest.h>

#include <array>
#include <chrono>
#include <thread>
#include <vector>

namespace engine {
namespace {

TEST(Jobs, AreDoneOnceAndReadyForWhoWaits) {
  std::array<std::atomic<int>, 60> times{};
  std::vector<std::shared_ptr<Job>> jobs;
  for (auto& each : times) {
    jobs.push_back(std::make_shared<Job>([&each] {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      ++each;
    }));
    Submit(jobs.back(), jobs.size() % 3 == 0 ? Priority::LOW : Priority::NORMAL);
  }
  for (std::size_t i = 0; i < jobs.size(); i += 6) {
    Submit(jobs[i]);  // again, as it is needed now
    jobs[i]->Finish();
    EXPECT_EQ(times[i], 1);
  }
  FinishJobs();
  for (std::size_t i = 0; i < jobs.size(); ++i) {
    EXPECT_TRUE(jobs[i]->IsFinished() || i % 3 == 2) << i;
    jobs[i]->Finish();
    EXPECT_EQ(times[i], 1) << i;
  }
}

// What the player looks for goes before whatever was sent earlier. Here the others could not even end without it.
TEST(Jobs, ThatAreNeededNowComeFirst) {
  constexpr std::chrono::seconds LONG(10);
  std::atomic<bool> mayBegin = false, isDone = false;
  std::atomic<int> late = 0;
  for (int i = 0; i < 8; ++i) Submit(std::make_shared<Job>([&] { mayBegin.wait(false); }));
  for (int i = 0; i < 8; ++i) {
    Submit(std::make_shared<Job>([&] {
      const auto latest = std::chrono::steady_clock::now() + LONG;
      while (!isDone && std::chrono::steady_clock::now() < latest) std::this_thread::yield();
      late += !isDone;
    }));
  }
  Submit(std::make_shared<Job>([&] { isDone = true; }), Priority::HIGH);
  mayBegin = true;
  mayBegin.notify_all();
  FinishJobs();
  EXPECT_EQ(late, 0);
}

}  // namespace
}  // namespace engine
