#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

namespace engine {

// How the program was called.
struct Options {
  std::filesystem::path dataFolder;
  int width = 0, height = 0;  // 0: fits the desktop
  std::string language;       // "" as saved or as the system says
  std::string scene;          // "" for the game's own first one
  bool isHeadless = false;
  bool isForDeveloper = false;
  bool isForExperts = false;  // who start a new game without an introduction
  std::filesystem::path playFile;
  std::string clock;  // local date and time to start at
  std::optional<std::uint32_t> seed;
};

// Answers the options, or the exit status when the program has said all it was asked: 0 after --help, 2 after
// a bad option (with the usage on standard error).
struct ReadOptionsResult {
  Options options;
  std::optional<int> exitStatus;
};
ReadOptionsResult ReadOptions(int argc, char** argv);

}  // namespace engine
