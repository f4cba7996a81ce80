#include "engine/drawing/scaled_pixels.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

bool IsSame(float a, float b) { return std::abs(a - b) <= 0.002f * b; }

}  // namespace

const Pixels* ScaledPixels::Find(float& scale) {
  Version* nearest = nullptr;  // rather too large than too small
  Version* asked = nullptr;
  for (Version& version : versions_) {
    if (IsSame(version.scale, scale)) {
      if (version.pixels) {
        version.latestUse = frame;
        return version.pixels.get();
      }
      asked = &version;
    }
    if (!version.pixels) continue;
    const bool isEnough = version.scale > 0.95f * scale;
    if (!nearest || (isEnough ? nearest->scale < 0.95f * scale || version.scale < nearest->scale
                              : version.scale > nearest->scale)) {
      nearest = &version;
    }
  }
  if (!nearest) {
    // What appears small usually grows at once.
    if (scale < 0.75f * usualScale) scale = usualScale;
    return nullptr;
  }
  nearest->latestUse = frame;
  if (asked && asked->latestUse == frame - 1) return nullptr;
  const Pixels* pixels = nearest->pixels.get();
  if (!asked) {
    std::erase_if(versions_, [](const Version& v) { return !v.pixels && v.latestUse < frame - 1; });
    versions_.push_back({scale, frame, nullptr});
  }
  if (asked) asked->latestUse = frame;
  return pixels;
}

const Pixels& ScaledPixels::Add(float scale, std::unique_ptr<Pixels> pixels) {
  auto version = std::ranges::find_if(versions_, [&](const Version& v) { return IsSame(v.scale, scale); });
  if (version == versions_.end()) version = versions_.insert(version, Version{scale, frame, nullptr});
  version->latestUse = frame;
  version->pixels = std::move(pixels);
  return *version->pixels;
}

std::size_t ScaledPixels::Bytes() const {
  std::size_t bytes = 0;
  for (const Version& version : versions_) {
    if (version.pixels) bytes += version.pixels->Bytes();
  }
  return bytes;
}

void ScaledPixels::DropUnused(long frames) {
  std::erase_if(versions_, [&](const Version& v) { return v.latestUse < frame - frames; });
}

}  // namespace engine
