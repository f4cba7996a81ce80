#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/types/geometry.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

class Pixels;

// A texture atlas: copies of pictures on the graphics card, many on one page, so that a whole frame can be shown in a
// few steps. What is not shown for a while is evicted.
class Atlas {
 public:
  explicit Atlas(SDL_Renderer* renderer);
  ~Atlas();
  Atlas(const Atlas&) = delete;

  // Where a picture lies: its own place, in its pixels, becomes (place + origin) * unit on the texture.
  struct Region {
    SDL_Texture* texture = nullptr;
    Vec2 origin, unit;
  };
  // Null when the card refuses. The copy LIGHT is white wherever the picture is, but nearly clear in its
  // shadows.
  enum Kind { PICTURE, LIGHT };
  const Region* Find(const Pixels& pixels, Kind kind);
  // A white point on the page of that texture, or on any page.
  const Region* FindWhite(const SDL_Texture* texture);

  // Called before the first picture of each frame.
  void BeginFrame();

 private:
  struct Page;
  struct Entry {
    Region region;
    Page* page;
    long latestUse;
    int area;
  };
  Page* MakePage(int width, int height, bool isShared);
  Page* FindRoom(int width, int height, int& x, int& y);
  bool Upload(const Pixels& pixels, Kind kind, SDL_Texture* texture, int x, int y);
  void EvictUnused();

  SDL_Renderer* renderer_;
  int pageSide_, largestSide_;
  long frame_ = 0;
  std::vector<std::unique_ptr<Page>> pages_;
  std::unordered_map<std::uint64_t, Entry> entries_;  // by the number of the picture, and its kind
  std::vector<std::uint32_t> light_;
};

}  // namespace engine
