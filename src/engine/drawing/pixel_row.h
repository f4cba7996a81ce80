#pragma once

#include <cstdint>

#include "engine/drawing/draw_list.h"

namespace engine {

constexpr std::uint32_t OPAQUE = 0xff000000;

// Paint some pixels of a row, two at a time, below what they show already. A pixel that is opaque stays as it is.
// The item's are those from x on in row y of the screen.
void PaintRow(std::uint32_t* to, int x, int y, int count, const DrawList::Item& item);
void PaintRow(std::uint32_t* to, int count, std::uint32_t color);

}  // namespace engine
