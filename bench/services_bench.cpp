/*
 * Times the game's services without any drawing: a second's refresh, a second's earnings, a full
 * save, and a whole week of the first two together. The fixture builds a headless game and
 * furnishes it before the timed loop; Tick and Sell then work on the global instances of the
 * services.
 */
#include <benchmark/benchmark.h>

#include "app/refresh_mgr.h"
#include "engine/time/wall_clock.h"
#include "services/main_svr.h"
#include "services/store_scene_earning_svr.h"
#include "services/user_svr.h"
#include "simulation/headless_game.h"
#include "simulation/offer.h"

namespace Tamber {
namespace {

// A player who has all showrooms and everything in them.
class LongGame : public benchmark::Fixture {
 public:
  // The folder for temporary files and the quiet flag are set first, so they hold from the game's
  // construction on. OwnEverything needs the game to be there.
  void SetUp(benchmark::State&) override {
    setenv("TMPDIR", ".", 1);  // on a real disk, unlike /tmp
    HeadlessGame::isQuiet = true;
    game.emplace();
    OwnEverything();
  }
  void TearDown(benchmark::State&) override { game.reset(); }

  // Hands both refreshes 1000 milliseconds. It doesn't move the wall clock; WeekOfTicksAndSales
  // does that itself.
  static void Tick() {
    RefreshMgr::instance->RealOnEachMainRefresh(1000);
    RefreshMgr::instance->RealOnEachCountDownRefresh(1000);
  }
  // Pays out what all showrooms together earn online in one second, as coins and as the same
  // amount of experience.
  static void Sell() {
    const BigNumber earning = StoreSceneEarningSvr::INSTANCE->GetOnlineAllStoreScenePerSecondEarning();
    UserSvr::INSTANCE->IncreaseCoin(earning, CoinIncreaseReasonEnum::UNLOCK_SCENE_EARNING, true);
    UserSvr::INSTANCE->IncreaseExp(earning);
  }
  std::optional<HeadlessGame> game;
};

BENCHMARK_DEFINE_F(LongGame, TickOfAllServices)(benchmark::State& state) {
  for (auto _ : state) Tick();
}
BENCHMARK_REGISTER_F(LongGame, TickOfAllServices)->Unit(benchmark::kMicrosecond);

BENCHMARK_DEFINE_F(LongGame, EarningOfTenShowrooms)(benchmark::State& state) {
  for (auto _ : state) Sell();
}
BENCHMARK_REGISTER_F(LongGame, EarningOfTenShowrooms)->Unit(benchmark::kMicrosecond);

BENCHMARK_DEFINE_F(LongGame, SaveOfAllServices)(benchmark::State& state) {
  for (auto _ : state) MainSvr::INSTANCE->SaveAllDataRightNow();
}
BENCHMARK_REGISTER_F(LongGame, SaveOfAllServices)->Unit(benchmark::kMicrosecond);

BENCHMARK_DEFINE_F(LongGame, WeekOfTicksAndSales)(benchmark::State& state) {
  for (auto _ : state) {
    for (int second = 0; second < 7 * 86400; ++second) {
      // The clock goes on before the services are refreshed, so they run at the new second. A week
      // makes 7 * 86400 = 604800 rounds, which is why one iteration is enough.
      wallClock.Step(1000);
      Tick();
      Sell();
    }
  }
}
BENCHMARK_REGISTER_F(LongGame, WeekOfTicksAndSales)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
}  // namespace Tamber
