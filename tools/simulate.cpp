// Shows the pace of the game: what a keen player has bought and reached by the end of each day. On demand it
// leaves his saved games, so that every screen can be looked at as a new, a middling and a rich player sees
// it.

#include <fmt/core.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <CLI/CLI.hpp>
#include <functional>
#include <map>
#include <optional>
#include <span>

#include "data/constants/racing_module_config.h"
#include "data/constants/store_scene_module_config.h"
#include "data/tables/car_config_accessor.h"
#include "engine/time/random.h"
#include "services/store_scene_svr.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"
#include "simulation/live/live_player.h"
#include "simulation/live/worth.h"
#include "simulation/race_ranks.h"

using namespace Tamber;

namespace {

std::string Clock(double second) {
  const int minute = static_cast<int>(second / 60);
  return fmt::format("{}:{:02}", minute / 60, minute % 60);
}

std::string Count(std::span<const SimulatedPlayer::Purchase> purchases) {
  std::map<std::string, int> counts;
  for (const auto& purchase : purchases) ++counts[purchase.name];
  std::string text;
  for (const auto& [name, count] : counts) text += fmt::format("  {} {}", count, name);
  return text;
}

double LongestWait(std::span<const SimulatedPlayer::Purchase> purchases) {
  double longest = 0;
  for (const auto& purchase : purchases) longest = std::max(longest, purchase.waitedSecond);
  return longest;
}

// In the first minutes after that second of play.
double LongestWait(const SimulatedPlayer& player, double start, double minutes) {
  double longest = 0;
  for (const auto& purchase : player.purchases) {
    const double waitsSince = purchase.playedSecond - purchase.waitedSecond;
    if (waitsSince >= start && waitsSince < start + minutes * 60) {
      longest = std::max(longest, purchase.waitedSecond);
    }
  }
  return longest;
}

// What the first minutes bring, and when he has enough of them.
void PrintFirstSession(std::uint32_t luck) {
  HeadlessGame game;
  dice.Seed(luck);
  LivePlayer player(game);
  player.PlaySession();
  fmt::print("The first session lasts {}, the second showroom opens after {}:", Clock(player.playedSecond),
             player.openings.size() > 1 ? Clock(player.openings[1].playedSecond) : "it");
  int minute = -1;
  for (const auto& purchase : player.purchases) {
    if (const int now = static_cast<int>(purchase.playedSecond / 60); now != minute) {
      fmt::print("\n{:>4} ", minute = now);
    }
    fmt::print(" {},", purchase.name);
  }
  fmt::print("\n\n");
}

constexpr const char* DAYS_HEADER =
    "                                                         in the first 10 minutes\n"
    "Day  showroom  level  minutes played    longest wait  longest wait  that matter  next after leaving"
    "  coins a minute  bought";

void PrintNextDay(int day, SimulatedPlayer& player) {
  const std::size_t boughtBefore = player.purchases.size(), sessionsBefore = player.sessions.size();
  player.LiveDay();
  const auto purchases = std::span(player.purchases).subspan(boughtBefore);
  std::string sessions;
  double next = 0;
  for (const auto& session : std::span(player.sessions).subspan(sessionsBefore)) {
    sessions += fmt::format("{:>4.0f}", session.seconds / 60);
    next = std::max(next, session.nextPurchase);
  }
  const auto& morning = player.mornings.back();
  fmt::print("{:>3}  {:>8}  {:>5}  {}  {:>8.1f} min  {:>10.0f} s  {:>11}  {:>14.0f} min  {:>14} {}\n", day,
             player.openings.size(), UserSvr::INSTANCE->GetLevel(), sessions, LongestWait(purchases) / 60,
             morning.longestWait, morning.mattering, next / 60,
             UserSvr::INSTANCE->GetHighestSceneEarningPerMin().GetShowString(), Count(purchases));
}

// The poorest of them, but for the very first and those after the last launch.
void PrintMornings(std::span<const SimulatedPlayer::Morning> mornings) {
  const std::size_t launches =
      static_cast<std::size_t>(CarConfigAccessor::INSTANCE->GetSingleRocket()->GetTotalLaunchStage());
  for (const bool isLastOpen : {false, true}) {
    int mattering = 0, count = 0;
    double longestWait = 0;
    for (const auto& morning : mornings.subspan(1)) {
      if (morning.launches == launches ||
          isLastOpen != (morning.showrooms == StoreSceneModuleConfig::SCENE_MAX_COUNT)) {
        continue;
      }
      mattering = count++ == 0 ? morning.mattering : std::min(mattering, morning.mattering);
      longestWait = std::max(longestWait, morning.longestWait);
    }
    if (count == 0) continue;
    fmt::print(
        "{} mornings {} the last showroom: at least {} purchases that matter, at most {:.0f} s between two\n",
        count, isLastOpen ? "with" : "before", mattering, longestWait);
  }
}

void PrintShowrooms(const SimulatedPlayer& player) {
  fmt::print("\n{:42}{:>32}{:>34}\n", "", "hours of play", "longest wait in its first");
  fmt::print(
      "Showroom  player level  days since the start  since the one before    10 minutes    30 minutes\n");
  double before = 0;
  for (std::size_t i = 0; i < player.openings.size(); ++i) {
    const auto& [played, second, level] = player.openings[i];
    fmt::print("{:>8}  {:>12}  {:>20.1f}  {:>20}  {:>10.0f} s  {:>10.0f} s\n", i + 1, level, second / 86400,
               Clock(played - before), LongestWait(player, played, 10), LongestWait(player, played, 30));
    before = played;
  }
  for (const auto& purchase : player.purchases) {
    if (purchase.name == "new car" && purchase.raise < -1) {
      fmt::print("A new car in showroom {} lowers his earnings by {:.1f} %.\n", purchase.sceneId,
                 -purchase.raise);
    }
  }
  for (const double launch : player.launches)
    fmt::print("A rocket flies after {:.1f} days.\n", launch / 86400);
}

// Coins in minutes of what all showrooms earn by themselves.
void PrintYields(const SimulatedPlayer& player) {
  fmt::print("\n{:<24}{:>8}{:>10}{:>14}{:>10}{:>14}{:>6}\n", "", "minutes", "earning", "in a minute", "raise",
             "diamonds in", "out");
  int diamondsIn = 0, diamondsOut = 0;
  for (const auto& [name, yield] : player.books) {
    const double minutes = yield.seconds / 60, earned = yield.earnedSeconds / 60;
    fmt::print("{:<24}{:>8.0f}{:>10.0f}{:>14}{:>8.0f} %{:>14}{:>6}\n", name, minutes, earned,
               minutes > 0 ? fmt::format("{:.1f}", earned / minutes) : "", yield.raise, yield.diamondsIn,
               yield.diamondsOut);
    diamondsIn += yield.diamondsIn;
    diamondsOut += yield.diamondsOut;
  }
  fmt::print("{:<24}{:>56}{:>6}\n\n", "all", diamondsIn, diamondsOut);
}

// His ranks in all races that he may be offered that evening, with all taps missed, ordinary, good and perfect.
std::string DescribeRaces(int day) {
  using Rules = RacingModuleConfig;
  std::string text = fmt::format("{:>3}", day);
  for (const float accuracy :
       {Rules::BAD_ACCURACY, Rules::NORMAL_ACCURACY, Rules::GOOD_ACCURACY, Rules::PERFECT_ACCURACY}) {
    std::string ranks;
    for (const int rank : GetRaceRanks(accuracy)) ranks += fmt::format(" {}", rank);
    text += fmt::format("  {:<25}", ranks);
  }
  return text + '\n';
}

enum class Habit { NONE, WATCHES_ADVERTISEMENTS, SAVES, STAYS_ON_NEWEST_FLOOR };

const char* Describe(Habit habit) {
  switch (habit) {
    case Habit::WATCHES_ADVERTISEMENTS:
      return "Who also watches every advertisement:";
    case Habit::SAVES:
      return "Who saves for what pays back soonest:";
    case Habit::STAYS_ON_NEWEST_FLOOR:
      return "Who buys in the newest showroom only:";
    default:
      return "Who buys as soon as he can:";
  }
}

void PrintLife(int days, std::uint32_t luck, Habit habit) {
  HeadlessGame game({.year = 2026, .month = 3, .day = 2, .hour = 8});
  dice.Seed(luck);
  LivePlayer player(game);
  player.watchesAdvertisements = habit == Habit::WATCHES_ADVERTISEMENTS;
  player.savesForTheBest = habit == Habit::SAVES;
  player.staysOnNewestFloor = habit == Habit::STAYS_ON_NEWEST_FLOOR;
  fmt::print("{}\n{}\n", Describe(habit), DAYS_HEADER);
  std::string races;
  for (int day = 1; day <= days; ++day) {
    PrintNextDay(day, player);
    races += DescribeRaces(day);
  }
  fmt::print("\n{:3}  {:25}  {:25}  {:25}  {:25}\n{}", "Day", "Races: taps missed", "ordinary", "good",
             "perfect", races);
  PrintMornings(player.mornings);
  PrintShowrooms(player);
  PrintYields(player);
}

// What it is worth to look at a showroom, and to take part in it.
void PrintWorth() {
  constexpr double SECONDS = 1200;
  fmt::print("Coins a second   bought   passive   watched          taking part\n");
  for (int sceneId = 1; sceneId < StoreSceneModuleConfig::SCENE_MAX_COUNT; ++sceneId) {
    for (const double share : {0.0, 0.25, 0.5, 0.75, 1.0}) {
      const Worth worth = MeasureWorth(sceneId, share, SECONDS);
      fmt::print("showroom {:>2}      {:>5.0f} %  {:>8}  {:>8} ({:>4.1f} x)  {:>8} ({:>4.1f} x)\n", sceneId,
                 share * 100, BigNumber(worth.passive).GetShowString(),
                 BigNumber(worth.watched).GetShowString(), worth.watched / worth.passive,
                 BigNumber(worth.played).GetShowString(), worth.played / worth.passive);
    }
  }
}

DateTime DaysAgo(int days, int hour) {
  constexpr std::int64_t DAY_MS = 86'400'000;
  const DateTime date = DateUtil::ConvertIntDateTime(DateUtil::GetCurMillisecond() - days * DAY_MS);
  return {.year = date.year, .month = date.month, .day = date.day, .hour = hour};
}

// The latest session is yesterday evening, so that the player of a saved game comes back after a night.
void SaveNewPlayer(const std::filesystem::path& folder, std::uint32_t luck) {
  constexpr int FIRST_SECONDS = 300;
  HeadlessGame game(DaysAgo(1, 20));
  dice.Seed(luck);
  SimulatedPlayer player(game);
  TutorialSvr::INSTANCE->FinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  while (player.playedSecond < FIRST_SECONDS) player.PlaySecond();
  game.SaveTo(folder);
}

// Of all that he has been playing.
void FinishLessons() {
  using enum HardTutorialTypeEnum;
  using enum TutorialPositionEnum;
  const auto isOpen = [](auto feature) { return StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(feature); };
  TutorialSvr& lessons = *TutorialSvr::INSTANCE;
  if (isOpen(FunctionTypeEnum::CAR_MODEL)) lessons.FinishHardTutorial(CAR_MODEL);
  if (isOpen(FunctionTypeEnum::RACING_CAR)) lessons.FinishHardTutorial(RACING_SCENE_START_CONTEST);
  if (isOpen(FunctionTypeEnum::EXPLORE)) lessons.FinishSoftTutorial(EXPLORE);
  if (isOpen(FunctionTypeEnum::AFTER_SELL)) lessons.FinishSoftTutorial(UNLOCK_AFTER_SELL);
}

void SaveDays(int days, std::uint32_t luck, const std::function<void(int day, HeadlessGame& game)>& save) {
  HeadlessGame game(DaysAgo(days, 8));
  dice.Seed(luck);
  LivePlayer player(game);
  for (int day = 1; day <= days; ++day) {
    PrintNextDay(day, player);
    FinishLessons();
    save(day, game);
  }
}

// Lets them run beside each other, in processes of their own, as there is one game in each.
void PrintTogether(const std::vector<std::function<void()>>& reports) {
  std::vector<FILE*> files;
  for (const auto& report : reports) {
    FILE* file = files.emplace_back(std::tmpfile());
    if (fork() != 0) continue;
    dup2(fileno(file), STDOUT_FILENO);
    report();
    std::fflush(stdout);
    _exit(0);
  }
  while (wait(nullptr) > 0) {
  }
  for (FILE* file : files) {
    std::rewind(file);
    for (int letter = std::fgetc(file); letter != EOF; letter = std::fgetc(file)) std::putchar(letter);
  }
}

}  // namespace

