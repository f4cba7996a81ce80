/*
 * Sets a text with Pango. The constructor strips the colour tags, gives the plain text to a Pango
 * layout and adds the font, the width and attributes over byte ranges for colours and unbreakable
 * words. Sizes, character counts and lines are then read back from that layout. BalanceLines is an
 * optional second pass that changes the attributes and the width of the same layout, so it has to
 * come before the reading. Widths come from Pango, in whole numbers of 1 / PANGO_SCALE, but line
 * heights and baselines are worked out from the font size.
 */
#include "engine/text/text_layout.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// Both are in font sizes. The font itself would leave room for marks above capitals, which no text here has.
constexpr float LINE_HEIGHT = 1.2f, BASELINE = 0.97f;

float ToUnits(int length) { return static_cast<float>(length) / PANGO_SCALE; }

// Made at the first call and then kept, so that the layouts share one set of font options.
PangoContext* Context() {
  static PangoContext* const context = [] {
    PangoContext* made = pango_font_map_create_context(pango_cairo_font_map_get_default());
    // These options give the same line breaks at any scale, and letters that don't jump while a text grows.
    cairo_font_options_t* options = cairo_font_options_create();
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
    pango_cairo_context_set_font_options(made, options);
    cairo_font_options_destroy(options);
    // By default Pango rounds glyph positions to whole pixels, and widths would then not grow
    // evenly with the font size.
    pango_context_set_round_glyph_positions(made, FALSE);
    return made;
  }();
  return context;
}

// The range counts bytes of the plain text, without `to` itself. The list takes over the
// attribute, so nobody else may free it.
void Add(PangoAttrList* attributes, PangoAttribute* attribute, std::size_t from, std::size_t to) {
  attribute->start_index = static_cast<guint>(from);
  attribute->end_index = static_cast<guint>(to);
  pango_attr_list_insert(attributes, attribute);
}

// In place of what has been kept whole inside of it.
void KeepWhole(PangoAttrList* attributes, TextPart part) {
  const auto isInside = [](PangoAttribute* attribute, gpointer whole) -> gboolean {
    const auto& [from, to] = *static_cast<const TextPart*>(whole);
    // Only a range that lies wholly inside goes: for the part from 6 to 12, one from 6 to 9 is
    // dropped and one from 3 to 9 stays.
    return attribute->klass->type == PANGO_ATTR_ALLOW_BREAKS && attribute->start_index >= from &&
           attribute->end_index <= to;
  };
  // The filter moves what matches into a new list, or returns null if nothing does; releasing that
  // list frees the attributes.
  if (PangoAttrList* inside = pango_attr_list_filter(attributes, isInside, &part))
    pango_attr_list_unref(inside);
  Add(attributes, pango_attr_allow_breaks_new(FALSE), part.from, part.to);
}

}  // namespace

// The parts count bytes of the returned text, not of the tagged one: "a<color=red>b</color>c"
// gives "abc" and a part from 1 to 2.
std::string ReadTags(std::string_view text, std::vector<ColoredPart>& parts) {
  constexpr std::string_view OPEN = "<color=", CLOSE = "</color>";
  std::string plain;
  // Indices into `parts` of the tags still open, the innermost last. A closing tag with none open
  // stays in the text.
  std::vector<std::size_t> open;
  while (!text.empty()) {
    if (text.starts_with(CLOSE) && !open.empty()) {
      parts[open.back()].to = plain.size();
      open.pop_back();
      text.remove_prefix(CLOSE.size());
      continue;
    }
    const std::size_t end = text.starts_with(OPEN) ? text.find('>') : std::string_view::npos;
    if (end != std::string_view::npos) {
      std::string name(text.substr(OPEN.size(), end - OPEN.size()));
      std::erase_if(name, [](char c) { return c == '\'' || c == '"'; });
      // Until its closing tag comes, a part has no end; without one it colours the rest of the
      // text.
      ColoredPart part{plain.size(), std::string::npos, {}, 0};
      if (pango_color_parse_with_alpha(&part.color, &part.opacity, name.c_str())) {
        open.push_back(parts.size());
        parts.push_back(part);
        text.remove_prefix(end + 1);
        continue;
      }
    }
    // Going by single bytes is enough, since '<' can't occur inside a longer UTF-8 character.
    plain += text.front();
    text.remove_prefix(1);
  }
  return plain;
}

