#pragma once

#include <chrono>
#include <optional>

#include "engine/drawing/gpu_renderer.h"
#include "engine/drawing/software_renderer.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Window;

namespace engine {

// Brings draw lists to a window: with a real graphics card, or else with the software renderer. When the card fails,
// the software renderer takes over in the same frame.
class Presenter {
 public:
  // A card that the processor imitates is slower than the software renderer, but good for tests.
  enum Cards { REAL_CARD, ANY_CARD };
  explicit Presenter(SDL_Window* window, Cards cards = REAL_CARD);
  ~Presenter();
  Presenter(const Presenter&) = delete;

  bool HasCard() const { return card_.has_value(); }

  // Of what the window shows, in pixels. A display that enlarges windows may give a card more of them than the software
  // renderer.
  struct PixelSize {
    int width = 0, height = 0;
    bool operator==(const PixelSize&) const = default;
  };
  PixelSize Size() const;

  // Puts the sorted list into the middle of the window, in a picture of that size, and what lies at the sides
  // of a wider window beside it. Lists that the window shows already cost next to nothing.
  void Show(const DrawList& list, int width, int height, const Color& ground, const DrawList& sides = {});
  // To be called when the window has lost its picture, or the card everything that it knew.
  void ForgetPicture() { shownHash_ = 0, surface_ = nullptr; }
  void ForgetCard();

  // Displays other than X don't tell when nobody sees the window, but then take fewer pictures. To wait until they take
  // one costs every third frame, so it is for windows in which nobody plays. A real card always waits.
  void SetVsync(bool isOn);

  // Sleeps until the next frame may begin. No display is a reason to paint more than 60 to the second.
  void LimitFrameRate(int framesPerSecond);

 private:
  void FindCard(Cards cards);
  bool ShowWithCard(const DrawList& list, int left, const Color& ground, const DrawList& sides);
  void ShowPainted(const DrawList& list, int width, int height, const Color& ground, const DrawList& sides);

  SDL_Window* window_;
  SDL_Renderer* renderer_ = nullptr;  // the card's
  std::optional<GpuRenderer> card_;
  SoftwareRenderer softwareRenderer_;
  std::optional<SoftwareRenderer> sideRenderer_;  // of the whole window; only wide ones need it
  bool hasVsync_ = false;
  SDL_Surface* surface_ = nullptr;  // of the window, as far as it shows what was painted
  std::uint64_t shownHash_ = 0;     // of what the card showed last
  std::chrono::steady_clock::time_point nextFrame_;
};

}  // namespace engine
