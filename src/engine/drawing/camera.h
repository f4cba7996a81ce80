#pragma once

#include <optional>
#include <vector>

#include "engine/objects/component.h"
#include "engine/objects/object.h"

namespace engine {

class DrawList;

// Shows the objects of some render layers, from above the place where it stands. Cameras of greater depth
// paint over the others. A layer is shown by one camera only, the first that has it.
class Camera : public Component {
 public:
  float size = 6.67f;    // half the height of what it shows, in units of the world
  float leastWidth = 0;  // shows at least so much across; on narrow screens it shows more height for that
  int depth = 0;
  std::vector<int> layers;  // all, if none is named
  bool isCurtain = false;   // what it shows fills the screen, so that cameras of less depth need not paint
  SHARED_COMPONENT(Camera, Component, size, leastWidth, depth, layers, isCurtain)

  // Places on the screen are counted in design pixels from its lower left corner, as the finger's.
  Vec2 WorldToScreen(Vec2 world) const;
  Vec2 ScreenToWorld(Vec2 point) const;
  float GetAspect() const;  // width to height
  Box GetView() const;      // what it shows of the world

  // The camera that shows an object, or null.
  static Camera* Of(const Object& object);

  void OnEnable() override;
  void OnDisable() override;

  Affine ToPixels() const;  // from the world to the pixels of the screen, y down
  // Whether the camera moves through the world, or did so a moment ago. It has to be asked in every frame; a
  // jump to another place is no move, nor is its first place.
  bool IsOnItsWay() const;

 private:
  mutable std::optional<Vec2> seenFrom_;
  mutable long restsFrom_ = 0;  // the frame from which it is no longer on its way
};

// Fills the list with all that the cameras see, in order.
void DrawWorld(DrawList& list);

}  // namespace engine
