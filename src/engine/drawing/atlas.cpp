/*
 * Copies pictures to textures on the graphics card, small ones packed in rows on shared pages and
 * large ones on pages of their own, and remembers where they lie. A lookup returns a known place
 * at once; otherwise it finds room, uploads the pixels with a border of one pixel and records the
 * place. Lookups stamp their entries with the frame, and now and then BeginFrame drops pages that
 * were little used, along with their entries. A region must therefore not be kept from one frame
 * to the next.
 */
#include "engine/drawing/atlas.h"

#include <SDL.h>

#include <algorithm>

#include "engine/drawing/pixels.h"

namespace engine {

namespace {

constexpr int PAGE_SIDE = 2048;
constexpr int WHITE = 4;  // pixels of a white square in the corner of each shared page

// The colours of pictures are multiplied by their opacity already.
SDL_BlendMode Premultiplied() {
  // A pixel with an alpha of 0 hides nothing beneath it and only adds its colour, which is how the
  // LIGHT copies brighten the screen.
  return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                    SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                    SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

}  // namespace

// A texture on which pictures lie in rows, or a large one alone.
struct Atlas::Page {
  struct Row {
    int top, height, right;
  };
  SDL_Texture* texture = nullptr;
  int width, height;
  bool isShared;
  std::vector<Row> rows{};
  Region white{};

  ~Page() {
    if (texture) SDL_DestroyTexture(texture);
  }

