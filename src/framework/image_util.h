#pragma once

#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "framework/names.h"

namespace Quillon {

class ImageUtil {
 public:
  // Fills a bar up with so many of its lengths in a second. A smaller amount is shown at once.
  static TweenHandle DOFillAmountBySpeed(Image* image, float endValue, float speed);

  // Shows the picture in its own size, or as large as the image was if it is larger than that.
  static void ImageSizeFit(Image* image, Sprite* sprite);
  // Shows the picture in its own size, or with a margin as wide as the rectangle if it is wider than that.
  static void ImageSizeFitSmallerThanTransform(Image* image, const Rect* rect);
  // Shrinks a rectangle to fit into another size, without changing its shape.
  static void ImageSizeFitSmallerThanTransform(Rect* rect, Vec2 targetSizeDelta, float xOffset = 0,
                                               float yOffset = 0);
};

}  // namespace Quillon
