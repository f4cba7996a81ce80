#include "engine/text/text.h"

#include <pango/pangocairo.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <tuple>
#include <vector>

#include "engine/drawing/brush.h"

namespace engine {

namespace {

// Both are in font sizes. The font itself would leave room for marks above capitals, which no text here has.
constexpr float LINE_HEIGHT = 1.2f, BASELINE = 0.97f;

std::string& Family() {
  static std::string family = "Noto Sans CJK SC";
  return family;
}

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
    pango_context_set_round_glyph_positions(made, FALSE);
    return made;
  }();
  return context;
}

struct ColoredPart {
  std::size_t from, to;
  PangoColor color;
  guint16 opacity;
};

// Takes the colour tags out of a text. What only looks like one stays.
std::string ReadTags(std::string_view text, std::vector<ColoredPart>& parts) {
  constexpr std::string_view OPEN = "<color=", CLOSE = "</color>";
  std::string plain;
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
      ColoredPart part{plain.size(), std::string::npos, {}, 0};
      if (pango_color_parse_with_alpha(&part.color, &part.opacity, name.c_str())) {
        open.push_back(parts.size());
        parts.push_back(part);
        text.remove_prefix(end + 1);
        continue;
      }
    }
    plain += text.front();
    text.remove_prefix(1);
  }
  return plain;
}

// A text broken into lines, in the units of its style.
class Layout {
 public:
  Layout(std::string_view text, const TextStyle& style, float width) : style_(style) {
    std::vector<ColoredPart> parts;
    const std::string plain = ReadTags(text, parts);
    pango_layout_set_text(layout_, plain.data(), static_cast<int>(plain.size()));
    SetFont();
    if (style.wraps && width > 0)
      pango_layout_set_width(layout_, static_cast<int>(std::ceil(width * PANGO_SCALE)));
    pango_layout_set_wrap(layout_, PANGO_WRAP_WORD_CHAR);
    constexpr PangoAlignment ALIGNMENTS[] = {PANGO_ALIGN_LEFT, PANGO_ALIGN_CENTER, PANGO_ALIGN_RIGHT};
    pango_layout_set_alignment(layout_, ALIGNMENTS[static_cast<int>(style.align)]);
    if (!parts.empty()) SetColors(parts);
  }
  ~Layout() { g_object_unref(layout_); }
  Layout(const Layout&) = delete;
  Layout& operator=(const Layout&) = delete;

  // Lines in the middle look best when they are about as long as each other, so no character is left alone on the
  // last one. This takes ten times as long as breaking them, and never makes more of them.
  void BalanceLines() {
    const int lines = pango_layout_get_line_count(layout_);
    if (lines < 2 || style_.align != TextAlign::CENTER) return;
    int enough = pango_layout_get_width(layout_), little = enough / 2;
    if (enough < 0) return;  // only the text breaks them
    while (enough - little > PANGO_SCALE) {
      const int middle = (enough + little) / 2;
      pango_layout_set_width(layout_, middle);
      (pango_layout_get_line_count(layout_) > lines ? little : enough) = middle;
    }
    pango_layout_set_width(layout_, enough);
  }

  float LineHeight() const { return style_.fontSize * LINE_HEIGHT * style_.lineSpacing; }

  Vec2 GetSize() const {
    PangoRectangle logical;
    pango_layout_get_extents(layout_, nullptr, &logical);
    return {ToUnits(logical.width), static_cast<float>(pango_layout_get_line_count(layout_)) * LineHeight()};
  }

  int CountCharacters(int lines) const {
    if (lines >= pango_layout_get_line_count(layout_)) return pango_layout_get_character_count(layout_);
    const PangoLayoutLine* next = pango_layout_get_line_readonly(layout_, lines);
    return static_cast<int>(g_utf8_strlen(pango_layout_get_text(layout_), next->start_index));
  }

