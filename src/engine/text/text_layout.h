#pragma once

#include <pango/pangocairo.h>

#include <string>
#include <string_view>
#include <vector>

#include "engine/text/text.h"
#include "engine/text/word_segmenter.h"

namespace engine {

struct ColoredPart {
  std::size_t from, to;
  PangoColor color;
  guint16 opacity;
};

// Takes the colour tags out of a text. What only looks like one stays.
std::string ReadTags(std::string_view text, std::vector<ColoredPart>& parts);

// A text broken into lines, in the units of its style, which must live as long.
class TextLayout {
 public:
  static inline std::string family = "Noto Sans CJK SC";  // of the letters

  // At width 0 only the text itself breaks lines.
  TextLayout(std::string_view text, const TextStyle& style, float width);
  ~TextLayout();
  TextLayout(const TextLayout&) = delete;
  TextLayout& operator=(const TextLayout&) = delete;

  // Lines in the middle look best when they end with a phrase, and are about as long as each other, so that no
  // character is left alone on the last one. There are never more of them afterwards.
  void BalanceLines();

  float LineHeight() const;
  Vec2 GetSize() const;
  int CountCharacters(int lines) const;  // in so many lines from the first on

  // Places count from the text's upper left corner. The lines live as long as the layout.
  struct Line {
    PangoLayoutLine* letters;
    float left, baseline;
    Box ink;
  };
  std::vector<Line> GetLines() const;

 private:
  void SetFont();
  static void AddColors(PangoAttrList* attributes, const std::vector<ColoredPart>& parts);
  bool Fits(const TextPart& part) const;  // on one line
  void KeepWords(PangoAttrList* attributes) const;
  void KeepPhrases();
  int HalfOfGap(const PangoRectangle& logical, const PangoRectangle& ink) const;

  const TextStyle& style_;
  PangoLayout* layout_;
};

}  // namespace engine
