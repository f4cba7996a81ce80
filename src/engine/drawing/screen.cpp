#include "engine/drawing/screen.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <string_view>
#include <thread>

#include "engine/drawing/camera.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/scaled_pixels.h"
#include "engine/drawing/sprite.h"
#include "engine/input/input.h"

namespace engine {

namespace {

const Color BACKGROUND{0.17f, 0.13f, 0.2f, 1};

// Without a graphics card the driver imitates one, at several times the cost of handing the pixels to the
// display, and fills 90 MB of memory for it.
bool HasGraphicsCard() {
  std::error_code error;
  return std::filesystem::exists("/dev/dri", error) || std::filesystem::exists("/dev/nvidiactl", error);
}
bool IsImitated() {
  constexpr unsigned RENDERER = 0x1F01;
  using GetString = const char* (*)(unsigned);
  const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
  const char* name = getString ? getString(RENDERER) : nullptr;
  return name && std::string_view(name).find("llvmpipe") != std::string_view::npos;
}

SDL_Renderer* MakeRenderer(SDL_Window* window) {
  if (HasGraphicsCard()) {
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC);
    if (renderer && !IsImitated()) return renderer;
    if (renderer) SDL_DestroyRenderer(renderer);
  }
  SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
  SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
  return renderer ? renderer : SDL_CreateRenderer(window, -1, 0);
}

// SDL falls back to windows that nobody sees.
bool HasDisplay() {
  const std::string_view driver = SDL_GetCurrentVideoDriver();
  return (driver != "offscreen" && driver != "dummy") || SDL_getenv("SDL_VIDEODRIVER");
}

// The library that speaks to X ends the program on the spot when nobody answers any more, and whoever then
// still wants to close the window waits for ever.
int EndWithoutDisplay(void*) {
  if (const auto onLost = std::exchange(screen.onLost, nullptr)) onLost();
  std::_Exit(EXIT_FAILURE);
}

void WatchDisplay() {
  if (SDL_GetCurrentVideoDriver() != std::string_view("x11")) return;
  using Handler = int (*)(void*);
  void* library = SDL_LoadObject("libX11.so.6");
  void* setHandler = library ? SDL_LoadFunction(library, "XSetIOErrorHandler") : nullptr;
  if (setHandler) reinterpret_cast<Handler (*)(Handler)>(setHandler)(EndWithoutDisplay);
}

// The picture is never wider than the design.
int FitWidth(int width, int height) {
  const float widest = static_cast<float>(height) * Screen::DESIGN_WIDTH / Screen::DESIGN_HEIGHT;
  return std::max(1, std::min(width, static_cast<int>(std::lround(widest))));
}

}  // namespace

struct Screen::Device {
  Painter painter;
  DrawList list;
  SDL_Window* window = nullptr;
  SDL_Renderer* renderer = nullptr;
  SDL_Texture* texture = nullptr;  // holds the picture as shown; null when it was lost
  SDL_Rect place{};                // of the picture in the window, in its pixels
  float density = 1;               // pixels to a unit of the mouse
  std::chrono::steady_clock::time_point latestShow;

  ~Device() {
    if (texture) SDL_DestroyTexture(texture);
    if (renderer) SDL_DestroyRenderer(renderer);
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }

  // Fits the picture into the window.
  void Fit() {
    int width = 0, height = 0, mouseWidth = 0;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    SDL_GetWindowSize(window, &mouseWidth, nullptr);
    density = static_cast<float>(width) / static_cast<float>(std::max(1, mouseWidth));
    const int fitting = FitWidth(width, height);
    place = {std::max(0, (width - fitting) / 2), 0, fitting, std::max(1, height)};
    screen.SetSize(place.w, place.h);
  }

  Painter::Rows Paint() {
    ++ScaledPixels::frame;
    DropUnusedPictures();
    DrawWorld(list);
    return painter.Paint(list, screen.width, screen.height, BACKGROUND);
  }

