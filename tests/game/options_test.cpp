#include "options.h"

#include <gtest/gtest.h>

#include <vector>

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

}  // namespace
