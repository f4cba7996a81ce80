#pragma once

#include <memory>
#include <mutex>
#include <optional>
#include <set>
#include <string>

#include "engine/drawing/pixels.h"
#include "engine/platform/resources.h"
#include "engine/types/geometry.h"

using RsvgHandle = struct _RsvgHandle;

namespace engine {

// How large a drawing is, and how its own coordinates are counted.
struct Page {
  Vec2 size;        // in pixels, as its file says: width="300" height="380"
  Vec2 corner;      // the upper left one, in its own coordinates
  float scale = 1;  // pixels to one of those
};

// A vector drawing (SVG) in one of its looks. Places in it are counted in pixels from its upper left corner,
// y down. Any thread may use it.
class Drawing {
 public:
  // The drawing of that file below resources/drawings (or else below resources), recoloured by style sheets,
  // whose files are separated by commas. Null, with a log line, when a file is missing or broken.
  static std::shared_ptr<const Drawing> Open(const std::string& file, const std::string& styles,
                                             const std::filesystem::path& resources = ResourceFolder());
  static bool Exists(const std::string& file);
  // The page of a drawing that has an element of that id ("" for any drawing), without reading more of it.
  // None, with a log line, when it is missing.
  static std::optional<Page> FindPage(const std::string& file, const std::string& id = {});
  ~Drawing();

  const Page& GetPage() const { return page_; }
  bool HasPart(const std::string& id) const { return parts_.contains(id); }
  // The box that holds all that is seen of the element.
  Box GetInk(const std::string& id) const;

  // The region, stretched to that many pixels: the whole drawing, or for an id only that element.
  std::unique_ptr<Pixels> Paint(const std::string& id, const Box& region, int width, int height) const;

 private:
  Drawing() = default;
  bool Read(const std::string& file, const std::string& styles, const std::filesystem::path& resources);

  mutable std::mutex mutex_;
  RsvgHandle* handle_ = nullptr;
  Page page_;
  std::set<std::string> parts_;    // ids of all elements
  std::set<std::string> blurred_;  // those of elements with filters, whose ink is wider than their lines
};

}  // namespace engine
