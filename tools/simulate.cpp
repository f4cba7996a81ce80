// Shows the pace of the game: what a keen player has bought and reached by the end of each day. On demand it
// leaves his saved games, so that every screen can be looked at as a new, a middling and a rich player sees
// it.

#include <fmt/core.h>

#include <algorithm>
#include <array>
#include <CLI/CLI.hpp>
#include <functional>
#include <map>
#include <optional>
#include <span>

#include "data/constants/store_scene_module_config.h"
#include "services/tutorial_svr.h"
#include "services/user_svr.h"
#include "simulation/live/live_player.h"
#include "simulation/live/worth.h"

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

// What the first minutes bring, and when he would have enough of them.
void PrintFirstSitting() {
  HeadlessGame game;
  LivePlayer player(game);
  player.Sit();
  fmt::print("The first sitting lasts {}:", Clock(player.playedSecond));
  int minute = -1;
  for (const auto& purchase : player.purchases) {
    if (const int now = static_cast<int>(purchase.playedSecond / 60); now != minute) {
      fmt::print("\n{:>4} ", minute = now);
    }
    fmt::print(" {},", purchase.name);
  }
  while (player.openings.size() == 1) player.PlaySecond();
  fmt::print("\nWho went on would open the second showroom after {}.\n\n", Clock(player.playedSecond));
}

void PrintNextDay(int day, SimulatedPlayer& player) {
  const double playedBefore = player.playedSecond;
  const std::size_t boughtBefore = player.purchases.size();
  player.LiveDay();
  fmt::print(
      "Day {:>2}  played {}  level {:>3}  showroom {:>2}  {:>8} coins  "
      "{:>8} a minute {}\n",
      day, Clock(player.playedSecond - playedBefore), UserSvr::INSTANCE->GetLevel(), player.openings.size(),
      UserSvr::INSTANCE->GetCoin().GetShowString(),
      UserSvr::INSTANCE->GetHighestSceneEarningPerMin().GetShowString(),
      Count(std::span(player.purchases).subspan(boughtBefore)));
}

void PrintShowrooms(const SimulatedPlayer& player) {
  fmt::print(
      "\nShowroom  player level  days since the start  hours of play "
      "since the one before\n");
  double before = 0;
  for (std::size_t i = 0; i < player.openings.size(); ++i) {
    const auto& [played, second, level] = player.openings[i];
    fmt::print("{:>8}  {:>12}  {:>20.1f}  {:>34}\n", i + 1, level, second / 86400, Clock(played - before));
    before = played;
  }
}

// Where his diamonds came from on some of the days, and where they went.
void PrintDiamonds(const std::map<int, std::map<std::string, int>>& books) {
  std::map<std::string, std::map<int, int>> rows;
  for (const auto& [day, book] : books) {
    for (const auto& [name, change] : book) rows[name][day] = change;
  }
  fmt::print("\n{:<24}", "Diamonds on day");
  for (const auto& [day, book] : books) fmt::print("{:>8}", day);
  for (auto& [name, changes] : rows) {
    fmt::print("\n{:<24}", name);
    for (const auto& [day, book] : books) fmt::print("{:>+8}", changes[day]);
  }
  fmt::print("\n\n");
}

void PrintLife(int days, bool watchesAdvertisements) {
  constexpr std::array DAYS_WITH_DIAMONDS{1, 3, 10};
  HeadlessGame game({.year = 2026, .month = 3, .day = 2, .hour = 8});
  LivePlayer player(game);
  player.watchesAdvertisements = watchesAdvertisements;
  fmt::print("{}\n", watchesAdvertisements ? "Who watches every advertisement:"
                                           : "Who never watches an advertisement:");
  std::map<int, std::map<std::string, int>> books;
  for (int day = 1; day <= days; ++day) {
    player.diamonds.clear();
    PrintNextDay(day, player);
    if (std::ranges::count(DAYS_WITH_DIAMONDS, day) > 0) books[day] = player.diamonds;
  }
  PrintShowrooms(player);
  PrintDiamonds(books);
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

// The latest sitting is yesterday evening, so that the player of a saved game comes back after a night.
void SaveNewPlayer(const std::filesystem::path& folder) {
  constexpr int FIRST_SECONDS = 300;
  HeadlessGame game(DaysAgo(1, 20));
  SimulatedPlayer player(game);
  TutorialSvr::INSTANCE->FinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  while (player.playedSecond < FIRST_SECONDS) player.PlaySecond();
  game.SaveTo(folder);
}

void SaveDays(int days, const std::function<void(int day, HeadlessGame& game)>& save) {
  HeadlessGame game(DaysAgo(days, 8));
  SimulatedPlayer player(game);
  for (int day = 1; day <= days; ++day) {
    PrintNextDay(day, player);
    save(day, game);
  }
}

}  // namespace

int main(int count, char** arguments) {
  int days = 10;
  std::optional<int> onlyDay;
  std::filesystem::path folder;
  CLI::App app("Shows the pace of the game: what a keen player has reached by the end of each day.",
               "simulate");
  app.add_option("DAYS", days, "How many days he plays")->check(CLI::Range(1, 1000))->capture_default_str();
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
  app.footer("To look at the game with one of them, which changes it:\n  showroom --data DIR/day-5");
  CLI11_PARSE(app, count, arguments);
  HeadlessGame::isQuiet = true;
  if (showsWorth) {
    PrintWorth();
  } else if (folder.empty()) {
    PrintFirstSitting();
    PrintLife(days, false);
    PrintLife(days, true);
  } else if (onlyDay == 0) {
    SaveNewPlayer(folder);
  } else {
    SaveDays(onlyDay.value_or(days), [&](int day, HeadlessGame& game) {
      if (!onlyDay) game.SaveTo(folder / fmt::format("day-{}", day));
      if (onlyDay == day) game.SaveTo(folder);
    });
  }
}
