#pragma once

#include <memory>
#include <mutex>
#include <set>
#include <string>

#include "engine/drawing/pixels.h"
#include "engine/types/geometry.h"

using RsvgHandle = struct _RsvgHandle;

namespace engine {

// A vector drawing (SVG) in one of its looks. Places in it are counted as in the file, y down. Any thread may
// use it.
class Drawing {
 public:
  // The drawing of that file below resources/drawings (or else below resources), recoloured by style sheets,
  // whose files are separated by commas. Null, with a log line, when a file is missing or broken.
  static std::shared_ptr<const Drawing> Open(const std::string& file, const std::string& styles);
  static bool Exists(const std::string& file);
  ~Drawing();

  Vec2 GetSize() const { return size_; }
  bool HasPart(const std::string& id) const { return parts_.contains(id); }
  // The box that holds all that is seen of the element.
  Box GetInk(const std::string& id) const;

  // The region, stretched to that many pixels: the whole drawing, or for an id only that element.
  std::unique_ptr<Pixels> Paint(const std::string& id, const Box& region, int width, int height) const;

 private:
  Drawing() = default;
  bool Read(const std::string& file, const std::string& styles);

  mutable std::mutex mutex_;
  RsvgHandle* handle_ = nullptr;
  Vec2 size_;
  std::set<std::string> parts_;    // ids of all elements
  std::set<std::string> blurred_;  // those of elements with filters, whose ink is wider than their lines
};

}  // namespace engine