TextLayout::TextLayout(std::string_view text, const TextStyle& style, float width)
    : style_(style), layout_(pango_layout_new(Context())) {
  std::vector<ColoredPart> parts;
  const std::string plain = ReadTags(text, parts);
  pango_layout_set_text(layout_, plain.data(), static_cast<int>(plain.size()));
  SetFont();
  PangoAttrList* attributes = pango_attr_list_new();
  AddColors(attributes, parts);
  if (style.wraps && width > 0) {
    // Rounded up, so that the room is never less than asked for: 10.3 becomes 10548, not 10547.
    // This must precede KeepWords, which reads the width back from the layout.
    pango_layout_set_width(layout_, static_cast<int>(std::ceil(width * PANGO_SCALE)));
    KeepWords(attributes);
  }
  pango_layout_set_attributes(layout_, attributes);
  // The layout holds a reference of its own.
  pango_attr_list_unref(attributes);
  pango_layout_set_wrap(layout_, PANGO_WRAP_WORD_CHAR);
  // In the order of TextAlign, whose value is the index.
  constexpr PangoAlignment ALIGNMENTS[] = {PANGO_ALIGN_LEFT, PANGO_ALIGN_CENTER, PANGO_ALIGN_RIGHT};
  pango_layout_set_alignment(layout_, ALIGNMENTS[static_cast<int>(style.align)]);
}

TextLayout::~TextLayout() { g_object_unref(layout_); }

void TextLayout::SetFont() {
  PangoFontDescription* font = pango_font_description_new();
  // The description only borrows the family's characters, but the layout copies it, so a later
  // change of `family` doesn't touch this layout.
  pango_font_description_set_family_static(font, family.c_str());
  pango_font_description_set_absolute_size(font, style_.fontSize * PANGO_SCALE);
  pango_font_description_set_weight(font, style_.isBold ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_NORMAL);
  pango_layout_set_font_description(layout_, font);
  pango_font_description_free(font);
}

// An inner part follows the outer one in the list, and where two overlap Pango takes the later, so
// the inner colour wins.
void TextLayout::AddColors(PangoAttrList* attributes, const std::vector<ColoredPart>& parts) {
  for (const ColoredPart& part : parts) {
    // An open end becomes G_MAXUINT, which Pango reads as the end of the text.
    const std::size_t to = std::min<std::size_t>(part.to, G_MAXUINT);
    Add(attributes, pango_attr_foreground_new(part.color.red, part.color.green, part.color.blue), part.from,
        to);
    Add(attributes, pango_attr_foreground_alpha_new(part.opacity), part.from, to);
  }
}

// An estimate without measuring: each character counts as a square of the font size. At size 28,
// five take 140 and fit into 150, six take 168 and don't. Narrow Latin letters are overrated.
bool TextLayout::Fits(const TextPart& part) const {
  const char* text = pango_layout_get_text(layout_);
  const auto letters = g_utf8_strlen(text + part.from, static_cast<gssize>(part.to - part.from));
  return static_cast<float>(letters) * style_.fontSize <= ToUnits(pango_layout_get_width(layout_));
}

// A word that is wider than all the room breaks after all, without a hyphen that it doesn't have.
void TextLayout::KeepWords(PangoAttrList* attributes) const {
  const std::string_view text = pango_layout_get_text(layout_);
  if (Fits({0, text.size()})) return;
  Add(attributes, pango_attr_insert_hyphens_new(FALSE), 0, text.size());
  for (const TextPart& word : WordSegmenter::FindWords(text)) {
    if (Fits(word)) KeepWhole(attributes, word);
  }
}

// Only where that takes no further line, and no quotation mark ties two of them together.
void TextLayout::KeepPhrases() {
  const int lines = pango_layout_get_line_count(layout_);
  // This reference keeps the old list alive when the layout lets go of it, for it may have to be
  // put back.
  PangoAttrList* words = pango_attr_list_ref(pango_layout_get_attributes(layout_));
  PangoAttrList* phrases = pango_attr_list_copy(words);
  for (const TextPart& phrase : FindPhrases(pango_layout_get_text(layout_))) {
    if (Fits(phrase)) KeepWhole(phrases, phrase);
  }
  pango_layout_set_attributes(layout_, phrases);
  const float room = ToUnits(pango_layout_get_width(layout_));
  // Phrases that can't break may need another line or stick out of the room; either brings the
  // words back.
  if (pango_layout_get_line_count(layout_) > lines || GetSize().x > room)
    pango_layout_set_attributes(layout_, words);
  pango_attr_list_unref(phrases);
  pango_attr_list_unref(words);
}

