#include "engine/text/text.h"

#include <gtest/gtest.h>

#include "engine/drawing/brush.h"
#include "engine/drawing/software_renderer.h"
#include "engine/text/text_layout.h"
#include "engine/text/word_segmenter.h"

namespace engine {
namespace {

TEST(Text, ColourTagsInThreeSpellings) {
  const TextStyle style{.fontSize = 40, .isBold = true, .color = {1, 1, 1, 1}, .wraps = false};
  DrawList list;
  Brush brush;
  brush.list = &list;
  brush.clip = {0, 0, 400, 100};
  brush.toScreen = {1, 0, 0, -1, 0, 100};
  SoftwareRenderer renderer(1);
  struct Case {
    const char* text;
    std::uint32_t color;  // of all that is full
    int characters;
  };
  const Case cases[] = {
      {"<color=#00ff00>III</color>", 0x00ff00, 3},
      {"<color='#0000FF'>III</color>", 0x0000ff, 3},
      {"<color=red>III</color>", 0xff0000, 3},
      {"III", 0xffffff, 3},
      {"<color=red><color=#00ff00>I</color></color>", 0x00ff00, 1},
      {"<color=nothing>I", 0xffffff, 16},
  };
  for (const Case& c : cases) {
    list.Clear();
    TextPicture picture;
    picture.Draw(brush, {}, {0, 0, 400, 100}, c.text, style);
    renderer.Paint(list, 400, 100, {0, 0, 0, 1});
    int full = 0, wrong = 0;
    for (int y = 0; y < 100; ++y) {
      for (int x = 0; x < 400; ++x) {
        const std::uint32_t pixel = *renderer.GetPicture().At(x, y) & 0xffffff;
        full += pixel == c.color;
        wrong += (pixel & ~c.color) != 0;
      }
    }
    EXPECT_GT(full, 50) << c.text;
    EXPECT_EQ(wrong, 0) << c.text;
    EXPECT_EQ(CountCharacters(c.text), c.characters) << c.text;
  }
}

TEST(Text, WhatFitsIntoABox) {
  const TextStyle style{.fontSize = 30};
  const std::string text = "欢迎光临我们的展厅";  // nine square characters
  EXPECT_NEAR(MeasureText(text, style).x, 270, 1);
  EXPECT_NEAR(MeasureText(text, style, 100).y, 4 * 36, 0.1);  // words stay whole
  EXPECT_EQ(CountFittingCharacters(text, style, {270, 36}), 9);
  EXPECT_EQ(CountFittingCharacters(text, style, {100, 80}), 4);
  EXPECT_EQ(CountFittingCharacters(text, style, {100, 20}), 2);
  const auto fit = [&](float smallest, Vec2 size) {
    return FitFontSize(text, {.fontSize = 30, .smallestFontSize = smallest}, size);
  };
  EXPECT_EQ(fit(3, {180, 36}), 20);
  EXPECT_EQ(fit(25, {180, 36}), 25);
  EXPECT_EQ(fit(3, {500, 20}), 30);
}

TEST(Text, NoLineBreaksInsideAWord) {
  WordSegmenter::names = {"橡皮鸭"};
  struct Case {
    std::string text;
    float letters;  // in a line
    std::string firstLine;
  };
  const Case cases[] = {
      {"现在可以升级", 5, "现在可以"}, {"您要不要试驾", 3, "您"},
      {"来看橡皮鸭吧", 4, "来看"},     {"已经升到15级", 4, "已经升到"},
      {"他们下班了", 4, "他们"},       {"鞠躬九十度", 4, "鞠躬"},
      {"写在第七颗星上", 5, "写在"},   {"<color=red>可以</color>升级", 3, "可以"},
      {"目瞪口呆", 3, "目瞪口"},  // a word that is wider than the box
  };
  for (const Case& c : cases) {
    const TextStyle style{.fontSize = 30, .align = TextAlign::LEFT};
    const TextLayout layout(c.text, style, 30 * c.letters);
    EXPECT_EQ(layout.CountCharacters(1), CountCharacters(c.firstLine)) << c.text;
  }
  WordSegmenter::names.clear();
}

TEST(Text, LinesEndWithAPhraseWhereThereIsRoom) {
  const TextStyle style{.fontSize = 30};
  const auto firstLine = [&](const std::string& text, float letters) {
    TextLayout layout(text, style, 30 * letters);
    layout.BalanceLines();
    return layout.CountCharacters(1);
  };
  EXPECT_EQ(firstLine("你好，今天也要多卖几辆车。", 11), 3);
  EXPECT_GT(firstLine("你好，今天也要多卖几辆车。", 8), 3);  // there would be three lines
}

}  // namespace
}  // namespace engine