  // Calls use(line, its left end, its baseline, its ink) for each line. Places count from the text's upper
  // left corner.
  template <class Use>
  void EachLine(Use&& use) const {
    PangoRectangle whole;
    pango_layout_get_extents(layout_, nullptr, &whole);
    PangoLayoutIter* iterator = pango_layout_get_iter(layout_);
    float baseline = BASELINE * style_.fontSize;
    do {
      PangoRectangle ink, logical;
      pango_layout_iter_get_line_extents(iterator, &ink, &logical);
      const float fontBaseline = ToUnits(pango_layout_iter_get_baseline(iterator));
      const int left = logical.x - whole.x + HalfOfGap(logical, ink);
      use(pango_layout_iter_get_line_readonly(iterator), ToUnits(left), baseline,
          Box{ToUnits(left + ink.x - logical.x), baseline - fontBaseline + ToUnits(ink.y), ToUnits(ink.width),
              ToUnits(ink.height)});
      baseline += LineHeight();
    } while (pango_layout_iter_next_line(iterator));
    pango_layout_iter_free(iterator);
  }

 private:
  static float ToUnits(int length) { return static_cast<float>(length) / PANGO_SCALE; }

  // Chinese marks fill only a part of their square. One at the end of a line in the middle would seem to push the
  // line to the left, so it moves by half of what the mark leaves empty.
  int HalfOfGap(const PangoRectangle& logical, const PangoRectangle& ink) const {
    if (style_.align != TextAlign::CENTER || ink.width == 0) return 0;
    const int gap = logical.x + logical.width - ink.x - ink.width;
    return static_cast<float>(gap) > 0.2f * style_.fontSize * PANGO_SCALE ? gap / 2 : 0;
  }

  void SetFont() {
    PangoFontDescription* font = pango_font_description_new();
    pango_font_description_set_family_static(font, Family().c_str());
    pango_font_description_set_absolute_size(font, style_.fontSize * PANGO_SCALE);
    pango_font_description_set_weight(font, style_.isBold ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_NORMAL);
    pango_layout_set_font_description(layout_, font);
    pango_font_description_free(font);
  }

  void SetColors(const std::vector<ColoredPart>& parts) {
    PangoAttrList* attributes = pango_attr_list_new();
    for (const ColoredPart& part : parts) {
      for (PangoAttribute* attribute :
           {pango_attr_foreground_new(part.color.red, part.color.green, part.color.blue),
            pango_attr_foreground_alpha_new(part.opacity)}) {
        attribute->start_index = static_cast<guint>(part.from);
        attribute->end_index = static_cast<guint>(std::min<std::size_t>(part.to, G_MAXUINT));
        pango_attr_list_insert(attributes, attribute);
      }
    }
    pango_layout_set_attributes(layout_, attributes);
    pango_attr_list_unref(attributes);
  }

  const TextStyle& style_;
  PangoLayout* layout_ = pango_layout_new(Context());
};

// Drawing the line around a letter takes longer than all the rest, so each letter's is drawn once and kept: a
// number may then change in every frame.
class Outlines {
 public:
  // Fills the lines around the letters with the current colour.
  void Draw(cairo_t* cairo, const PangoLayoutLine* line, float x, float baseline, float width, float scale) {
    double left = x;
    for (const GSList* link = line->runs; link; link = link->next) {
      const auto* run = static_cast<const PangoGlyphItem*>(link->data);
      for (int i = 0; i < run->glyphs->num_glyphs; ++i) {
        const PangoGlyphInfo& glyph = run->glyphs->glyphs[i];
        double px = left + static_cast<double>(glyph.geometry.x_offset) / PANGO_SCALE;
        double py = baseline + static_cast<double>(glyph.geometry.y_offset) / PANGO_SCALE;
        left += static_cast<double>(glyph.geometry.width) / PANGO_SCALE;
        if (glyph.glyph == PANGO_GLYPH_EMPTY) continue;
        const Letter& letter = Find(run->item->analysis.font, glyph.glyph, width, scale);
        cairo_user_to_device(cairo, &px, &py);
        cairo_save(cairo);
        cairo_identity_matrix(cairo);  // letters stand on whole pixels, and so do their outlines
        cairo_mask_surface(cairo, letter.mask, std::floor(px + 0.5) + letter.x,
                           std::floor(py + 0.5) + letter.y);
        cairo_restore(cairo);
      }
    }
  }

