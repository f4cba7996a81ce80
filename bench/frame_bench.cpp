#include <benchmark/benchmark.h>
#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <thread>

#include "data/constants/store_scene_module_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/gpu_renderer.h"
#include "engine/drawing/job_queue.h"
#include "engine/drawing/left_out.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/software_renderer.h"
#include "engine/objects/world.h"
#include "engine/platform/application.h"
#include "engine/platform/log.h"
#include "engine/platform/memory.h"
#include "engine/time/random.h"
#include "home/home_camera_mgr.h"
#include "home/hot_sell/hot_sell_mgr.h"
#include "scene/guest/guest.h"
#include "scene/guest/guest_mgr.h"
#include "scene/store_scene_mgr.h"
#include "services/after_sell_svr.h"
#include "services/explore_svr.h"
#include "services/global_buff_svr.h"
#include "services/hot_sell_svr.h"
#include "services/main_svr.h"
#include "services/racing_contest_svr.h"
#include "services/test_drive_svr.h"
#include "services/user_svr.h"
#include "shell/window_mgr.h"
#include "simulation/live/ledger.h"
#include "simulation/offer.h"
#include "windows/after_sell/after_sell_window.h"
#include "windows/car_model/car_model_window.h"
#include "windows/change_skin/change_skin_window.h"
#include "windows/explore/explore_window.h"
#include "windows/racing/racing_game_event_window.h"
#include "windows/racing/racing_game_window.h"
#include "windows/test_drive/test_drive_window.h"

// Whole frames of the real game, in which the player owns everything. The figures in the names are the
// window's size.

namespace {

using namespace Tamber;

constexpr double FRAME_MS = 1000.0 / 60;

class LivingGame {
 public:
  LivingGame(std::int64_t width, std::int64_t height) {
    GiveBackLargeBlocks();
    std::string folder = std::filesystem::temp_directory_path() / "showroom-XXXXXX";
    application.dataFolder = mkdtemp(folder.data());
    EnableLog(false);
    dice.Seed(1);  // the same guests in every run
    screen.SetSize(static_cast<int>(width), static_cast<int>(height));
    world_.emplace();
    for (int start = 0; start < 2; ++start) {  // what is owned furnishes the next one
      world_->LoadScene("Home");
      Run(5);
      OwnEverything();
    }
    // Nobody has so much money that his purse has to look for a smaller font.
    UserSvr::INSTANCE->ReduceCoin(UserSvr::INSTANCE->GetCoin(), CoinReduceReasonEnum::UNKNOWN);
    HomeCameraMgr::instance->GoToStoreScene(1, 0);
    Run(5);
  }
  ~LivingGame() {
    world_.reset();
    MainSvr::Reset();
    EnableLog(true);
    screen.SetSize(static_cast<int>(Screen::DESIGN_WIDTH), static_cast<int>(Screen::DESIGN_HEIGHT));
    std::filesystem::remove_all(application.dataFolder);
    application = {};
  }
  void Run(double seconds) {
    for (double time = 0; time < seconds; time += FRAME_MS / 1000) world_->Frame(FRAME_MS / 1000);
  }
  World& GetWorld() { return *world_; }

