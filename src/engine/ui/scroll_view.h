#pragma once

#include "engine/objects/object.h"
#include "engine/types/multicast_event.h"
#include "engine/ui/touch_handlers.h"

namespace engine {

// A window onto larger content, moved by the finger or the wheel. It rolls on after a flick and springs back
// when pulled too far. Give it a Mask, and an Image that takes the finger.
class ScrollView : public Component, public DragHandler {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Object> content;
  bool horizontal = false;
  bool vertical = true;
  MulticastEvent<Vec2> onValueChanged;  // the normalised position
  SHARED_COMPONENT(ScrollView, Component, content, horizontal, vertical, onValueChanged)

  // (0, 0) shows the lower left end of the content, (1, 1) the upper right one.
  Vec2 GetNormalizedPosition() const;
  void SetNormalizedPosition(Vec2 position);
  void Stop() { speed_ = {}; }

  bool OnCatch() override;
  void OnDragBegin(const Touch& touch) override;
  void OnDragMove(const Touch& touch) override;
  void OnDragEnd(const Touch&) override { isHeld_ = false; }
  void OnWheel(float steps) override;
  void OnFrame() override;

 private:
  struct Range {
    Vec2 min, max;  // of the content's local position
  };
  Range Reach() const;
  void MoveTo(Vec2 place);

  Vec2 speed_;
  double movedAt_ = 0;  // by the finger, in real time
  bool isHeld_ = false;
};

}  // namespace engine
