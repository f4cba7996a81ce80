#pragma once

#include <string>
#include <string_view>

#include "engine/drawing/scaled_pixels.h"
#include "engine/types/fields.h"
#include "engine/types/geometry.h"

namespace engine {

struct Brush;

ENUMERATION(TextAlign, LEFT, CENTER, RIGHT)
ENUMERATION(TextPlace, TOP, MIDDLE, BOTTOM)

// How a text is set. Lengths are in the units of its box, design pixels in the user interface.
struct TextStyle {
  float fontSize = 28;
  bool isBold = false;
  Color color{};  // of all that has no colour tag; its opacity is that of the whole text
  float outline = 0;
  Color outlineColor{0.169f, 0.133f, 0.2f, 1};
  TextAlign align = TextAlign::CENTER;
  TextPlace place = TextPlace::MIDDLE;
  float lineSpacing = 1;
  bool wraps = true;
  float smallestFontSize = 0;  // above 0 a picture's font shrinks down to it until all characters show

  bool operator==(const TextStyle&) const = default;
};

// Parts of a text may have colours of their own: <color=#24e913>, <color='#24e913'> or <color=red>, up to
// </color>.

// The size that a text takes, wrapped at that width; 0 never wraps.
Vec2 MeasureText(std::string_view text, const TextStyle& style, float width = 0);

// How many of its characters, tags not counted, are seen in a box of that size. The first line always is.
int CountFittingCharacters(std::string_view text, const TextStyle& style, Vec2 size);
int CountCharacters(std::string_view text);

// The style's font size, or the largest below it, in steps of 1, at which all characters fit; not below its
// smallest.
float FitFontSize(std::string_view text, TextStyle style, Vec2 size);

// The picture of a text, painted anew only when something has changed.
class TextPicture {
 public:
  void Draw(const Brush& brush, const Affine& toWorld, const Box& box, const std::string& text,
            const TextStyle& style);

 private:
  void Set(const std::string& text, const TextStyle& style, Vec2 room);
  std::unique_ptr<Pixels> Paint(float scale) const;

  std::string text_;
  TextStyle style_;  // as wanted
  TextStyle shown_;  // with the font size that fits
  Vec2 room_;
  Vec2 size_;
  Box ink_;  // from the text's upper left corner, y down
  ScaledPixels pixels_;
};

// The language's own letters: "Noto Sans CJK SC" or "Noto Sans CJK TC". For texts set from now on.
void SetFont(std::string family);

}  // namespace engine