 private:
  std::optional<World> world_;
};

// VmRSS is what the program takes now, VmHWM the most that it ever took.
double MemoryInMb(std::string_view name) {
  std::ifstream status("/proc/self/status");
  for (std::string line; std::getline(status, line);) {
    if (line.starts_with(name)) return std::stod(line.substr(name.size() + 1)) / 1024;
  }
  return 0;
}

// Of the processor, on this thread or on all of them.
double MillisecondsOf(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

// Adds what the work takes of the processor.
template <class Work>
void Measure(clockid_t clock, double& sum, Work&& work) {
  const double start = MillisecondsOf(clock);
  work();
  sum += MillisecondsOf(clock) - start;
}

void Report(benchmark::State& state, double playing, double listing, double showing) {
  const auto frames = static_cast<double>(state.iterations());
  state.counters["play_ms"] = playing / frames;
  state.counters["list_ms"] = listing / frames;
  state.counters["show_ms"] = showing / frames;
  state.counters["%_of_a_core"] = 100 * (playing + listing + showing) / frames / FRAME_MS;
}

// Without a graphics card, with the work of all cores.
void MeasurePainted(benchmark::State& state, LivingGame& game, int framesBefore) {
  SoftwareRenderer renderer;
  renderer.isThrifty = true;
  DrawList list;
  double playing = 0, listing = 0, painting = 0;
  const auto frame = [&] {
    Measure(CLOCK_THREAD_CPUTIME_ID, playing, [&] { game.GetWorld().Frame(FRAME_MS / 1000); });
    Measure(CLOCK_THREAD_CPUTIME_ID, listing, [&] { DrawWorld(list); });
    FinishJobs();
    Measure(CLOCK_PROCESS_CPUTIME_ID, painting, [&] {
      renderer.Paint(list, screen.width, screen.height, {0, 0, 0, 1});
    });
  };
  for (int i = 0; i < framesBefore; ++i) frame();
  playing = listing = painting = 0;
  for (auto _ : state) frame();
  Report(state, playing, listing, painting);
}

void AtRestPainted(benchmark::State& state) {
  LivingGame game(state.range(0), state.range(1));
  MeasurePainted(state, game, 300);
}
BENCHMARK(AtRestPainted)
    ->Args({750, 1334})
    ->Args({1214, 2160})
    ->Iterations(3000)
    ->Unit(benchmark::kMillisecond);

// The same beside a card: until all is handed over. Mesa plays the card, in a window of a single pixel, and
// what it does there is not counted.
void AtRestByCard(benchmark::State& state) {
  LivingGame game(state.range(0), state.range(1));
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  SDL_InitSubSystem(SDL_INIT_VIDEO);
  SDL_Window* window = SDL_CreateWindow("", 0, 0, 1, 1, SDL_WINDOW_OPENGL);
  SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
  double playing = 0, listing = 0, handing = 0;
  {
    GpuRenderer card(renderer);
    DrawList list;
    const auto frame = [&] {
      Measure(CLOCK_THREAD_CPUTIME_ID, playing, [&] { game.GetWorld().Frame(FRAME_MS / 1000); });
      Measure(CLOCK_THREAD_CPUTIME_ID, listing, [&] { DrawWorld(list); });
      Measure(CLOCK_THREAD_CPUTIME_ID, handing, [&] { card.Draw(list, {0, 0, 0, 1}); });
      std::uint32_t pixel = 0;  // asking for it waits until Mesa has done its part
      SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, &pixel, 4);
    };
    for (int i = 0; i < 300; ++i) frame();
    playing = listing = handing = 0;
    for (auto _ : state) frame();
  }
  Report(state, playing, listing, handing);
  SDL_DestroyRenderer(renderer);
  SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}
BENCHMARK(AtRestByCard)
    ->Args({750, 1334})
    ->Args({1214, 2160})
    ->Iterations(3000)
    ->Unit(benchmark::kMillisecond);

// As many guests as ever come at once. Those who find neither a seat nor a place in the line walk about.
void Crowd(const StoreSceneFacade& showroom) {
  constexpr int GUESTS = 30;
  constexpr float LONG_WAY = 1e5f;
  while (showroom.guestMgr->GetGuestCnt() < GUESTS) {
    Guest* guest = showroom.guestMgr->CreateSmallGuest();
    const Vec2 place = showroom.storeScene->GetObject().Position();
    guest->SetPos(place + Vec2{dice.Real(-3, 3), dice.Real(-5, 2)});
    guest->AniWalk();
    guest->MoveTo(place, LONG_WAY, nullptr, Ease::LINEAR);
  }
}

// Full showrooms at work, without the painting: one, or the most that can run at once. The difference to the
// same showrooms standing still is what their life costs.
void FullShowrooms(benchmark::State& state) {
  constexpr int NEWEST = StoreSceneModuleConfig::SCENE_MAX_COUNT;
  LivingGame game(750, 1334);
  const StoreSceneMgr& column = *StoreSceneMgr::instance;
  const bool isOne = state.range(0) == 1;
  HomeCameraMgr::instance->GoToStoreScene(isOne ? NEWEST : NEWEST - 2, 0);  // its neighbours are there, too
  game.Run(15);
  std::vector<StoreSceneInner*> showrooms;
  column.IterateStoreSceneInnerList([&](StoreSceneInner& inner) {
    if (inner.GetFacade() && (!isOne || inner.SceneId() == NEWEST)) showrooms.push_back(&inner);
  });
  DrawList list;
  double playing = 0, listing = 0;
  const auto run = [&](int frames, bool isRunning) {
    playing = listing = 0;
    for (int i = 0; i < frames; ++i) {
      for (StoreSceneInner* showroom : showrooms) {
        showroom->SceneRunState(isRunning);
        Crowd(*showroom->GetFacade());
      }
      Measure(CLOCK_THREAD_CPUTIME_ID, playing, [&] { game.GetWorld().Frame(FRAME_MS / 1000); });
      Measure(CLOCK_THREAD_CPUTIME_ID, listing, [&] { DrawWorld(list); });
    }
    playing /= frames;
    listing /= frames;
  };
  run(300, true);
  constexpr int FRAMES = 2000;
  const Ledger ledger;
  for (auto _ : state) run(FRAMES, true);
  state.counters["sales"] = ledger.sales;
  state.counters["showrooms"] = static_cast<double>(showrooms.size());
  state.counters["frame_ms"] = playing + listing;
  state.counters["list_ms"] = listing;
  const double living = playing;
  run(FRAMES, false);
  state.counters["life_ms"] = living - playing;
}
BENCHMARK(FullShowrooms)->Arg(1)->Arg(4)->Iterations(1)->Unit(benchmark::kMillisecond);

// A fever at its height: everybody buys and hops, and coins and stars fly.
void FeverPainted(benchmark::State& state) {
  constexpr int HOUR_MS = 3600000, ANNOUNCEMENT = 6 * 60;  // frames
  LivingGame game(state.range(0), state.range(1));
  // Else it would be offered first.
  GlobalBuffSvr::INSTANCE->EnableBuff(GlobalBuffTypeEnum::DOUBLE_EARNING, HOUR_MS);
  HotSellSvr::INSTANCE->CheatSetStarFull();
  HotSellMgr::instance->HotSellCheck();
  MeasurePainted(state, game, ANNOUNCEMENT);
  if (!HotSellSvr::INSTANCE->hotSelling) state.SkipWithError("no fever");
}
BENCHMARK(FeverPainted)
    ->Args({750, 1334})
    ->Args({1214, 2160})
    ->Iterations(1200)
    ->Unit(benchmark::kMillisecond);

// The workshop with four cars in work.
void WorkshopPainted(benchmark::State& state) {
  constexpr int COMING = 3 * 60;  // frames
  LivingGame game(state.range(0), state.range(1));
  AfterSellSvr& lanes = *AfterSellSvr::INSTANCE;
  for (const auto& lane : AfterSellConfigAccessor::INSTANCE->GetAllLaneConfig()) {
    const bool isWash = lane.BelongTo(AfterSellCarLaneTypeEnum::WASH);
    const auto type = isWash ? ItemTypeEnum::AFTER_SELL_WASH_PROP : ItemTypeEnum::AFTER_SELL_REPAIR_PROP;
    const int first = isWash ? 2001 : 1003;
    std::vector<ItemConfig> demands;
    for (int id = first; id < first + 4; ++id) demands.push_back({.type = type, .id = id, .number = 1});
    lanes.CheatCallGuest(lane.id, 15 + lane.id, demands);
    lanes.AcceptGuest(lane.id);
    for (const ItemConfig& demand : demands) lanes.PickProp(demand, {});
  }
  WindowMgr::instance->Show<AfterSellWindow>(1);
  MeasurePainted(state, game, COMING);
  if (lanes.CheckNeedNotice()) state.SkipWithError("the work has ended");
}
BENCHMARK(WorkshopPainted)
    ->Args({750, 1334})
    ->Args({1214, 2160})
    ->Iterations(480)
    ->Unit(benchmark::kMillisecond);

// A ride with a guest, in which the whole picture rolls by. The figure after the size is the road.
void TestDrivePainted(benchmark::State& state) {
  LivingGame game(state.range(0), state.range(1));
  TestDriveSvr::INSTANCE->CheatSetGuestRefreshFinish();
  game.Run(3);
  Guest* guest =
      StoreSceneMgr::instance->GetNewestInner()->GetFacade()->guestMgr->CreateTestDriveSmallGuest();
  TestDriveSvr::INSTANCE->GuestWaitInQueue();
  auto* ride = WindowMgr::instance->Show<TestDriveWindow>(1);
  ride->Init(*guest);
  game.Run(2);
  ride->testDriveGuestTalk->Hide();
  ride->ChangeByChoose({.type = ItemTypeEnum::CAR, .id = 1}, 3);
  ride->ChangeByChoose({.type = ItemTypeEnum::TEST_DRIVE_ROAD, .id = static_cast<int>(state.range(2))}, -1);
  ride->SetCanMove(true);
  MeasurePainted(state, game, 300);
}
BENCHMARK(TestDrivePainted)
    ->Args({750, 1334, 1})
    ->Args({750, 1334, 4})
    ->Args({1214, 2160, 1})
    ->Iterations(1200)
    ->Unit(benchmark::kMillisecond);

// The first exploration, which has no bomb: card after card is turned, and the walk goes from place to place.
void ExploringPainted(benchmark::State& state) {
  constexpr int OPENING = 5 * 60;  // frames
  constexpr double STOP_SECONDS = 6;
  LivingGame game(state.range(0), state.range(1));
  ExploreSvr::INSTANCE->StartExplore();
  auto* walk = WindowMgr::instance->Show<ExploreWindow>(1);
  walk->CallEvery(STOP_SECONDS, STOP_SECONDS, [walk] { walk->itemList.front()->OnClick(); });
  MeasurePainted(state, game, OPENING);
}
BENCHMARK(ExploringPainted)
    ->Args({750, 1334})
    ->Args({1214, 2160})
    ->Iterations(1500)
    ->Unit(benchmark::kMillisecond);

// How long the frame takes in which a window opens, and the longest one of the three seconds after that, in
// which `use` gets their share from 0 to 1. Pictures that aren't painted yet follow.
void OpenAndUse(benchmark::State& state, const std::function<void()>& open,
                const std::function<void(float)>& use) {
  constexpr int FRAMES = 180;
  LivingGame game(state.range(0), state.range(1));
  SoftwareRenderer renderer;
  renderer.isThrifty = true;
  DrawList list;
  const auto frame = [&](const std::function<void()>& before) {
    double time = 0;
    Measure(CLOCK_THREAD_CPUTIME_ID, time, [&] {
      before();
      game.GetWorld().Frame(FRAME_MS / 1000);
      DrawWorld(list);
      renderer.Paint(list, screen.width, screen.height, {0, 0, 0, 1});
    });
    std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(FRAME_MS));
    return time;
  };
  for (auto _ : state) {
    for (int i = 0; i < FRAMES; ++i) frame([] {});
    state.counters["open_ms"] = frame(open);
    double longest = 0;
    for (int i = 0; i < FRAMES; ++i) {
      longest = std::max(longest, frame([&] { use(static_cast<float>(i) / FRAMES); }));
    }
    state.counters["longest_ms"] = longest;
  }
}