int main(int count, char** arguments) {
  int days = 10;
  std::optional<int> onlyDay;
  std::filesystem::path folder;
  std::uint32_t luck = 1;
  CLI::App app("Shows the pace of the game: what a keen player has reached by the end of each day.",
               "simulate");
  app.add_option("DAYS", days, "How many days he plays")->check(CLI::Range(1, 1000))->capture_default_str();
  app.add_option("--seed", luck, "How the dice fall")->capture_default_str();
  bool showsWorth = false;
  app.add_flag("--worth", showsWorth,
               "Compare what showrooms earn with nobody, a watcher and a player in them");
  auto* save = app.add_option("--save", folder, "Leave his saved games in DIR/day-1, DIR/day-2 ...")
                   ->type_name("DIR")
                   ->check(CLI::NonexistentPath);
  app.add_option("--day", onlyDay,
                 "Leave only that evening's, in DIR itself; 0 is after the first five minutes")
      ->check(CLI::Range(0, 1000))
      ->needs(save);
  app.footer(
      "The last saved game is left yesterday evening, and each one before it a day earlier. To look at the "
      "game\n"
      "with one of them, which changes it, as on the morning after day 5 of 10:\n"
      "  showroom --data DIR/day-5 --clock \"$(date -d '5 days ago 8:00' +%FT%T)\"");
  CLI11_PARSE(app, count, arguments);
  HeadlessGame::isQuiet = true;
  if (showsWorth) {
    PrintWorth();
  } else if (folder.empty()) {
    const auto life = [=](Habit habit) { return [=] { PrintLife(days, luck, habit); }; };
    PrintTogether({[=] { PrintFirstSession(luck); }, life(Habit::NONE), life(Habit::WATCHES_ADVERTISEMENTS),
                   life(Habit::SAVES), life(Habit::STAYS_ON_NEWEST_FLOOR)});
  } else if (onlyDay == 0) {
    SaveNewPlayer(folder, luck);
  } else {
    SaveDays(onlyDay.value_or(days), luck, [&](int day, HeadlessGame& game) {
      if (!onlyDay) game.SaveTo(folder / fmt::format("day-{}", day));
      if (onlyDay == day) game.SaveTo(folder);
    });
  }
}
