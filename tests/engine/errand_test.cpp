#include "engine/drawing/errand.h"

#include <gtest/gtest.h>

#include <array>
#include <chrono>
#include <thread>
#include <vector>

namespace engine {
namespace {

TEST(Errands, AreDoneOnceAndReadyForWhoWaits) {
  std::array<std::atomic<int>, 60> times{};
  std::vector<std::shared_ptr<Errand>> errands;
  for (auto& each : times) {
    errands.push_back(std::make_shared<Errand>([&each] {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      ++each;
    }));
    Send(errands.back(), errands.size() % 3 == 0 ? Hurry::SOMETIME : Hurry::SOON);
  }
  for (std::size_t i = 0; i < errands.size(); i += 6) {
    Send(errands[i]);  // again, as it is needed now
    errands[i]->Finish();
    EXPECT_EQ(times[i], 1);
  }
  FinishErrands();
  for (std::size_t i = 0; i < errands.size(); ++i) {
    EXPECT_TRUE(errands[i]->IsFinished() || i % 3 == 2) << i;
    errands[i]->Finish();
    EXPECT_EQ(times[i], 1) << i;
  }
}

// What the player looks for goes before whatever was sent earlier. Here the others could not even end without it.
TEST(Errands, ThatAreNeededNowComeFirst) {
  constexpr std::chrono::seconds LONG(10);
  std::atomic<bool> mayBegin = false, isDone = false;
  std::atomic<int> late = 0;
  for (int i = 0; i < 8; ++i) Send(std::make_shared<Errand>([&] { mayBegin.wait(false); }));
  for (int i = 0; i < 8; ++i) {
    Send(std::make_shared<Errand>([&] {
      const auto latest = std::chrono::steady_clock::now() + LONG;
      while (!isDone && std::chrono::steady_clock::now() < latest) std::this_thread::yield();
      late += !isDone;
    }));
  }
  Send(std::make_shared<Errand>([&] { isDone = true; }), Hurry::NOW);
  mayBegin = true;
  mayBegin.notify_all();
  FinishErrands();
  EXPECT_EQ(late, 0);
}

}  // namespace
}  // namespace engine