  // Takes the first row that fits, or else opens a new one below the last. Room is given back only
  // with the whole page. A new row is not checked against the page's width, so callers must keep
  // `wide` within it.
  bool FindRoom(int wide, int high, int& x, int& y) {
    constexpr int SPARE = 16;  // a row may be a little higher than what lies in it
    for (Row& row : rows) {
      if (row.height < high || row.height > high + SPARE || row.right + wide > width) continue;
      x = row.right, y = row.top;
      row.right += wide;
      return true;
    }
    const int top = rows.empty() ? 0 : rows.back().top + rows.back().height;
    if (top + high > height) return false;
    // Heights go up to a multiple of 8: 30 becomes 32, and that row later takes heights from 16 to
    // 32.
    const int rest = height - top,
              rowHeight = std::min((high + SPARE / 2 - 1) / (SPARE / 2) * (SPARE / 2), rest);
    rows.push_back({top, rowHeight, wide});
    x = 0, y = top;
    return true;
  }
};

Atlas::Atlas(SDL_Renderer* renderer) : renderer_(renderer) {
  SDL_RendererInfo info{};
  SDL_GetRendererInfo(renderer, &info);
  largestSide_ = std::min(info.max_texture_width, info.max_texture_height);
  pageSide_ = std::min(PAGE_SIDE, largestSide_);
}

// Stands here because the header knows Page only by name, and deleting one needs the full type.
Atlas::~Atlas() = default;

Atlas::Page* Atlas::MakePage(int width, int height, bool isShared) {
  auto page = std::make_unique<Page>(nullptr, width, height, isShared);
  page->texture =
      SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width, height);
  if (!page->texture || SDL_SetTextureBlendMode(page->texture, Premultiplied()) != 0) return nullptr;
  SDL_SetTextureScaleMode(page->texture, SDL_ScaleModeLinear);
  if (isShared) {
    int x = 0, y = 0;
    page->FindRoom(WHITE, WHITE, x, y);
    const std::vector<std::uint32_t> white(WHITE * WHITE, 0xffffffff);
    const SDL_Rect corner{x, y, WHITE, WHITE};
    if (SDL_UpdateTexture(page->texture, &corner, white.data(), WHITE * 4) != 0) return nullptr;
    const Vec2 unit{1 / static_cast<float>(width), 1 / static_cast<float>(height)};
    // The middle of the square, so that smoothing between neighbours meets only white.
    page->white = {page->texture, {WHITE / 2, WHITE / 2}, unit};
  }
  return pages_.emplace_back(std::move(page)).get();
}

Atlas::Page* Atlas::FindRoom(int width, int height, int& x, int& y) {
  const bool isLarge = width > pageSide_ / 2 || height > pageSide_ / 2;
  // A large picture leaves x and y untouched, so the caller has to start them at 0.
  if (isLarge)
    return width <= largestSide_ && height <= largestSide_ ? MakePage(width, height, false) : nullptr;
  for (const auto& page : pages_) {
    if (page->isShared && page->FindRoom(width, height, x, y)) return page.get();
  }
  Page* page = MakePage(pageSide_, pageSide_, true);
  return page && page->FindRoom(width, height, x, y) ? page : nullptr;
}

bool Atlas::Upload(const Pixels& pixels, Kind kind, SDL_Texture* texture, int x, int y) {
  const SDL_Rect place{x, y, pixels.Width() + 2, pixels.Height() + 2};  // with the border
  const std::uint32_t* from = pixels.At(-1, -1);
  if (kind == LIGHT) {
    light_.resize(static_cast<std::size_t>(place.w) * static_cast<std::size_t>(place.h));
    // Reads all rows as one run, which needs a stride of exactly the width plus 2. Opacity 128
    // gives 128 * 128 / 255 = 64, thus 0x404040 with an alpha of 0.
    std::transform(from, from + light_.size(), light_.begin(), [](std::uint32_t pixel) {
      const std::uint32_t opacity = pixel >> 24;
      return opacity * opacity / 255 * 0x010101;
    });
    from = light_.data();
  }
  return SDL_UpdateTexture(texture, &place, from, pixels.Stride() * 4) == 0;
}

const Atlas::Region* Atlas::Find(const Pixels& pixels, Kind kind) {
  const std::uint64_t key = std::uint64_t{pixels.GetNumber()} << 1 | kind;
  if (const auto found = entries_.find(key); found != entries_.end()) {
    found->second.latestUse = frame_;
    return &found->second.region;
  }
  int x = 0, y = 0;
  const int width = pixels.Width() + 2, height = pixels.Height() + 2;
  Page* page = FindRoom(width, height, x, y);
  if (!page || !Upload(pixels, kind, page->texture, x, y)) return nullptr;
  const Vec2 origin{static_cast<float>(x + 1), static_cast<float>(y + 1)};
  const Vec2 unit{1 / static_cast<float>(page->width), 1 / static_cast<float>(page->height)};
  // References into an unordered_map outlast its growth, so the region stays put until its entry
  // is erased.
  return &(entries_[key] = {{page->texture, origin, unit}, page, frame_, width * height}).region;
}

const Atlas::Region* Atlas::FindWhite(const SDL_Texture* texture) {
  const Region* any = nullptr;
  for (const auto& page : pages_) {
    if (!page->isShared) continue;
    any = &page->white;
    if (page->texture == texture) return any;
  }
  if (any) return any;
  const Page* page = MakePage(pageSide_, pageSide_, true);
  return page ? &page->white : nullptr;
}

void Atlas::BeginFrame() {
  constexpr long SOMETIMES = 256;  // frames
  if (++frame_ % SOMETIMES == 0) EvictUnused();
}

// Empties pages of which little has been shown lately. What is needed again is copied again.
void Atlas::EvictUnused() {
  constexpr long LATELY = 256;
  std::erase_if(pages_, [&](const auto& page) {
    int shown = 0;
    for (const auto& [key, entry] : entries_) {
      if (entry.page == page.get() && entry.latestUse > frame_ - LATELY) shown += entry.area;
    }
    // A shared page of 2048 by 2048 stays only if more than 1048576 of its pixels were shown
    // lately, a large picture's page if it was shown at all.
    if (page->isShared ? shown > page->width * page->height / 4 : shown > 0) return false;
    // Entries go along with their page, or Find would return a destroyed texture.
    std::erase_if(entries_, [&](const auto& entry) { return entry.second.page == page.get(); });
    return true;
  });
}

}  // namespace engine