// The colour eggs of the first showroom.
void EggsOpen(benchmark::State& state) {
  OpenAndUse(
      state, [] { WindowMgr::instance->Show<ChangeSkinWindow>(1)->Init(1, 0); }, [](float) {});
}
BENCHMARK(EggsOpen)->Args({750, 1334})->Args({1214, 2160})->Iterations(1)->Unit(benchmark::kMillisecond);

// The collection with all car models in it, scrolled to its end.
void CollectionOpensAndScrolls(benchmark::State& state) {
  OpenAndUse(
      state, [] { WindowMgr::instance->Show<CarModelWindow>(1); },
      [](float share) {
        CarModelWindow::instance->dishScrollRect->SetNormalizedPosition({0, share});
      });
}
BENCHMARK(CollectionOpensAndScrolls)
    ->Args({750, 1334})
    ->Args({1214, 2160})
    ->Iterations(1)
    ->Unit(benchmark::kSecond);

// A race in which the player answers every drive event.
void StartRace() {
  RacingContestSvr::INSTANCE->CheatAddContestNum(1);
  auto* race = WindowMgr::instance->Show<RacingGameWindow>(1);
  race->Init(*RacingCarConfigAccessor::INSTANCE->GetRacingCarConfigById(1), false, 1);
  race->CallEvery(1, 1, [] {
    auto* event = WindowMgr::instance->GetObject().GetBelow<RacingGameEventWindow>();
    if (event) event->OnStopSliderBtnClick();
  });
}

