/*
 * Calls ReadOptions with command lines made up in the test and checks the exit status or the data
 * folder it chooses. The second test also changes the environment and the current folder of the
 * whole process, and puts both back.
 */
#include "options.h"

#include <gtest/gtest.h>
#include <pwd.h>
#include <unistd.h>

#include <cstdlib>
#include <optional>
#include <vector>

#include "support/temporary_folder.h"

namespace {

int StatusOf(std::vector<std::string> words) {
  std::vector<char*> arguments;
  // The name goes in before the pointers are taken, as inserting may move the strings. ReadOptions
  // gets the program's name first, as main does.
  words.insert(words.begin(), "showroom");
  for (std::string& word : words) arguments.push_back(word.data());
  // Here -1 means that no exit status was set, so the program would go on.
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
    // The guard is for the case without words, which has no first one to print.
    EXPECT_EQ(StatusOf(words), status) << (words.empty() ? "" : words[0] + " " + words.back());
  }
}

// Takes it out of the environment as long as it lives.
class WithoutVariable {
 public:
  explicit WithoutVariable(const char* name) : name_(name) {
    // Copied before the variable is removed, because the pointer from getenv may not stay valid.
    if (const char* value = std::getenv(name)) usual_ = value;
    unsetenv(name);
  }
  ~WithoutVariable() {
    // A variable that was not set before stays unset. The name is kept as a pointer and must
    // outlive this object, as a literal does.
    if (usual_) setenv(name_, usual_->c_str(), 1);
  }
  // A copy would restore the variable a second time.
  WithoutVariable(const WithoutVariable&) = delete;

 private:
  const char* name_;
  std::optional<std::string> usual_;
};

// A program that was started without an environment, and may stand anywhere. Not every user has a home, as in containers.
TEST(Options, TheSavedGameLiesInTheUsersHomeAlsoWithoutAnEnvironment) {
  const auto before = std::filesystem::current_path();
  const TemporaryFolder folder;
  std::filesystem::current_path(folder.path);
  const WithoutVariable noHome("HOME"), noDataHome("XDG_DATA_HOME");
  char name[] = "showroom";
  char* arguments[] = {name};
  const auto dataFolder = [&] { return ReadOptions(1, arguments).options.dataFolder; };
  // Asks the system's user database, which does not need HOME. It gives null for a user without an
  // entry; the empty path is then no directory, and "showroom-data" is expected.
  const passwd* user = getpwuid(getuid());
  const std::filesystem::path home = user ? user->pw_dir : "";
  EXPECT_EQ(dataFolder(),
            std::filesystem::is_directory(home) ? home / ".local/share/showroom" : "showroom-data");
  std::filesystem::create_directory("showroom-data");
  // A folder of that name in the current one now takes precedence over the home.
  EXPECT_EQ(dataFolder(), "showroom-data");
  // Leaves the temporary folder before it is destroyed at the end of the scope.
  std::filesystem::current_path(before);
}

}  // namespace
