#include "framework/around_by_image.h"

#include <algorithm>
#include <cmath>

#include "engine/objects/object.h"
#include "engine/time/game_time.h"
#include "engine/ui/rect.h"

namespace Quillon {

void AroundByImage::Init(Object* frame) {
  if (frame) GetObject().SetParent(frame);
  way = 0;
}

void AroundByImage::AniState(bool state) {
  GetObject().SetActive(state);
  if (state) Init();
}

void AroundByImage::Remove() { GetObject().Destroy(); }

void AroundByImage::OnFrame() {
  const Rect* frame = GetObject().GetParent()->GetRect();
  if (!frame) return;
  const auto [left, bottom, width, height] = frame->LocalBox();
  way = std::fmod(way + SPEED * static_cast<float>(gameTime.delta), 2 * (width + height));
  // Right along the top, down, left along the bottom, and up.
  const float x = std::clamp(way, 0.0f, width) - std::clamp(way - width - height, 0.0f, width);
  const float down =
      std::clamp(way - width, 0.0f, height) - std::clamp(way - 2 * width - height, 0.0f, height);
  GetObject().GetRect()->SetCenter({left + x, bottom + height - down});
}

}  // namespace Quillon
