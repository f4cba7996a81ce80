#pragma once

#include <SDL.h>

#include <algorithm>
#include <cstdlib>

#include "engine/drawing/gpu_renderer.h"
#include "engine/drawing/software_renderer.h"

// A window that nobody sees, with a graphics card played by Mesa's software driver.
class ImitatedCard {
 public:
  ImitatedCard(int width, int height) : picture(width, height) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    // The driver stays loaded to the end: sanitizers only know whose memory it is as long as its owner is
    // there.
    SDL_GL_LoadLibrary(nullptr);
    window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL);
  }
  void MakeRenderer() { renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED); }
  ~ImitatedCard() {
    if (renderer) SDL_DestroyRenderer(renderer);
    if (window) SDL_DestroyWindow(window);
  }

  const engine::Pixels& Read() {
    SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, picture.At(0, 0), picture.Stride() * 4);
    return picture;
  }

  SDL_Window* window = nullptr;
  SDL_Renderer* renderer = nullptr;  // null without Mesa
  engine::Pixels picture;
};

// How much two pictures differ: on average of 255, and how many of a thousand pixels visibly.
struct Difference {
  double average = 0, visible = 0;

  Difference(const engine::Pixels& a, const engine::Pixels& b) {
    constexpr int VISIBLE = 24;
    for (int y = 0; y < a.Height(); ++y) {
      for (int x = 0; x < a.Width(); ++x) {
        int largest = 0;
        for (const int shift : {0, 8, 16}) {
          const int part = std::abs(static_cast<int>(*a.At(x, y) >> shift & 255) -
                                    static_cast<int>(*b.At(x, y) >> shift & 255));
          average += part;
          largest = std::max(largest, part);
        }
        visible += largest > VISIBLE;
      }
    }
    const double pixels = static_cast<double>(a.Width()) * a.Height();
    average /= pixels * 3;
    visible *= 1000 / pixels;
  }
};
