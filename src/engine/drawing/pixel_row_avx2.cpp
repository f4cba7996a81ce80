#include "engine/drawing/pixel_row_avx2.h"

#include "engine/drawing/pixel_row.h"
#include "engine/drawing/pixel_source.h"

#ifdef __x86_64__
#include <immintrin.h>
#endif

namespace engine {

using namespace row;

#ifdef __x86_64__

bool useAvx2 = __builtin_cpu_supports("avx2") != 0;

#ifdef __clang__
#pragma clang attribute push(__attribute__((target("avx2"))), apply_to = function)
#else
#pragma GCC push_options
#pragma GCC target("avx2")
#endif

namespace {

// Four neighbouring pixels with room to calculate, and a number for each of them.
using Fours = std::uint16_t __attribute__((vector_size(32)));
using Numbers = std::int32_t __attribute__((vector_size(16)));

inline Fours Widen(__m128i four) { return reinterpret_cast<Fours>(_mm256_cvtepu8_epi16(four)); }
inline Fours Twice(Channels two) {
  return reinterpret_cast<Fours>(_mm256_broadcastsi128_si256(reinterpret_cast<__m128i>(two)));
}
inline Fours OpacityOf(Fours c) {
  return __builtin_shufflevector(c, c, 3, 3, 3, 3, 7, 7, 7, 7, 11, 11, 11, 11, 15, 15, 15, 15);
}
// Whatever is brighter than a pixel can be is as bright as possible.
inline __m128i Pack(Fours c) {
  const auto all = reinterpret_cast<__m256i>(c);
  return _mm_packus_epi16(_mm256_castsi256_si128(all), _mm256_extracti128_si256(all, 1));
}

inline Fours Next(Plain& source) { return Twice(source.color); }
inline Fours Next(Copied& source) {
  const __m128i four = _mm_loadu_si128(reinterpret_cast<const __m128i*>(source.from));
  source.Skip(4);
  return Widen(four);
}

// At each of four places a pixel and its right neighbour.
inline __m256i LoadPairs(const std::uint32_t* pixels, Numbers places) {
  const auto load = [&](int i) {
    long long pair;
    std::memcpy(&pair, pixels + places[i], sizeof pair);
    return pair;
  };
  return _mm256_setr_epi64x(load(0), load(1), load(2), load(3));
}

inline Fours MixRows(__m256i bothRows, Fours weights) {
  return reinterpret_cast<Fours>(_mm256_maddubs_epi16(bothRows, reinterpret_cast<__m256i>(weights)));
}

// Mixes two rows of pairs, and then the two pixels of each pair, by their weights in sixteenths.
inline Fours Next(Sampled& source) {
  constexpr Numbers RAMP{0, 1, 2, 3};
  const Numbers x = source.x + source.stepX * RAMP, y = source.y + source.stepY * RAMP;
  source.Skip(4);
  const auto stride = static_cast<int>(source.stride);
  const Numbers places = (y >> 16) * stride + (x >> 16);
  const __m256i top = LoadPairs(source.pixels, places), bottom = LoadPairs(source.pixels + stride, places);
  // The next row will be wanted soon, and the processor can't guess where it lies.
  __builtin_prefetch(source.pixels + 2 * stride + places[0]);

  const Numbers right = x >> 12 & 15, down = y >> 12 & 15;
  const Fours rows = Twice(reinterpret_cast<Channels>((16 - down) | down << 8));
  const Fours columns = Twice(reinterpret_cast<Channels>((16 - right) | right << 16));
  // The first and the third pair, and then the second and the fourth.
  const Fours odd =
      MixRows(_mm256_unpacklo_epi8(top, bottom),
              __builtin_shufflevector(rows, rows, 0, 0, 0, 0, 0, 0, 0, 0, 12, 12, 12, 12, 12, 12, 12, 12)) *
      __builtin_shufflevector(columns, columns, 0, 0, 0, 0, 1, 1, 1, 1, 12, 12, 12, 12, 13, 13, 13, 13);
  const Fours even =
      MixRows(_mm256_unpackhi_epi8(top, bottom),
              __builtin_shufflevector(rows, rows, 2, 2, 2, 2, 2, 2, 2, 2, 14, 14, 14, 14, 14, 14, 14, 14)) *
      __builtin_shufflevector(columns, columns, 2, 2, 2, 2, 3, 3, 3, 3, 14, 14, 14, 14, 15, 15, 15, 15);
  return (__builtin_shufflevector(odd, even, 0, 1, 2, 3, 16, 17, 18, 19, 8, 9, 10, 11, 24, 25, 26, 27) +
          __builtin_shufflevector(odd, even, 4, 5, 6, 7, 20, 21, 22, 23, 12, 13, 14, 15, 28, 29, 30, 31)) >>
         8;
}

template <class Source>
inline Fours Next(Tinted<Source>& source) {
  return Next(source.source) * Twice(source.tint) >> 8;
}
template <class Source>
inline Fours Next(Lit<Source>& source) {
  const Fours opacity = OpacityOf(Next(source.source));
  return (opacity * opacity >> 8) * Twice(source.tint) >> 8;
}

}  // namespace

template <class Source>
void PaintRowAvx2(std::uint32_t* to, int count, Source source) {
  const __m128i opaque = _mm_set1_epi32(static_cast<int>(OPAQUE));
  for (const std::uint32_t* end = to + count; to < end; to += 4) {
    const __m128i above = _mm_loadu_si128(reinterpret_cast<const __m128i*>(to));
    if (_mm_testc_si128(above, opaque)) {
      source.Skip(4);
      continue;
    }
    Fours shown = Next(source);
    if (!_mm_testz_si128(above, above)) {
      const Fours top = Widen(above);
      shown = top + (shown * (256 - OpacityOf(top)) >> 8);
    }
    _mm_storeu_si128(reinterpret_cast<__m128i*>(to), Pack(shown));
  }
}

#else

bool useAvx2 = false;

template <class Source>
void PaintRowAvx2(std::uint32_t*, int, Source) {}

#endif

template void PaintRowAvx2(std::uint32_t*, int, Plain);
template void PaintRowAvx2(std::uint32_t*, int, Copied);
template void PaintRowAvx2(std::uint32_t*, int, Sampled);
template void PaintRowAvx2(std::uint32_t*, int, Tinted<Plain>);
template void PaintRowAvx2(std::uint32_t*, int, Tinted<Copied>);
template void PaintRowAvx2(std::uint32_t*, int, Tinted<Sampled>);
template void PaintRowAvx2(std::uint32_t*, int, Lit<Plain>);
template void PaintRowAvx2(std::uint32_t*, int, Lit<Copied>);
template void PaintRowAvx2(std::uint32_t*, int, Lit<Sampled>);

#ifdef __x86_64__
#ifdef __clang__
#pragma clang attribute pop
#else
#pragma GCC pop_options
#endif
#endif

}  // namespace engine
