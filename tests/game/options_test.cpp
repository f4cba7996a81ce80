#include "options.h"

#include <gtest/gtest.h>
#include <pwd.h>
#include <unistd.h>

#include <cstdlib>
#include <vector>

#include "support/temporary_folder.h"

namespace {

int StatusOf(std::vector<std::string> words) {
  std::vector<char*> arguments;
  words.insert(words.begin(), "showroom");
  for (std::string& word : words) arguments.push_back(word.data());
  return ReadOptions(static_cast<int>(arguments.size()), arguments.data()).exitStatus.value_or(-1);
}

TEST(Options, WhatCannotBeMeantIsRefused) {
  const std::pair<std::vector<std::string>, int> cases[] = {
      {{}, -1},
      {{"--help"}, 0},
      {{"--size", "540x1200", "--scene", "Home", "--data", "saves", "--seed", "7"}, -1},
      {{"--size", "99999x99999"}, 2},
      {{"--size", "8001x600"}, 2},
      {{"--size", "750"}, 2},
      {{"--scene", "Nowhere"}, 2},
      {{"--data", ""}, 2},
      {{"--clock", "noon"}, 2},
      {{"--play", "no such file"}, 2},
  };
  for (const auto& [words, status] : cases) {
    EXPECT_EQ(StatusOf(words), status) << (words.empty() ? "" : words[0] + " " + words.back());
  }
}

// A program that was started without an environment, and may stand anywhere.
TEST(Options, TheSavedGameLiesInTheUsersHomeAlsoWithoutAnEnvironment) {
  const auto before = std::filesystem::current_path();
  const TemporaryFolder folder;
  std::filesystem::current_path(folder.path);
  const char* home = std::getenv("HOME");
  const std::string usualHome = home ? home : "";
  unsetenv("HOME");
  unsetenv("XDG_DATA_HOME");
  char name[] = "showroom";
  char* arguments[] = {name};
  const auto dataFolder = [&] { return ReadOptions(1, arguments).options.dataFolder; };
  EXPECT_EQ(dataFolder(), std::filesystem::path(getpwuid(getuid())->pw_dir) / ".local/share/showroom");
  std::filesystem::create_directory("showroom-data");
  EXPECT_EQ(dataFolder(), "showroom-data");
  if (home) setenv("HOME", usualHome.c_str(), 1);
  std::filesystem::current_path(before);
}

}  // namespace
