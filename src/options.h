#pragma once

#include <optional>
#include <string>

#include "engine/program/program.h"

// How the game was called.
struct Options : engine::ProgramOptions {
  std::string language;  // "" as saved or as the system says
  std::string scene;     // "" for the game's own first one
  bool isForDeveloper = false;
  bool isForExperts = false;  // who start a new game without an introduction
};

// Answers the options, or the exit status when the program has said all it was asked: 0 after --help, 2 after
// a bad option (with the usage on standard error).
struct ReadOptionsResult {
  Options options;
  std::optional<int> exitStatus;
};
ReadOptionsResult ReadOptions(int argc, char** argv);
