#include "engine/ui/text_input.h"

#include <gtest/gtest.h>

#include "engine/input/input.h"
#include "engine/objects/world.h"

namespace engine {
namespace {

TEST(TextInput, TakesWhatFitsIntoOneLine) {
  World world;
  auto* field = world.Make("field")->Add<TextInput>();
  field->limit = 5;
  field->Focus();
  const std::pair<const char*, const char*> cases[] = {
      {"ab", "ab"}, {"ab\n", "ab"}, {"a\tb\r\nc", "abc"}, {"一二三四五六", "一二三四五"}, {"", ""}};
  for (const auto& [pasted, text] : cases) {
    field->SetText("");
    input.Type(pasted);
    input.BeginFrame();
    field->OnFrame();
    EXPECT_EQ(field->text, text);
  }
  field->SetText("一二");
  input.Erase();
  input.BeginFrame();
  field->OnFrame();
  EXPECT_EQ(field->text, "一");
}

TEST(TextInput, WhatIsSelectedGivesWay) {
  World world;
  auto* field = world.Make("field")->Add<TextInput>();
  field->Focus();
  const auto press = [&](auto... keys) {
    field->SetText("abc");
    (keys(), ...);
    input.BeginFrame();
    field->OnFrame();
    return field->text;
  };
  const auto select = [] { input.SelectAll(); };
  const auto erase = [] { input.Erase(); };
  const auto type = [] { input.Type("x"); };
  EXPECT_EQ(press(select), "abc");
  EXPECT_EQ(press(type), "x");
  EXPECT_EQ(press(type), "abcx");
  EXPECT_EQ(press(select, erase), "");
  EXPECT_EQ(press(erase), "ab");
}

}  // namespace
}  // namespace engine
