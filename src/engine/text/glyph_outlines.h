#pragma once

#include <pango/pangocairo.h>

namespace engine {

// Fills the lines around the letters of a line with the current colour. They are so wide on either side, in the
// units of the text; the scale is that from its units to pixels.
void DrawOutlines(cairo_t* cairo, const PangoLayoutLine* line, float x, float baseline, float width,
                  float scale);

}  // namespace engine