// This takes ten times as long as breaking the lines.
void TextLayout::BalanceLines() {
  const int lines = pango_layout_get_line_count(layout_);
  if (lines < 2 || style_.align != TextAlign::CENTER) return;
  // A binary search for the narrowest width that needs no more lines. `enough` is always known to
  // do; `little` starts at half the room, untried, and counts as too narrow. In a room of 300 the
  // gap of 150 is below one unit after eight halvings.
  int enough = pango_layout_get_width(layout_), little = enough / 2;
  if (enough < 0) return;  // only the text breaks them
  KeepPhrases();
  while (enough - little > PANGO_SCALE) {
    const int middle = (enough + little) / 2;
    pango_layout_set_width(layout_, middle);
    (pango_layout_get_line_count(layout_) > lines ? little : enough) = middle;
  }
  // The last width tried may have been too narrow.
  pango_layout_set_width(layout_, enough);
}

float TextLayout::LineHeight() const { return style_.fontSize * LINE_HEIGHT * style_.lineSpacing; }

Vec2 TextLayout::GetSize() const {
  PangoRectangle logical;
  pango_layout_get_extents(layout_, nullptr, &logical);
  // At font size 28 and spacing 1 a line is 33.6 high, so two lines give 67.2. An empty text still
  // has one line.
  return {ToUnits(logical.width), static_cast<float>(pango_layout_get_line_count(layout_)) * LineHeight()};
}

int TextLayout::CountCharacters(int lines) const {
  if (lines >= pango_layout_get_line_count(layout_)) return pango_layout_get_character_count(layout_);
  // Lines count from 0, so this is the first one left out, and its start index is the number of
  // bytes before it.
  const PangoLayoutLine* next = pango_layout_get_line_readonly(layout_, lines);
  return static_cast<int>(g_utf8_strlen(pango_layout_get_text(layout_), next->start_index));
}

std::vector<TextLayout::Line> TextLayout::GetLines() const {
  std::vector<Line> lines;
  PangoRectangle whole;
  pango_layout_get_extents(layout_, nullptr, &whole);
  PangoLayoutIter* iterator = pango_layout_get_iter(layout_);
  float baseline = BASELINE * style_.fontSize;
  do {
    PangoRectangle ink, logical;
    pango_layout_iter_get_line_extents(iterator, &ink, &logical);
    const float fontBaseline = ToUnits(pango_layout_iter_get_baseline(iterator));
    // With a set width Pango places lines within the whole room. Taking off whole.x makes the
    // longest line begin at 0.
    const int left = logical.x - whole.x + HalfOfGap(logical, ink);
    // The ink moves from Pango's baseline to the one used here: with 30 there, 27 here and ink
    // from 5 on, it begins at 2.
    lines.push_back({pango_layout_iter_get_line_readonly(iterator), ToUnits(left), baseline,
                     Box{ToUnits(left + ink.x - logical.x), baseline - fontBaseline + ToUnits(ink.y),
                         ToUnits(ink.width), ToUnits(ink.height)}});
    baseline += LineHeight();
  } while (pango_layout_iter_next_line(iterator));
  pango_layout_iter_free(iterator);
  return lines;
}

// Chinese marks fill only a part of their square. One at the end of a line in the middle would seem to push the
// line to the left, so it moves by half of what the mark leaves empty.
int TextLayout::HalfOfGap(const PangoRectangle& logical, const PangoRectangle& ink) const {
  if (style_.align != TextAlign::CENTER || ink.width == 0) return 0;
  const int gap = logical.x + logical.width - ink.x - ink.width;
  // At font size 28 the limit is 5.6: a gap of 14 moves the line by 7, while the small space
  // beside ordinary letters moves nothing.
  return static_cast<float>(gap) > 0.2f * style_.fontSize * PANGO_SCALE ? gap / 2 : 0;
}

}  // namespace engine
