// Shows the pace of the game: what a keen player has bought and reached by the end of each day.
//   simulate [DAYS]

#include <fmt/core.h>

#include <cstdlib>
#include <map>
#include <span>

#include "services/store_scene_svr.h"
#include "services/user_svr.h"
#include "simulation/simulated_player.h"

using namespace Tamber;

namespace {

constexpr double HOURS[] = {8, 12, 16, 20};  // at which he sits down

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

void PrintFirstSitting(const SimulatedPlayer& player) {
  fmt::print("\nPurchases of the first sitting, which lasts {}:", Clock(player.playedSecond));
  int minute = -1;
  for (const auto& purchase : player.purchases) {
    if (const int now = static_cast<int>(purchase.playedSecond / 60); now != minute) {
      fmt::print("\n{:>4} ", minute = now);
    }
    fmt::print(" {}", purchase.name);
  }
  fmt::print("\n\n");
}

void PrintDay(int day, const SimulatedPlayer& player, std::size_t boughtBefore) {
  fmt::print("Day {:>2}  level {:>3}  showroom {:>2}  {:>8} coins  {:>8} a minute {}\n", day,
             UserSvr::INSTANCE->GetLevel(), player.openings.size(),
             UserSvr::INSTANCE->GetCoin().GetShowString(),
             UserSvr::INSTANCE->GetHighestSceneEarningPerMin().GetShowString(),
             Count(std::span(player.purchases).subspan(boughtBefore)));
}

void PrintShowrooms(const SimulatedPlayer& player) {
  fmt::print("\nShowroom  opened on  player level  time of play until then  since the one before\n");
  double before = 0;
  for (std::size_t i = 0; i < player.openings.size(); ++i) {
    const auto& [played, second, level] = player.openings[i];
    fmt::print("{:>8}  {:>9}  {:>12}  {:>23}  {:>20}\n", i + 1,
               fmt::format("day {}", static_cast<int>((second + HOURS[0] * 3600) / 86400) + 1), level,
               Clock(played), Clock(played - before));
    before = played;
  }
}

}  // namespace

int main(int count, char** arguments) {
  const int days = count > 1 ? std::atoi(arguments[1]) : 10;
  HeadlessGame::isQuiet = true;
  HeadlessGame game({.year = 2026, .month = 3, .day = 2, .hour = static_cast<int>(HOURS[0])});
  SimulatedPlayer player(game);
  for (int day = 1; day <= days; ++day) {
    const std::size_t boughtBefore = player.purchases.size();
    for (const double hour : HOURS) {
      const double next = ((day - 1) * 24 + hour - HOURS[0]) * 3600;
      if (next > player.second) player.StayAway(next - player.second);
      player.Sit();
      if (day == 1 && hour == HOURS[0]) PrintFirstSitting(player);
    }
    PrintDay(day, player, boughtBefore);
  }
  PrintShowrooms(player);
}
