#include "engine/drawing/sprite.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <condition_variable>
#include <deque>
#include <future>
#include <map>
#include <thread>

#include "engine/drawing/drawing.h"
#include "engine/drawing/picture_list.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"

namespace engine {

// A picture to be painted in the background. Who needs it before its turn has come paints it at once.
class PaintJob {
 public:
  PaintJob(const Sprite& sprite, float scale) : scale_(scale), sprite_(sprite) {}

  void Run() {
    if (!isTaken_.test_and_set()) result_.set_value(sprite_.Paint(scale_));
  }
  std::unique_ptr<Pixels> Finish() {
    Run();
    return result_.get_future().get();
  }
  float GetScale() const { return scale_; }

 private:
  float scale_;
  const Sprite& sprite_;
  std::atomic_flag isTaken_;
  std::promise<std::unique_ptr<Pixels>> result_;
};

namespace {

class Background {
 public:
  static Background& Get() {
    static Background background;
    return background;
  }

  void Add(std::shared_ptr<PaintJob> job) {
    std::lock_guard lock(mutex_);
    jobs_.push_back(std::move(job));
    wake_.notify_one();
  }

 private:
  void Work(const std::stop_token& stop) {
    std::unique_lock lock(mutex_);
    while (wake_.wait(lock, stop, [this] { return !jobs_.empty(); })) {
      const std::shared_ptr<PaintJob> job = std::move(jobs_.front());
      jobs_.pop_front();
      lock.unlock();
      job->Run();
      lock.lock();
      if (stop.stop_requested()) return;
    }
  }

  std::mutex mutex_;
  std::condition_variable_any wake_;
  std::deque<std::shared_ptr<PaintJob>> jobs_;
  std::jthread threads_[2] = {std::jthread([this](const std::stop_token& stop) { Work(stop); }),
                              std::jthread([this](const std::stop_token& stop) { Work(stop); })};
};

}  // namespace

// All pictures of a resource folder.
class Gallery {
 public:
  // They are kept until the very end, and so are the galleries of other folders that tests have used.
  static std::map<std::filesystem::path, Gallery>& All() {
    static auto* all = new std::map<std::filesystem::path, Gallery>;
    return *all;
  }
  static Gallery& Current() { return All()[ResourceFolder()]; }

  Sprite* Find(std::string_view path) {
    auto found = sprites_.find(path);
    if (found != sprites_.end()) return found->second.get();
    const auto look = FindLook(std::string(path));
    if (!look) LogError("there is no picture {0}", path);
    std::unique_ptr<Sprite> sprite = look ? Make(path, *look) : nullptr;
    if (!sprite && showMissingPictures) sprite = Make(path, {.drawing = "missing.svg"});
    return (sprites_[std::string(path)] = std::move(sprite)).get();
  }

  Sprite* Find(const Look& look) {
    const std::string name = fmt::format("{} {} {} {} {}x{}", look.drawing, look.part, look.style, look.scale,
                                         look.fit.x, look.fit.y);
    auto [place, isNew] = sprites_.try_emplace(name);
    if (isNew) place->second = Make(name, look);
    return place->second.get();
  }

  static void Prepare(const Sprite& sprite) {
    if (sprite.coming_ || !sprite.pixels_.IsEmpty()) return;
    sprite.coming_ = std::make_shared<PaintJob>(sprite, ScaledPixels::usualScale);
    Background::Get().Add(sprite.coming_);
  }

  // Drops what has not been shown for that many frames, and answers how much memory the rest takes.
  std::size_t DropUnused(long frames) {
    std::size_t bytes = 0;
    for (const auto& [name, sprite] : sprites_) {
      if (!sprite) continue;
      sprite->pixels_.DropUnused(frames);
      bytes += sprite->pixels_.Bytes();
    }
    return bytes;
  }

 private:
  std::optional<Look> FindLook(const std::string& path) const {
    if (auto look = list_.Find(path)) return look;
    if (Drawing::Exists(path + ".svg")) return Look{.drawing = path + ".svg"};
    return std::nullopt;
  }

  static std::unique_ptr<Sprite> Make(std::string_view name, const Look& look) {
    const auto drawing = Drawing::Open(look.drawing, look.style);
    if (!drawing) return nullptr;
    const Vec2 page = drawing->GetSize();
    const Box region = look.part.empty() ? Box{0, 0, page.x, page.y} : drawing->GetInk(look.part);
    if (region.width <= 0 || region.height <= 0) {
      LogError("{0} shows nothing of {1}", look.drawing, look.part);
      return nullptr;
    }
    std::unique_ptr<Sprite> sprite(new Sprite);
    sprite->name_ = name;
    sprite->look_ = look;
    sprite->region_ = region;
    float scale = look.scale;
    if (look.fit.x > 0) scale = std::min({scale, look.fit.x / region.width, look.fit.y / region.height});
    sprite->box_ = {region.x * scale, (page.y - region.y - region.height) * scale, region.width * scale,
                    region.height * scale};
    if (drawing->HasPart("pivot")) {
      const Vec2 pivot = drawing->GetInk("pivot").Center();
      sprite->pivot_ = {(pivot.x - region.x) / region.width, 1 - (pivot.y - region.y) / region.height};
    }
    return sprite;
  }

  PictureList list_{ReadResource("pictures").value_or("")};
  std::map<std::string, std::unique_ptr<Sprite>, std::less<>> sprites_;  // null for those that are missing
};

std::unique_ptr<Pixels> Sprite::Paint(float scale) const {
  constexpr float LONGEST_SIDE = 4096;
  const auto side = [&](float length) {
    return static_cast<int>(std::ceil(std::clamp(length * scale - 0.01f, 1.0f, LONGEST_SIDE)));
  };
  const int width = side(box_.width), height = side(box_.height);
  const auto drawing = Drawing::Open(look_.drawing, look_.style);
  return drawing ? drawing->Paint(look_.part, region_, width, height)
                 : std::make_unique<Pixels>(width, height);
}

const Pixels& Sprite::GetPixels(float scale) const {
  if (coming_) {
    const auto job = std::move(coming_);
    pixels_.Add(job->GetScale(), job->Finish());
  }
  if (const Pixels* found = pixels_.Find(scale)) return *found;
  return pixels_.Add(scale, Paint(scale));
}

Sprite* FindSprite(std::string_view path) { return Gallery::Current().Find(path); }
Sprite* FindSprite(const Look& look) { return Gallery::Current().Find(look); }

void PrepareSprites(const std::vector<Sprite*>& sprites) {
  for (const Sprite* sprite : sprites) {
    if (sprite) Gallery::Prepare(*sprite);
  }
}

void DropUnusedPictures() {
  constexpr std::size_t MOST_BYTES = 100 << 20;
  constexpr long SOMETIMES = 256;  // frames
  if (ScaledPixels::frame % SOMETIMES != 0) return;
  for (long frames : {ScaledPixels::frame, 20 * SOMETIMES, SOMETIMES, 1L}) {
    std::size_t bytes = 0;
    for (auto& [folder, gallery] : Gallery::All()) bytes += gallery.DropUnused(frames);
    if (bytes < MOST_BYTES) return;
  }
}

}  // namespace engine
