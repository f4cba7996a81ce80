/*
 * Fits pictures into given room by scaling them evenly, and fills bars at a steady speed.
 */
#include "framework/image_util.h"

#include <algorithm>
#include <limits>

#include "engine/drawing/sprite.h"
#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"

namespace Quillon {

TweenHandle ImageUtil::DOFillAmountBySpeed(Image* image, float endValue, float speed) {
  // The duration is distance by speed: from 0.25 to 0.75 at 0.5 takes 1 second. The speed must not
  // be 0.
  return tween::FillAmount(image, endValue, (endValue - image->fillAmount) / speed);
}

void ImageUtil::ImageSizeFit(Image* image, Sprite* sprite) {
  if (!image || !sprite) {
    LogError("imageItem:{0} sprite:{1} null", image != nullptr, sprite != nullptr);
    return;
  }
  // The room has to be measured before SetNativeSize replaces the size.
  const Vec2 room = image->GetObject().GetRect()->GetSize();
  image->SetSprite(sprite);
  image->SetNativeSize();
  ImageSizeFitSmallerThanTransform(image->GetObject().GetRect(), room);
}

void ImageUtil::ImageSizeFitSmallerThanTransform(Image* image, const Rect* rect) {
  constexpr float MARGIN = 20;
  image->SetNativeSize();
  // Infinite height leaves only the width to limit the scale: 560 wide in 300 gives (300 - 20) /
  // 560 = 0.5.
  ImageSizeFitSmallerThanTransform(image->GetObject().GetRect(),
                                   {rect->GetSize().x, std::numeric_limits<float>::infinity()}, MARGIN);
}

void ImageUtil::ImageSizeFitSmallerThanTransform(Rect* rect, Vec2 targetSizeDelta, float xOffset,
                                                 float yOffset) {
  const Vec2 size = rect->GetSize();
  // The 1 in the minimum prevents enlarging. A size of 400x200 for 200x200 gets min(1, 0.5, 1) and
  // becomes 200x100.
  rect->SetSize(size * std::min({1.0f, (targetSizeDelta.x - xOffset) / size.x,
                                 (targetSizeDelta.y - yOffset) / size.y}));
}

}  // namespace Quillon
