#include "kit/scroll_background.h"

namespace Tamber {

void ScrollBackground(Object& first, Object& second, float distance) {
  constexpr float WIDTH = 750;
  for (Object* picture : {&first, &second}) {
    picture->SetLocalPosition(picture->LocalPosition() - Vec3{distance, 0, 0});
  }
  const auto follow = [](Object& picture, const Object& other) {
    if (picture.LocalPosition().x > -WIDTH) return;
    picture.SetLocalPosition(other.LocalPosition() + Vec3{WIDTH, 0, 0});
  };
  follow(first, second);
  follow(second, first);
}

}  // namespace Tamber
