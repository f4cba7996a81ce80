#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>

namespace engine {

// How a program is to run.
struct ProgramOptions {
  std::filesystem::path dataFolder;
  int width = 0, height = 0;  // 0: fits the desktop
  bool isHeadless = false;
  std::filesystem::path playFile;
  std::string clock;  // local date and time to start at
  std::optional<std::uint32_t> seed;
};

// A frame of the world and of what the player does. On a display that sleeps it may take long: all of it is lived, in
// short steps. From so many seconds on it has been an absence, which is left to the game.
inline constexpr double ABSENCE = 60;
void LiveFrame(double seconds);

// Runs a game from the first frame to the last: opens the screen, makes the world, calls `start`, and then
// turns events, time and pictures into frames. Answers the program's exit status.
int RunProgram(const ProgramOptions& options, const std::string& title, const std::function<void()>& start);

// Ends the run after this frame, as closing the window does.
void QuitProgram(int status = 0);

// Asked when the player closes the window. False keeps it open, and brings it to the front: there is something to say
// first.
inline std::function<bool()> mayClose;

// Ends the program at once, for want of something that it can't do without.
[[noreturn]] void AbandonProgram(const std::string& reason);

}  // namespace engine