// From full speed on.
void RacePainted(benchmark::State& state) {
  constexpr int START = 7 * 60;  // frames
  LivingGame game(state.range(0), state.range(1));
  StartRace();
  MeasurePainted(state, game, START);
  if (!RacingContestSvr::INSTANCE->GetCurrentContestId()) state.SkipWithError("no race");
}
BENCHMARK(RacePainted)
    ->Args({750, 1334})
    ->Args({1214, 2160})
    ->Iterations(1200)
    ->Unit(benchmark::kMillisecond);

// Paints at 60 frames to the second, without a graphics card, and tells what a player would notice: the longest
// frame, and how many took longer than a sixtieth ("late"). In "gaps" of the frames a picture was still missing.
class Watcher {
 public:
  explicit Watcher(LivingGame& game) : game_(game) { renderer_.isThrifty = true; }

  void Pass(double seconds, bool isMeasured) {
    for (double time = 0; time < seconds; time += FRAME_MS / 1000) {
      const auto start = std::chrono::steady_clock::now();
      game_.GetWorld().Frame(FRAME_MS / 1000);
      DrawWorld(list_);
      renderer_.Paint(list_, screen.width, screen.height, {});
      const std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - start;
      if (isMeasured) {
        frames_.push_back(took.count());
        gaps_ += isPictureLeftOut;
      }
      std::this_thread::sleep_until(start + std::chrono::duration<double, std::milli>(FRAME_MS));
    }
  }

