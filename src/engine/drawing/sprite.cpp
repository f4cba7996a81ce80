#include "engine/drawing/sprite.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/drawing/drawing.h"
#include "engine/drawing/picture_list.h"
#include "engine/platform/log.h"
#include "engine/platform/resources.h"
#include "engine/types/fields.h"

namespace engine {

namespace {

// Design pixels to one of the drawing.
float ScaleOf(const Look& look, const Box& region) {
  if (look.fit.x <= 0) return look.scale;
  return std::min({look.scale, look.fit.x / region.width, look.fit.y / region.height});
}

std::vector<const Sprite*>& AllSprites() {
  static auto& all = *new std::vector<const Sprite*>;
  return all;
}

}  // namespace

PaintedLook PaintedLook::Paint(const Look& look, float scale, std::optional<Box> region) {
  const auto drawing = Drawing::Open(look.drawing, look.style, look.resources);
  if (drawing && !region) {
    region = drawing->GetInk(look.part);
    if (region->width <= 0) LogError("{0} shows nothing of {1}", look.drawing, look.part);
  }
  if (!drawing || region->width <= 0) return {{}, scale, std::make_unique<Pixels>(1, 1)};
  constexpr float LONGEST_SIDE = 4096;
  const auto side = [&](float length) {
    const float pixels = length * ScaleOf(look, *region) * scale;
    return static_cast<int>(std::ceil(std::clamp(pixels - 0.01f, 1.0f, LONGEST_SIDE)));
  };
  auto pixels = drawing->Paint(look.part, *region, side(region->width), side(region->height));
  pixels->SharpenEdges();
  return {*region, scale, std::move(pixels)};
}

struct Sprite::Pending {
  Pending(const Sprite& sprite, float scale)
      : job([this, look = sprite.look_, region = sprite.region_, scale] {
          painted = PaintedLook::Paint(look, scale, region);
        }) {}

  PaintedLook painted;
  Job job;
};

Sprite::Sprite(std::string name, Look look, Vec2 page)
    : name_(std::move(name)), look_(std::move(look)), page_(page) {
  if (look_.part.empty()) SetRegion({0, 0, page.x, page.y});
  AllSprites().push_back(this);
}

Sprite::Sprite(Look look, Vec2 page, PaintedLook painted) : Sprite("", std::move(look), page) {
  SetRegion(painted.region);
  pixels_.Add(painted.scale, std::move(painted.pixels));
}

void Sprite::SetRegion(const Box& region) const {
  const float scale = ScaleOf(look_, region);
  region_ = region;
  box_ = {region.x * scale, (page_.y - region.y - region.height) * scale, region.width * scale,
          region.height * scale};
}

const Box& Sprite::GetBox() const {
  if (!region_) {
    if (!pending_) Request(ScaledPixels::usualScale, Priority::NORMAL);
    Collect();
  }
  return box_;
}

float Sprite::GetLargestSide() const {
  const Vec2 size = region_ ? GetSize() : look_.fit.x > 0 ? look_.fit : page_ * look_.scale;
  return std::max(size.x, size.y);
}

const Pixels& Sprite::GetPixels(float scale) const {
  if (pending_ && (pixels_.IsEmpty() || pending_->job.IsFinished())) Collect();
  if (const Pixels* found = pixels_.Find(scale)) return *found;
  if (!pending_) Request(scale, Priority::NORMAL);
  if (const Pixels* stretched = pixels_.FindNearest(scale)) return *stretched;
  Collect();
  return *pixels_.FindNearest(scale);
}

bool Sprite::IsReady() const {
  if (pixels_.KeepLatest() || (pending_ && pending_->job.IsFinished())) return true;
  if (!pending_ || !isUrgent_) Preload(Priority::HIGH);
  isUrgent_ = true;
  return false;
}

void Sprite::Preload(Priority priority) const {
  if (pending_ && !pending_->job.IsFinished()) {
    if (priority != Priority::LOW) Submit({pending_, &pending_->job}, priority);
  } else if (!pending_ && pixels_.IsEmpty()) {
    Request(ScaledPixels::usualScale, priority);
  }
}

void Sprite::Request(float scale, Priority priority) const {
  pending_ = std::make_shared<Pending>(*this, scale);
  Submit({pending_, &pending_->job}, priority);
}

void Sprite::Collect() const {
  const auto pending = std::move(pending_);
  isUrgent_ = false;
  pending->job.Finish();
  if (!region_) SetRegion(pending->painted.region);
  pixels_.Add(pending->painted.scale, std::move(pending->painted.pixels));
}

namespace {

// All pictures of a resource folder.
class SpriteCache {
 public:
  // They are kept until the very end, and so are the caches of other folders that tests have used.
  static SpriteCache& Current() {
    static auto& all = *new std::map<std::filesystem::path, SpriteCache>;
    return all[ResourceFolder()];
  }

