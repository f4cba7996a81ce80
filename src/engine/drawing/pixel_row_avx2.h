#pragma once

#include <cstdint>

namespace engine {

// Whether the processor has AVX2, which calculates with four pixels at once. Tests turn it off to compare.
extern bool useAvx2;

// Paints a row whose length is a multiple of four, to the last bit as it would be painted two pixels at a time.
// The source is one of pixel_source.h, but not a cut one.
template <class Source>
void PaintRowAvx2(std::uint32_t* to, int count, Source source);

}  // namespace engine
