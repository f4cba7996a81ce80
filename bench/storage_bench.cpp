/*
 * Measures how long SqliteStorage takes to save one record, to save 41 of them in one transaction,
 * and to load one. The fixture opens a new database in a temporary folder before each run and
 * deletes it afterwards. Only the loops over state are timed, not this preparation.
 */
#include <benchmark/benchmark.h>

#include "engine/platform/application.h"
#include "framework/big_number.h"
#include "framework/sqlite_storage.h"

namespace {

using namespace Quillon;

struct Car {
  int id = 0, level = 0;
  BigNumber price = 1234.5;
  FIELDS(Car, id, level, price)
};

// About as large as the record of a long game.
struct Service {
  int turn = 0;
  std::vector<Car> cars = std::vector<Car>(30);
  FIELDS(Service, turn, cars)
};

constexpr int SERVICES = 41;

class SavedGame : public benchmark::Fixture {
 public:
  void SetUp(benchmark::State&) override {
    EnableLog(false);
    char folder[] = "showroom-bench-XXXXXX";  // on a real disk, unlike /tmp
    application.dataFolder = mkdtemp(folder);
    storage.emplace().Init("visitor", false);
  }
  void TearDown(benchmark::State&) override {
    // The storage goes first, so that it no longer uses the folder when that is deleted.
    storage.reset();
    std::filesystem::remove_all(application.dataFolder);
  }
  void SaveNext() {
    service.turn++;
    // Goes round 41 names: turn 40 writes service40, turn 41 writes service0. So 41 calls in a row
    // write each name once.
    storage->Save("service" + std::to_string(service.turn % SERVICES), service);
  }
  std::optional<SqliteStorage> storage;
  Service service;
};

BENCHMARK_DEFINE_F(SavedGame, SaveOfOneRecord)(benchmark::State& state) {
  for (auto _ : state) SaveNext();
}
BENCHMARK_REGISTER_F(SavedGame, SaveOfOneRecord)->Unit(benchmark::kMicrosecond);

BENCHMARK_DEFINE_F(SavedGame, SaveOfAllRecordsOnPause)(benchmark::State& state) {
  for (auto _ : state) {
    storage->SaveInTransaction([&] {
      for (int i = 0; i < SERVICES; ++i) SaveNext();
    });
  }
}
BENCHMARK_REGISTER_F(SavedGame, SaveOfAllRecordsOnPause)->Unit(benchmark::kMicrosecond);

BENCHMARK_DEFINE_F(SavedGame, LoadOfOneRecord)(benchmark::State& state) {
  // Saved before the timed loop, so that each load finds a full record.
  storage->Save("car", service);
  for (auto _ : state) benchmark::DoNotOptimize(storage->Load<Service>("car"));
}
BENCHMARK_REGISTER_F(SavedGame, LoadOfOneRecord)->Unit(benchmark::kMicrosecond);

}  // namespace
