#include "engine/drawing/presenter.h"

#include <SDL.h>

#include <algorithm>
#include <filesystem>
#include <string_view>
#include <thread>

#include "engine/platform/log.h"

namespace engine {

namespace {

constexpr unsigned RENDERER_NAME = 0x1F01;  // as OpenGL numbers it

// Without a graphics card the driver imitates one, at several times the cost of painting, and fills 90 MB of
// memory.
bool HasGraphicsCard() {
  std::error_code error;
  return std::filesystem::exists("/dev/dri", error) || std::filesystem::exists("/dev/nvidiactl", error);
}
bool IsImitated() {
  using GetString = const char* (*)(unsigned);
  const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
  const char* name = getString ? getString(RENDERER_NAME) : nullptr;
  return name && std::string_view(name).find("llvmpipe") != std::string_view::npos;
}

// The first fault since the last question. SDL itself doesn't look for any.
bool HasFault() {
  using GetError = unsigned (*)();
  const auto getError = reinterpret_cast<GetError>(SDL_GL_GetProcAddress("glGetError"));
  return getError && getError() != 0;
}

// The X display takes pictures as they are. Other displays take them only from a card, so a card is imitated
// for them after all.
void DoWithoutCard() {
  if (SDL_GetCurrentVideoDriver() == std::string_view("x11"))
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
}

}  // namespace

Presenter::Presenter(SDL_Window* window, Cards cards) : window_(window) {
  painter_.isThrifty = true;
  FindCard(cards);
}

Presenter::~Presenter() {
  card_.reset();
  if (renderer_) SDL_DestroyRenderer(renderer_);
}

void Presenter::FindCard(Cards cards) {
  if (cards == ANY_CARD || HasGraphicsCard()) {
    renderer_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
  }
  if (renderer_ && (cards == ANY_CARD || !IsImitated())) {
    HasFault();
    card_.emplace(renderer_);
    return;
  }
  if (renderer_) SDL_DestroyRenderer(std::exchange(renderer_, nullptr));
  DoWithoutCard();
}

void Presenter::ForgetCard() {
  if (card_) card_.emplace(renderer_);
  ForgetPicture();
}

Presenter::PixelSize Presenter::Size() const {
  PixelSize size;
  const SDL_Surface* surface = card_ ? nullptr : SDL_GetWindowSurface(window_);
  if (surface) return {surface->w, surface->h};
  SDL_GetWindowSizeInPixels(window_, &size.width, &size.height);
  return size;
}

void Presenter::Show(const DrawList& list, int width, int height, const Color& ground) {
  if (card_) {
    int windowWidth = 0;
    SDL_GetRendererOutputSize(renderer_, &windowWidth, nullptr);
    if (ShowWithCard(list, std::max(0, (windowWidth - width) / 2), ground)) return;
    LogWarning("the graphics card fails, so the pictures are painted without it");
    card_.reset();
    SDL_DestroyRenderer(std::exchange(renderer_, nullptr));
    DoWithoutCard();
  }
  ShowPainted(painter_.Paint(list, width, height, ground), ground);
}

bool Presenter::ShowWithCard(const DrawList& list, int left, const Color& ground) {
  const std::uint64_t hash = list.Hash();
  if (hash == shownHash_) return true;
  if (!card_->Draw(list, ground, static_cast<float>(left)) || SDL_RenderFlush(renderer_) != 0 || HasFault())
    return false;
  SDL_RenderPresent(renderer_);
  shownHash_ = hash;
  return true;
}

void Presenter::ShowPainted(Painter::Rows rows, const Color& ground) {
  SDL_Surface* surface = SDL_GetWindowSurface(window_);
  if (!surface) return LogInfoOnce(std::string("the window takes no picture: ") + SDL_GetError());
  const Pixels& picture = painter_.GetPicture();
  if (surface != surface_) {
    surface_ = surface;
    const auto part = [](float value) { return static_cast<Uint8>(value * 255); };
    SDL_FillRect(surface, nullptr,
                 SDL_MapRGB(surface->format, part(ground.r), part(ground.g), part(ground.b)));
    SDL_UpdateWindowSurface(window_);
    rows = {0, picture.Height()};
  }
  const int width = std::min(picture.Width(), surface->w), bottom = std::min(rows.to, surface->h);
  const SDL_Rect changed{(surface->w - width) / 2, rows.from, width, bottom - rows.from};
  if (changed.h <= 0) return;
  auto* to = static_cast<std::uint8_t*>(surface->pixels) + changed.y * surface->pitch +
             changed.x * surface->format->BytesPerPixel;
  // Every pixel is opaque by now, and windows have no opacity: called by a format without it, the picture is
  // merely copied.
  SDL_ConvertPixels(width, changed.h, SDL_PIXELFORMAT_RGB888, picture.At(0, rows.from), picture.Stride() * 4,
                    surface->format->format, to, surface->pitch);
  SDL_UpdateWindowSurfaceRects(window_, &changed, 1);
}

void Presenter::KeepPace(int framesToTheSecond) {
  using namespace std::chrono;
  // A display that shows 60 frames a second makes the game wait by itself. Aiming a little higher keeps the
  // game from waiting a second time.
  const double frames = card_ ? framesToTheSecond * 1.01 : framesToTheSecond;
  const auto frame = duration_cast<steady_clock::duration>(duration<double>(1 / frames));
  const auto now = steady_clock::now();
  nextFrame_ = std::max(nextFrame_ + frame, now - frame);  // a late frame may be made up for, but only one
  std::this_thread::sleep_until(nextFrame_);
}

}  // namespace engine
