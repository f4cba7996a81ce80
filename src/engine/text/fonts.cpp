#include "engine/text/fonts.h"

#include <pango/pangocairo.h>

#include <algorithm>

namespace engine {

bool HasFont(const std::string& family) {
  PangoFontFamily** families = nullptr;
  int count = 0;
  pango_font_map_list_families(pango_cairo_font_map_get_default(), &families, &count);
  const bool isThere = std::any_of(families, families + count, [&](PangoFontFamily* known) {
    return family == pango_font_family_get_name(known);
  });
  g_free(families);
  return isThere;
}

}  // namespace engine
