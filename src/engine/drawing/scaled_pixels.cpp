#include "engine/drawing/scaled_pixels.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

bool IsSame(float a, float b) { return std::abs(a - b) <= 0.002f * b; }

}  // namespace

const Pixels* ScaledPixels::FindNearest(float scale) {
  const float enough = 0.95f * scale;  // rather too large than too small
  Version* nearest = nullptr;
  for (Version& version : versions_) {
    if (!version.pixels) continue;
    if (!nearest || (version.scale > enough ? nearest->scale < enough || version.scale < nearest->scale
                                            : version.scale > nearest->scale)) {
      nearest = &version;
    }
  }
  if (!nearest) return nullptr;
  nearest->latestUse = frame;
  return nearest->pixels.get();
}

const Pixels* ScaledPixels::Find(float& scale) {
  const auto same = std::ranges::find_if(versions_, [&](const Version& v) { return IsSame(v.scale, scale); });
  if (same != versions_.end() && same->pixels) {
    same->latestUse = frame;
    return same->pixels.get();
  }
  const Pixels* nearest = FindNearest(scale);
  if (!nearest) {
    // A picture that appears small usually grows at once, so it is painted in its usual size.
    if (scale < 0.75f * usualScale) scale = usualScale;
    return nullptr;
  }
  if (same == versions_.end()) {
    std::erase_if(versions_, [](const Version& v) { return !v.pixels && v.latestUse < frame - 1; });
    versions_.push_back({scale, frame, nullptr});
    return nearest;
  }
  if (same->latestUse == frame - 1) return nullptr;
  same->latestUse = frame;
  return nearest;
}

const Pixels& ScaledPixels::Add(float scale, std::unique_ptr<Pixels> pixels) {
  auto version = std::ranges::find_if(versions_, [&](const Version& v) { return IsSame(v.scale, scale); });
  if (version == versions_.end()) version = versions_.insert(version, Version{scale, frame, nullptr});
  version->latestUse = frame;
  version->pixels = std::move(pixels);
  return *version->pixels;
}

bool ScaledPixels::KeepLatest() {
  Version* latest = nullptr;
  for (Version& version : versions_) {
    if (version.pixels && (!latest || version.latestUse > latest->latestUse)) latest = &version;
  }
  if (latest) latest->latestUse = frame;
  return latest != nullptr;
}

bool ScaledPixels::IsEmpty() const {
  return std::ranges::none_of(versions_, [](const Version& v) { return v.pixels != nullptr; });
}

void ScaledPixels::Evict(long latestUse, std::vector<std::unique_ptr<Pixels>>& waste) {
  std::erase_if(versions_, [&](Version& version) {
    if (!version.pixels || version.latestUse != latestUse) return false;
    waste.push_back(std::move(version.pixels));
    return true;
  });
}

}  // namespace engine
