#pragma once

#include <functional>
#include <string>

#include "engine/program/options.h"

namespace engine {

// Runs a game from the first frame to the last: opens the screen, makes the world, calls `start`, and then
// turns events, time and pictures into frames. Answers the program's exit status.
int RunProgram(const Options& options, const std::string& title, const std::function<void()>& start);

// Ends the run after this frame, as closing the window does.
void QuitProgram(int status = 0);

// Ends the program at once, for want of something that it can't do without.
[[noreturn]] void AbandonProgram(const std::string& reason);

}  // namespace engine
