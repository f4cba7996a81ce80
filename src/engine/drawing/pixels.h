#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

namespace engine {

// A picture in memory: 0xAARRGGBB with the colours premultiplied by the opacity, which is cairo's ARGB32. A
// border of transparent pixels surrounds it, so that whoever mixes neighbouring pixels need not look out for
// the edge.
class Pixels {
 public:
  Pixels(int width, int height);

  int Width() const { return width_; }
  int Height() const { return height_; }
  int Stride() const { return width_ + 2; }  // in pixels
  std::uint32_t* At(int x, int y) { return &data_[static_cast<std::size_t>((y + 1) * Stride() + x + 1)]; }
  const std::uint32_t* At(int x, int y) const { return const_cast<Pixels*>(this)->At(x, y); }
  std::size_t Bytes() const { return data_.size() * sizeof(std::uint32_t) + (half_ ? half_->Bytes() : 0); }
  std::uint32_t GetNumber() const { return number_; }  // no two pictures of a run have the same

  // A picture that is opaque up to its corners, like a background, ends sharply instead of fading over one
  // pixel, so that the next one can adjoin without a seam. To be called when it is painted.
  void SharpenEdges();
  bool HasSharpEdges() const { return hasSharpEdges_; }

  // The same picture in half its size, made when first asked for.
  const Pixels& Half() const;

  bool SavePng(const std::filesystem::path& file) const;

 private:
  int width_, height_;
  std::uint32_t number_;
  bool hasSharpEdges_ = false;
  std::vector<std::uint32_t> data_;
  mutable std::unique_ptr<Pixels> half_;
};

}  // namespace engine
