#include "engine/text/glyph_outlines.h"

#include <cmath>
#include <map>
#include <tuple>

namespace engine {

namespace {

// Drawing the line around a letter takes longer than all the rest, so each letter's is drawn once and kept: a
// number may then change in every frame.
class OutlineCache {
 public:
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

}  // namespace

void DrawOutlines(cairo_t* cairo, const PangoLayoutLine* line, float x, float baseline, float width,
                  float scale) {
  static auto* outlines = new OutlineCache;
  outlines->Draw(cairo, line, x, baseline, width, scale);
}

}  // namespace engine