 private:
  struct Letter {
    cairo_surface_t* mask;
    double x, y;  // of its corner, from the letter's point on the baseline
  };

  const Letter& Find(PangoFont* font, PangoGlyph glyph, float width, float scale) {
    constexpr std::size_t MOST = 3000;
    if (letters_.size() > MOST) Clear();
    auto [place, isNew] = letters_.try_emplace({font, glyph, width, scale});
    if (isNew) {
      g_object_ref(font);
      place->second = Paint(font, glyph, width, scale);
    }
    return place->second;
  }

  static Letter Paint(PangoFont* font, PangoGlyph glyph, float width, float scale) {
    PangoRectangle ink;
    pango_font_get_glyph_extents(font, glyph, &ink, nullptr);
    const double unit = scale / PANGO_SCALE, margin = width * scale + 1;
    Letter letter{nullptr, std::floor(ink.x * unit - margin), std::floor(ink.y * unit - margin)};
    letter.mask = cairo_image_surface_create(
        CAIRO_FORMAT_A8, static_cast<int>(std::ceil((ink.x + ink.width) * unit + margin - letter.x)),
        static_cast<int>(std::ceil((ink.y + ink.height) * unit + margin - letter.y)));
    cairo_t* cairo = cairo_create(letter.mask);
    cairo_translate(cairo, -letter.x, -letter.y);
    cairo_scale(cairo, scale, scale);
    cairo_set_tolerance(cairo, 0.25);  // of a pixel. Nobody sees the difference, and it takes half as long
    cairo_set_line_width(cairo, 2 * width);
    cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
    PangoGlyphInfo info{glyph, {}, {}};
    int cluster = 0;
    PangoGlyphString string{1, &info, &cluster, 1};
    pango_cairo_glyph_string_path(cairo, font, &string);
    cairo_stroke_preserve(cairo);
    cairo_fill(cairo);
    cairo_destroy(cairo);
    return letter;
  }

  void Clear() {
    for (auto& [key, letter] : letters_) {
      cairo_surface_destroy(letter.mask);
      g_object_unref(std::get<PangoFont*>(key));
    }
    letters_.clear();
  }

  std::map<std::tuple<PangoFont*, PangoGlyph, float, float>, Letter> letters_;
};

Outlines& GetOutlines() {
  static auto* outlines = new Outlines;
  return *outlines;
}

}  // namespace

void SetFont(std::string family) { Family() = std::move(family); }

Vec2 MeasureText(std::string_view text, const TextStyle& style, float width) {
  Layout layout(text, style, width);
  layout.BalanceLines();
  return layout.GetSize();
}

int CountFittingCharacters(std::string_view text, const TextStyle& style, Vec2 size) {
  Layout layout(text, style, size.x);
  layout.BalanceLines();
  const int lines = static_cast<int>(std::floor(size.y / layout.LineHeight() + 0.01f));
  return layout.CountCharacters(std::max(1, lines));
}

int CountCharacters(std::string_view text) {
  std::vector<ColoredPart> parts;
  const std::string plain = ReadTags(text, parts);
  return static_cast<int>(g_utf8_strlen(plain.data(), static_cast<gssize>(plain.size())));
}

// The largest of the sizes that lie whole steps below the style's own.
float FitFontSize(std::string_view text, TextStyle style, Vec2 size) {
  const float largest = style.fontSize;
  const auto sizeAfter = [&](int steps) {
    return std::max(style.smallestFontSize, largest - static_cast<float>(steps));
  };
  const auto fits = [&](int steps) {
    style.fontSize = sizeAfter(steps);
    const Layout layout(text, style, size.x);
    const Vec2 taken = layout.GetSize();
    return taken.x <= size.x + 0.5f && (taken.y <= size.y + 0.5f || taken.y <= layout.LineHeight());
  };
  if (largest <= style.smallestFontSize || fits(0)) return largest;
  int tooFew = 0, enough = static_cast<int>(std::ceil(largest - style.smallestFontSize));
  while (enough - tooFew > 1) {
    const int middle = (tooFew + enough) / 2;
    (fits(middle) ? enough : tooFew) = middle;
  }
  return sizeAfter(enough);
}

