#pragma once

#include <filesystem>
#include <memory>
#include <optional>

#include "engine/objects/world.h"
#include "framework/date_util.h"

namespace Tamber {

// The game without its pictures, for tests, measurements and balancing: the shipped tables, the services, the
// game clock and a saved game in a folder of its own. The time of day moves only with the game's time, and
// the dice always fall the same way, so the same steps lead to the same end. There can be one at a time.
class HeadlessGame {
 public:
  // A new player's first start, at that local time.
  explicit HeadlessGame(const DateTime& localTime = {.year = 2026, .month = 3, .day = 2, .hour = 12});
  ~HeadlessGame();

  void Start();  // the next run of the program
  void Quit();   // saves everything, as the program does when it is closed
  void Kill();   // ends the run without another word
  static constexpr double COARSE = 0.25, SMOOTH = 1.0 / 30;
  void Play(double seconds, double frame = COARSE);  // with the game on screen
  void Pause(double seconds);                        // in the background
  void QuitInBackground(double seconds);             // closed from there, after that time
  void StayAway(double seconds);                     // closed; starts again afterwards

  // Leaves a copy of the saved game there, as it is when the program is closed now.
  void SaveTo(const std::filesystem::path& folder);

  static inline bool isQuiet = false;  // writes no log

 private:
  std::filesystem::path dataFolder, dataFolderBefore;
  std::optional<World> world;
};

}  // namespace Tamber
