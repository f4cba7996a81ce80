// Shows the pace of the game: what a keen player has bought and reached by the end of each day.
//   simulate [DAYS]

#include <fmt/core.h>

#include <cstdlib>
#include <map>
#include <span>

#include "engine/time/random.h"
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

void PrintDay(int day, const SimulatedPlayer& player, double playedBefore, std::size_t boughtBefore) {
  fmt::print("Day {:>2}  played {}  level {:>3}  showroom {:>2}  {:>8} coins  {:>8} a minute {}\n", day,
             Clock(player.playedSecond - playedBefore), UserSvr::INSTANCE->GetLevel(), player.openings.size(),
             UserSvr::INSTANCE->GetCoin().GetShowString(),
             UserSvr::INSTANCE->GetHighestSceneEarningPerMin().GetShowString(),
             Count(std::span(player.purchases).subspan(boughtBefore)));
}

void PrintShowrooms(const SimulatedPlayer& player) {
  fmt::print("\nShowroom  player level  days since the start  hours of play since the one before\n");
  double before = 0;
  for (std::size_t i = 0; i < player.openings.size(); ++i) {
    const auto& [played, second, level] = player.openings[i];
    fmt::print("{:>8}  {:>12}  {:>20.1f}  {:>34}\n", i + 1, level, second / 86400, Clock(played - before));
    before = played;
  }
}

void PrintLife(int days, bool watchesAdvertisements) {
  dice.Seed(1);
  HeadlessGame game({.year = 2026, .month = 3, .day = 2, .hour = 8});
  LivePlayer player(game);
  player.watchesAdvertisements = watchesAdvertisements;
  fmt::print("{}\n", watchesAdvertisements ? "Who triples his offline earnings by advertisements:"
                                           : "Who never watches an advertisement:");
  for (int day = 1; day <= days; ++day) {
    const double playedBefore = player.playedSecond;
    const std::size_t boughtBefore = player.purchases.size();
    player.LiveDay();
    PrintDay(day, player, playedBefore, boughtBefore);
  }
  PrintShowrooms(player);
}

}  // namespace

int main(int count, char** arguments) {
  const int days = count > 1 ? std::atoi(arguments[1]) : 10;
  HeadlessGame::isQuiet = true;
  PrintFirstSitting();
  PrintLife(days, false);
  PrintLife(days, true);
}