  bool MakeTexture() {
    int width = 0, height = 0;
    if (texture) SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
    if (texture && width == place.w && height == place.h) return false;
    if (texture) SDL_DestroyTexture(texture);
    texture =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_STREAMING, place.w, place.h);
    return true;
  }

  // False when the window shows it already.
  bool Present(Painter::Rows rows) {
    if (MakeTexture()) rows = {0, place.h};
    if (rows.IsEmpty()) return false;
    const Pixels& picture = painter.GetPicture();
    const SDL_Rect changed{0, rows.from, place.w, rows.to - rows.from};
    SDL_UpdateTexture(texture, &changed, picture.At(0, rows.from), picture.Stride() * 4);
    const auto part = [](float value) { return static_cast<Uint8>(value * 255); };
    SDL_SetRenderDrawColor(renderer, part(BACKGROUND.r), part(BACKGROUND.g), part(BACKGROUND.b),
                           SDL_ALPHA_OPAQUE);
    SDL_RenderClear(renderer);
    SDL_RenderCopy(renderer, texture, nullptr, &place);
    SDL_RenderPresent(renderer);
    return true;
  }

  // Most displays hold a new picture back until their next refresh, which sets the pace. Otherwise the clock
  // does, with 60 frames to the second.
  void KeepPace(bool isNew) {
    using namespace std::chrono;
    constexpr auto FRAME = nanoseconds(1s) / 60, HELD_BACK = nanoseconds(5ms);
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(renderer, &info);
    const auto now = steady_clock::now();
    if (isNew && (info.flags & SDL_RENDERER_PRESENTVSYNC) != 0 && now - latestShow > HELD_BACK) {
      latestShow = now;
    } else {
      latestShow = std::max(latestShow + FRAME, now);
      std::this_thread::sleep_until(latestShow);
    }
  }

  Vec2 ToDesign(int x, int y) const {
    const float scale = screen.Scale();
    return {(static_cast<float>(x) * density - static_cast<float>(place.x)) / scale,
            (static_cast<float>(place.y + place.h) - static_cast<float>(y) * density) / scale};
  }
};

Screen::Screen() = default;
Screen::~Screen() = default;

void Screen::Close() { device_.reset(); }

void Screen::SetSize(int newWidth, int newHeight) {
  width = newWidth;
  height = newHeight;
  ScaledPixels::usualScale = Scale();
}

std::string Screen::Open(const std::string& title, int wantedWidth, int wantedHeight, bool isHeadless) {
  Close();
  auto device = std::make_unique<Device>();
  if (isHeadless) {
    if (wantedWidth > 0 && wantedHeight > 0) SetSize(FitWidth(wantedWidth, wantedHeight), wantedHeight);
    device_ = std::move(device);
    return {};
  }
  const auto complain = [](const std::string& why) {
    return "There is no display to open a window on (" + why + "). Without one, start with --headless.";
  };
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return complain(SDL_GetError());
  if (!HasDisplay()) return complain("neither X nor Wayland answers");
  WatchDisplay();
  if (wantedWidth <= 0 || wantedHeight <= 0) {
    SDL_Rect desktop{0, 0, 0, static_cast<int>(DESIGN_HEIGHT)};
    SDL_GetDisplayUsableBounds(0, &desktop);
    wantedHeight = std::min(static_cast<int>(DESIGN_HEIGHT), desktop.h * 9 / 10);
    wantedWidth = static_cast<int>(static_cast<float>(wantedHeight) * DESIGN_WIDTH / DESIGN_HEIGHT);
  }
  device->window =
      SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, wantedWidth,
                       wantedHeight, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!device->window) return complain(SDL_GetError());
  SDL_SetWindowMinimumSize(device->window, 240, 427);
  device->renderer = MakeRenderer(device->window);
  if (!device->renderer) return complain(SDL_GetError());
  device_ = std::move(device);
  device_->Fit();
  return {};
}

bool Screen::IsHidden() const {
  constexpr Uint32 HIDDEN = SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN;
  return device_ && device_->window && (SDL_GetWindowFlags(device_->window) & HIDDEN) != 0;
}

bool Screen::ReadEvents() {
  if (!device_ || !device_->window) return true;
  for (SDL_Event event; SDL_PollEvent(&event);) {
    switch (event.type) {
      case SDL_QUIT:
        return false;
      case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT)
          input.Press(device_->ToDesign(event.button.x, event.button.y));
        break;
      case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
          input.Release(device_->ToDesign(event.button.x, event.button.y));
        break;
      case SDL_MOUSEMOTION:
        input.Move(device_->ToDesign(event.motion.x, event.motion.y));
        break;
      case SDL_MOUSEWHEEL:
        input.Scroll(event.wheel.preciseY);
        break;
      case SDL_TEXTINPUT:
        input.Type(event.text.text);
        break;
      case SDL_KEYDOWN:
        if (event.key.keysym.sym == SDLK_ESCAPE) input.Back();
        if (event.key.keysym.sym == SDLK_BACKSPACE) input.Erase();
        break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) device_->Fit();
        break;
      case SDL_RENDER_TARGETS_RESET:
      case SDL_RENDER_DEVICE_RESET:
        SDL_DestroyTexture(device_->texture);
        device_->texture = nullptr;
        break;
      default:
        break;
    }
  }
  return true;
}

void Screen::Show() {
  if (!device_ || !device_->window) return;
  device_->KeepPace(device_->Present(device_->Paint()));
}

void Screen::Wait() {
  constexpr int MOMENT = 500;  // milliseconds
  SDL_WaitEventTimeout(nullptr, MOMENT);
}

bool Screen::SavePicture(const std::filesystem::path& file) {
  if (!device_) return false;
  if (!device_->window) {
    // What has just come to rest asks for sharper pictures in the second frame and has them in the third.
    device_->Paint();
    device_->Paint();
    FinishErrands();
  }
  device_->Paint();
  return device_->painter.GetPicture().SavePng(file);
}

}  // namespace engine
