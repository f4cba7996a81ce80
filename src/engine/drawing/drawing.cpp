/*
 * Turns SVG files into pixels with librsvg, whole or one element at a time, and measures where an
 * element's ink lies. Opening looks into a shared list of the last used drawings first; otherwise
 * pugixml parses the text to collect ids and drop hidden parts before librsvg gets it. After that
 * a drawing's own fields stay as they are, and painting and measuring take turns at its handle
 * under its lock. Where the library's geometry won't do, measuring paints the element and looks at
 * the pixels.
 */
#include "engine/drawing/drawing.h"

#include <librsvg/rsvg.h>

#include <algorithm>
#include <cstdio>
#include <list>
#include <pugixml.hpp>
#include <sstream>

#include "engine/platform/log.h"
#include "engine/types/string_util.h"

namespace engine {

namespace {

// Parsed drawings are large (over a megabyte for a figure) and rarely needed again once painted.
constexpr std::size_t MOST_OPEN = 12;

// The second path is returned without a test, so a missing file shows only when the caller reads
// or tests it.
std::filesystem::path FindFile(std::string_view file,
                               const std::filesystem::path& resources = ResourceFolder()) {
  const std::filesystem::path drawing = resources / "drawings" / file;
  std::error_code error;
  return std::filesystem::is_regular_file(drawing, error) ? drawing : resources / file;
}

// Logs a line once: dozens of figures share a drawing, and all of them would complain about it.
template <class... Args>
void Complain(fmt::format_string<Args...> text, Args&&... args) {
  static std::mutex mutex;
  // Never destroyed, so that threads may still complain while the program ends.
  static auto& known = *new std::set<std::string>;
  const std::string fault = fmt::format(text, std::forward<Args>(args)...);
  std::lock_guard lock(mutex);
  if (known.insert(fault).second) LogError("{0}", fault);
}

// Takes the error away; false when there was one.
bool IsFine(GError*& error, const std::string& file) {
  if (!error) return true;
  Complain("{0}: {1}", file, error->message);
  // Also sets the pointer to null, which GLib needs before the same variable goes into another
  // call, as in Read.
  g_clear_error(&error);
  return false;
}

// Reads only the first tag, which has the size.
std::optional<Page> ReadPage(std::string_view text) {
  const std::size_t start = text.find("<svg"), end = text.find('>', start);
  // Without "<svg" the start is npos, and the search from there finds nothing either, so this one
  // test covers both.
  if (end == std::string_view::npos) return std::nullopt;
  pugi::xml_document document;
  document.load_string((std::string(text.substr(start, end - start)) + ">").c_str());  // reads what there is
  const pugi::xml_node tag = document.document_element();
  Page page{{tag.attribute("width").as_float(), tag.attribute("height").as_float()}, {}, 1};
  // A missing attribute reads as 0 and ends here too.
  if (page.size.x <= 0 || page.size.y <= 0) return std::nullopt;
  float width = 0;
  const char* box = tag.attribute("viewBox").value();
  // The skipped separators don't count, so 3 means that corner and width were all read. A width of
  // 300 with the viewBox "0 0 150 190" gives a scale of 2; without a viewBox it stays 1.
  if (std::sscanf(box, "%f%*[ ,]%f%*[ ,]%f", &page.corner.x, &page.corner.y, &width) == 3 && width > 0)
    page.scale = page.size.x / width;
  return page;
}

// Collects all ids, and for each element with a filter attribute its own id and those of all
// elements around it, because a group's ink includes that of its children.
struct PartFinder : pugi::xml_tree_walker {
  std::set<std::string>&parts, &blurred;
  PartFinder(std::set<std::string>& p, std::set<std::string>& b) : parts(p), blurred(b) {}

