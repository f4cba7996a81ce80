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

}  // namespace
}  // namespace engine