  Sprite* Find(std::string_view path) {
    auto found = sprites_.find(path);
    if (found != sprites_.end()) return found->second.get();
    const auto look = FindLook(std::string(path));
    if (!look) LogError("can't find path:{0}", path);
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

 private:
  std::optional<Look> FindLook(const std::string& path) const {
    if (auto look = list_.Find(path)) return look;
    if (Drawing::Exists(path + ".svg")) return Look{.drawing = path + ".svg"};
    return std::nullopt;
  }

  static std::unique_ptr<Sprite> Make(std::string_view name, const Look& look) {
    const auto page = Drawing::FindPage(look.drawing, look.part);
    return page ? std::make_unique<Sprite>(std::string(name), look, page->size) : nullptr;
  }

  PictureList list_{ReadResource("pictures").value_or("")};
  std::map<std::string, std::unique_ptr<Sprite>, std::less<>> sprites_;  // null for those that are missing
};

}  // namespace

Sprite* FindSprite(std::string_view path) { return SpriteCache::Current().Find(path); }
Sprite* FindSprite(const Look& look) { return SpriteCache::Current().Find(look); }

void DescribeValue(TypeTag<Sprite*>, Type& type) {
  type.name = "Sprite";
  type.read = [](void* value, std::string_view path) {
    Sprite* sprite = path.empty() ? nullptr : FindSprite(path);
    *static_cast<Sprite**>(value) = sprite;
    return sprite || path.empty();
  };
}

void EvictUnusedPictures() {
  // To give back the memory of many at once would take longer than a frame.
  constexpr std::size_t BYTES_TO_THE_FRAME = 4 << 20;
  static auto& waste = *new std::vector<std::unique_ptr<Pixels>>;
  for (std::size_t bytes = 0; !waste.empty() && bytes < BYTES_TO_THE_FRAME; waste.pop_back()) {
    bytes += waste.back()->Bytes();
  }
  constexpr long SOMETIMES = 15;  // frames
  if (ScaledPixels::frame % SOMETIMES != 0) return;

  struct Version {
    long latestUse;
    std::size_t bytes;
    const Sprite* sprite;
  };
  static std::vector<Version> versions;
  versions.clear();
  double bytes = 0;
  for (const Sprite* sprite : AllSprites()) {
    if (sprite->pending_ && sprite->pending_->job.IsFinished()) sprite->Collect();
    sprite->pixels_.EachVersion([&](long latestUse, std::size_t size) {
      versions.push_back({latestUse, size, sprite});
      bytes += static_cast<double>(size);
    });
  }
  // The limit grows with the window, as the pictures do. It leaves room for the neighbours of the showroom on
  // screen: the player would have to wait at the door of one whose pictures were dropped.
  constexpr double BYTES_AT_DESIGN_SIZE = 60 << 20;
  const double mostBytes =
      BYTES_AT_DESIGN_SIZE * std::max(1.0f, ScaledPixels::usualScale * ScaledPixels::usualScale);
  if (bytes <= mostBytes) return;
  std::ranges::sort(versions, {}, &Version::latestUse);
  for (const Version& version : versions) {
    const bool isShown = version.latestUse >= ScaledPixels::frame - 1;
    if (isShown || bytes <= mostBytes) break;
    version.sprite->pixels_.Evict(version.latestUse, waste);
    bytes -= static_cast<double>(version.bytes);
  }
}

}  // namespace engine