  bool for_each(pugi::xml_node& node) override {
    if (pugi::xml_attribute id = node.attribute("id")) parts.insert(id.value());
    if (!node.attribute("filter")) return true;
    for (pugi::xml_node above = node; above; above = above.parent()) {
      if (pugi::xml_attribute id = above.attribute("id")) blurred.insert(id.value());
    }
    return true;
  }
};

// Whether a style sheet names one of the part's classes.
bool IsNamed(pugi::xml_node part, const std::string& css) {
  const std::string classes = part.attribute("class").value();
  return !classes.empty() && std::ranges::any_of(Split(classes, ' '), [&](std::string_view name) {
    // A plain search, which finds .hat in .hatband too. Such a mistake only keeps a part that
    // could have gone.
    return css.find(fmt::format(".{}", name)) != std::string::npos;
  });
}

// Takes out what is hidden and named by no style sheet, as most of a figure's wardrobe is, and answers whether
// there was any: to read it would take far longer than all the rest. What has an id may be used elsewhere in the
// drawing, and stays.
bool TakeOutUnseen(pugi::xml_node above, const std::string& css) {
  const auto hasId = [](pugi::xml_node part) { return !part.attribute("id").empty(); };
  bool isAnyOut = false;
  for (pugi::xml_node part = above.first_child(), next; part; part = next) {
    // Taken before the part may be removed, since a removed node can't be asked for its sibling.
    next = part.next_sibling();
    const bool isHidden = std::string_view(part.attribute("display").value()) == "none";
    // find_node looks only below the part, so the part's own id needs a test of its own.
    const bool isOut = isHidden && !IsNamed(part, css) && !hasId(part) && !part.find_node(hasId);
    isAnyOut |= isOut ? above.remove_child(part) : TakeOutUnseen(part, css);
  }
  return isAnyOut;
}

// The smallest box around all pixels that aren't 0. When there are none, right and bottom stay 0
// and the box has no width or height.
Box InkOf(const Pixels& pixels) {
  int left = pixels.Width(), right = 0, top = pixels.Height(), bottom = 0;
  for (int y = 0; y < pixels.Height(); ++y) {
    for (int x = 0; x < pixels.Width(); ++x) {
      if (*pixels.At(x, y) == 0) continue;
      left = std::min(left, x), right = std::max(right, x + 1);
      top = std::min(top, y), bottom = y + 1;
    }
  }
  return {static_cast<float>(left), static_cast<float>(top), static_cast<float>(std::max(0, right - left)),
          static_cast<float>(std::max(0, bottom - top))};
}

}  // namespace

std::shared_ptr<const Drawing> Drawing::Open(const std::string& file, const std::string& styles,
                                             const std::filesystem::path& resources) {
  struct Opened {
    std::filesystem::path resources;
    std::string file, styles;
    std::shared_ptr<const Drawing> drawing;
  };
  static std::mutex mutex;
  static auto& latest = *new std::list<Opened>;  // the last used first; used until the very end
  {
    // Held for the search only, and not while a file is read below, so that others can get their
    // drawings meanwhile. Two threads that miss the same drawing at once both read it.
    std::lock_guard lock(mutex);
    auto found = std::ranges::find_if(latest, [&](const Opened& o) {
      return o.file == file && o.styles == styles && o.resources == resources;
    });
    if (found != latest.end()) {
      // Moves the entry without copying it, so found stays valid.
      latest.splice(latest.begin(), latest, found);
      return found->drawing;
    }
  }
  std::shared_ptr<Drawing> drawing(new Drawing);
  // A failure isn't kept: the next call tries the files again.
  if (!drawing->Read(file, styles, resources)) return nullptr;
  std::lock_guard lock(mutex);
  latest.push_front({resources, file, styles, drawing});
  // Whoever still holds the dropped drawing can go on using it; only the list forgets it.
  if (latest.size() > MOST_OPEN) latest.pop_back();
  return drawing;
}

bool Drawing::Exists(const std::string& file) {
  std::error_code error;
  return std::filesystem::is_regular_file(FindFile(file), error);
}

std::optional<Page> Drawing::FindPage(const std::string& file, const std::string& id) {
  const auto text = ReadFile(FindFile(file));
  if (!text) {
    Complain("there is no drawing {0}", file);
    return std::nullopt;
  }
  const auto page = ReadPage(*text);
  if (!page) Complain("{0} has no width and height", file);
  // The page may be none here, when the file gives no size.
  if (id.empty() || text->find("id=\"" + id + '"') != std::string::npos) return page;
  Complain("{0} has nothing of the id {1}", file, id);
  return std::nullopt;
}

bool Drawing::Read(const std::string& file, const std::string& styles,
                   const std::filesystem::path& resources) {
  const auto text = ReadFile(FindFile(file, resources));
  if (!text) {
    Complain("there is no drawing {0}", file);
    return false;
  }
  pugi::xml_document document;
  if (const auto result = document.load_string(text->c_str()); !result) {
    const auto line = std::count(text->begin(), text->begin() + result.offset, '\n') + 1;
    Complain("{0}:{1}: {2}", file, line, result.description());
    return false;
  }
  PartFinder finder(parts_, blurred_);
  document.traverse(finder);
  const auto page = ReadPage(*text);
  if (!page) return false;
  page_ = *page;

  std::string css;
  for (std::string_view style : Split(styles, ',')) {
    if (style.empty()) continue;
    const auto sheet = ReadFile(FindFile(style, resources));
    if (!sheet) Complain("there is no style {0} for {1}", style, file);
    // A missing sheet counts as an empty one, and the drawing opens without its colours. The line
    // break keeps two sheets apart.
    css += sheet.value_or("") + "\n";
  }
  std::string seen = *text;
  // The text is written anew only when something was taken out; otherwise librsvg gets the file as
  // it was.
  if (TakeOutUnseen(document, css)) {
    std::ostringstream rest;
    document.save(rest, "", pugi::format_raw);
    seen = std::move(rest).str();
  }

  GError* error = nullptr;
  const auto bytes = [](const std::string& s) { return reinterpret_cast<const guint8*>(s.data()); };
  handle_ = rsvg_handle_new_from_data(bytes(seen), seen.size(), &error);
  if (!IsFine(error, file)) return false;
  if (!css.empty()) rsvg_handle_set_stylesheet(handle_, bytes(css), css.size(), &error);
  // A style sheet that librsvg refuses is logged, but the drawing still opens.
  IsFine(error, styles);
  return true;
}

Drawing::~Drawing() {
  // Null when Read failed before librsvg had made a handle.
  if (handle_) g_object_unref(handle_);
}

// For blurred elements the whole page is painted and searched; for others the library is asked.
// The lock must be free again before Paint, which takes the same one.
Box Drawing::GetInk(const std::string& id) const {
  Box box{0, 0, page_.size.x, page_.size.y};
  if (!blurred_.contains(id)) {
    const RsvgRectangle page{0, 0, page_.size.x, page_.size.y};
    RsvgRectangle ink{}, logical{};
    GError* error = nullptr;
    {
      std::lock_guard lock(mutex_);
      rsvg_handle_get_geometry_for_layer(handle_, ("#" + id).c_str(), &page, &ink, &logical, &error);
    }
    IsFine(error, id);
    // Rounded outwards to whole pixels: ink from 10.4 to 15.6 gives left 10 and width 6.
    const auto left = std::floor(ink.x), top = std::floor(ink.y);
    box = {static_cast<float>(left), static_cast<float>(top),
           static_cast<float>(std::ceil(ink.x + ink.width) - left),
           static_cast<float>(std::ceil(ink.y + ink.height) - top)};
    // The library takes a straight line, which has no area, for a point at the drawing's origin.
    const bool reachesOrigin = left <= 0 && top <= 0 && box.width > 0 && box.height > 0;
    if (!reachesOrigin) return box;
  }
  // Painted at one pixel to one, so the ink found in the picture needs only the box's corner
  // added.
  const Box ink = InkOf(*Paint(id, box, static_cast<int>(box.width), static_cast<int>(box.height)));
  return {box.x + ink.x, box.y + ink.y, ink.width, ink.height};
}

std::unique_ptr<Pixels> Drawing::Paint(const std::string& id, const Box& region, int width,
                                       int height) const {
  auto pixels = std::make_unique<Pixels>(width, height);
  cairo_surface_t* surface =
      cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(pixels->At(0, 0)),
                                          CAIRO_FORMAT_ARGB32, width, height, pixels->Stride() * 4);
  cairo_t* cairo = cairo_create(surface);
  // Cairo applies the later call to the points first: they are moved, then stretched. With a
  // region from x = 10, 20 wide, on 40 pixels, the place 15 lands on (15 - 10) * 2 = 10.
  cairo_scale(cairo, width / region.width, height / region.height);
  cairo_translate(cairo, -region.x, -region.y);
  const RsvgRectangle page{0, 0, page_.size.x, page_.size.y};
  GError* error = nullptr;
  {
    std::lock_guard lock(mutex_);
    rsvg_handle_render_layer(handle_, cairo, id.empty() ? nullptr : ("#" + id).c_str(), &page, &error);
  }
  IsFine(error, id);
  cairo_destroy(cairo);
  // Cairo draws straight into the memory of the pixels, so it must be done with them before they
  // are handed out.
  cairo_surface_finish(surface);
  cairo_surface_destroy(surface);
  return pixels;
}

}  // namespace engine
