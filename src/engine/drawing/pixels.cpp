#include "engine/drawing/pixels.h"

#include <cairo.h>

#include <algorithm>
#include <atomic>

namespace engine {

Pixels::Pixels(int width, int height) : width_(width), height_(height) {
  static std::atomic<std::uint32_t> numbers = 0;
  number_ = ++numbers;
  data_.resize(static_cast<std::size_t>(width + 2) * static_cast<std::size_t>(height + 2));
}

void Pixels::SharpenEdges() {
  const int right = width_ - 1, bottom = height_ - 1;
  constexpr std::uint32_t OPAQUE = 0xff000000;
  hasSharpEdges_ = (*At(0, 0) & *At(right, 0) & *At(0, bottom) & *At(right, bottom)) >= OPAQUE;
  if (!hasSharpEdges_) return;
  for (int y = 0; y < height_; ++y) {
    *At(-1, y) = *At(0, y);
    *At(width_, y) = *At(right, y);
  }
  std::copy_n(At(-1, 0), Stride(), At(-1, -1));
  std::copy_n(At(-1, bottom), Stride(), At(-1, height_));
}

const Pixels& Pixels::Half() const {
  if (half_) return *half_;
  half_ = std::make_unique<Pixels>((width_ + 1) / 2, (height_ + 1) / 2);
  constexpr std::uint32_t EVEN = 0x00ff00ff;  // two of the four channels, with room to add up
  for (int y = 0; y < half_->height_; ++y) {
    const std::uint32_t* above = At(0, 2 * y);
    const std::uint32_t* below = above + Stride();  // the border, after an odd last row
    std::uint32_t* to = half_->At(0, y);
    for (int x = 0; x < half_->width_; ++x, above += 2, below += 2) {
      std::uint32_t even = 0x00020002, odd = 0x00020002;
      for (std::uint32_t pixel : {above[0], above[1], below[0], below[1]}) {
        even += pixel & EVEN;
        odd += pixel >> 8 & EVEN;
      }
      to[x] = (even >> 2 & EVEN) | (odd >> 2 & EVEN) << 8;
    }
  }
  if (hasSharpEdges_) half_->SharpenEdges();
  return *half_;
}

bool Pixels::SavePng(const std::filesystem::path& file) const {
  auto* bytes = reinterpret_cast<unsigned char*>(const_cast<std::uint32_t*>(At(0, 0)));
  cairo_surface_t* surface =
      cairo_image_surface_create_for_data(bytes, CAIRO_FORMAT_ARGB32, width_, height_, Stride() * 4);
  const cairo_status_t status = cairo_surface_write_to_png(surface, file.c_str());
  cairo_surface_destroy(surface);
  return status == CAIRO_STATUS_SUCCESS;
}

}  // namespace engine