void TextPicture::Set(const std::string& text, const TextStyle& style, Vec2 room) {
  TextStyle wanted = style;
  wanted.color.a = 1;  // fading needs no new picture
  wanted.place = {};
  if (text == text_ && wanted == style_ && room == room_) return;
  text_ = text;
  style_ = shown_ = wanted;
  room_ = room;
  pixels_.Clear();
  if (style.smallestFontSize > 0) shown_.fontSize = FitFontSize(text, style, room);

  Layout layout(text_, shown_, room_.x);
  layout.BalanceLines();
  size_ = layout.GetSize();
  const float margin = style_.outline + 1;
  float left = 0, right = 0, top = 0, bottom = 0;
  layout.EachLine([&](PangoLayoutLine*, float, float, const Box& ink) {
    left = std::min(left, ink.x), right = std::max(right, ink.x + ink.width);
    top = std::min(top, ink.y), bottom = std::max(bottom, ink.y + ink.height);
  });
  ink_ = {left - margin, top - margin, right - left + 2 * margin, bottom - top + 2 * margin};
}

std::unique_ptr<Pixels> TextPicture::Paint(float scale) const {
  const auto side = [&](float length) {
    return static_cast<int>(std::ceil(std::clamp(length * scale, 1.0f, 4096.0f)));
  };
  auto pixels = std::make_unique<Pixels>(side(ink_.width), side(ink_.height));
  cairo_surface_t* surface = cairo_image_surface_create_for_data(
      reinterpret_cast<unsigned char*>(pixels->At(0, 0)), CAIRO_FORMAT_ARGB32, pixels->Width(),
      pixels->Height(), pixels->Stride() * 4);
  cairo_t* cairo = cairo_create(surface);
  cairo_scale(cairo, scale, scale);
  cairo_translate(cairo, -ink_.x, -ink_.y);

  Layout layout(text_, shown_, room_.x);
  layout.BalanceLines();
  if (style_.outline > 0) {
    const Color& c = style_.outlineColor;
    cairo_set_source_rgba(cairo, c.r, c.g, c.b, c.a);
    layout.EachLine([&](PangoLayoutLine* line, float x, float baseline, const Box&) {
      GetOutlines().Draw(cairo, line, x, baseline, style_.outline, scale);
    });
  }
  cairo_set_source_rgb(cairo, style_.color.r, style_.color.g, style_.color.b);
  layout.EachLine([&](PangoLayoutLine* line, float x, float baseline, const Box&) {
    cairo_move_to(cairo, x, baseline);
    pango_cairo_show_layout_line(cairo, line);
  });
  cairo_destroy(cairo);
  cairo_surface_finish(surface);
  cairo_surface_destroy(surface);
  return pixels;
}

void TextPicture::Draw(const Brush& brush, const Affine& toWorld, const Box& box, const std::string& text,
                       const TextStyle& style) {
  if (text.empty() || style.color.a <= 0) return;
  Set(text, style, {box.width, box.height});
  const float left = box.x + (box.width - size_.x) * static_cast<float>(style.align) / 2;
  const float top = box.y + box.height - (box.height - size_.y) * static_cast<float>(style.place) / 2;
  const Box ink{left + ink_.x, top - ink_.y - ink_.height, ink_.width, ink_.height};
  float scale = brush.ScaleOf(toWorld);
  if (scale <= 0 || !brush.Sees(toWorld, ink)) return;
  const Pixels* pixels = pixels_.Find(scale);
  if (!pixels) pixels = &pixels_.Add(scale, Paint(scale));
  brush.Draw(*pixels, toWorld, ink, {1, 1, 1, style.color.a});
}

}  // namespace engine