  void Report(benchmark::State& state) {
    std::ranges::sort(frames_);
    state.counters["gaps"] = gaps_;
    state.counters["median_ms"] = frames_[frames_.size() / 2];
    state.counters["worst_ms"] = frames_.back();
    state.counters["late"] = static_cast<double>(frames_.end() - std::ranges::upper_bound(frames_, FRAME_MS));
  }

 private:
  LivingGame& game_;
  SoftwareRenderer renderer_;
  DrawList list_;
  std::vector<double> frames_;
  int gaps_ = 0;
};

// The camera hastes up through all ten showrooms, rests, and comes down again.
void ThroughTheColumn(benchmark::State& state) {
  constexpr float WAY = 5, REST = 10;  // seconds
  LivingGame game(state.range(0), state.range(1));
  Watcher watcher(game);
  for (auto _ : state) {
    watcher.Pass(REST, false);
    for (const int sceneId : {10, 1}) {
      HomeCameraMgr::instance->GoToStoreScene(sceneId, WAY);
      watcher.Pass(WAY, true);
      watcher.Pass(REST, false);
    }
  }
  watcher.Report(state);
  state.counters["MB"] = MemoryInMb("VmRSS");
  state.counters["most_MB"] = MemoryInMb("VmHWM");
}
BENCHMARK(ThroughTheColumn)->Args({750, 1334})->Args({1214, 2160})->Iterations(1)->Unit(benchmark::kSecond);

// A race from its opening to its end.
void WholeRace(benchmark::State& state) {
  constexpr double REST = 3, RACE = 40;  // seconds
  LivingGame game(state.range(0), state.range(1));
  Watcher watcher(game);
  for (auto _ : state) {
    watcher.Pass(REST, false);
    const auto start = std::chrono::steady_clock::now();
    StartRace();
    const std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - start;
    state.counters["open_ms"] = took.count();
    watcher.Pass(RACE, true);
  }
  watcher.Report(state);
}
BENCHMARK(WholeRace)->Args({750, 1334})->Args({1214, 2160})->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
