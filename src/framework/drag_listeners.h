#pragma once

#include "engine/types/multicast_event.h"
#include "engine/ui/touch_handlers.h"
#include "framework/names.h"

namespace Quillon {

// Where the finger of a drag is.
class DragPos {
 public:
  Touch pointerEventData;

  Vec2 GetScreenPos() const { return pointerEventData.screen; }
  Vec2 GetWorldPos() const { return pointerEventData.world; }  // in the world of what was pressed
  void UpdateData(const Touch& touch) { pointerEventData = touch; }
};

using DragEvent = MulticastEvent<const DragPos&>;

// Components implement these to be told by the DragHelper beside them, or by the DragDirectionHelper once it knows
// which way the finger goes.
struct DragListener {
  virtual ~DragListener() = default;
};
struct IBeginDrag : DragListener {
  virtual void OnBeginDrag(const DragPos& dragPos) = 0;
};
struct IDrag : DragListener {
  virtual void OnDrag(const DragPos& dragPos) = 0;
};
struct IEndDrag : DragListener {
  virtual void OnEndDrag(const DragPos& dragPos) = 0;
};
struct IHorizontalBeginDrag : DragListener {
  virtual void OnHorizontalBeginDrag(const DragPos& dragPos) = 0;
};
struct IHorizontalDrag : DragListener {
  virtual void OnHorizontalDrag(const DragPos& dragPos) = 0;
};
struct IHorizontalEndDrag : DragListener {
  virtual void OnHorizontalEndDrag(const DragPos& dragPos) = 0;
};
struct IVerticalBeginDrag : DragListener {
  virtual void OnVerticalBeginDrag(const DragPos& dragPos) = 0;
};
struct IVerticalDrag : DragListener {
  virtual void OnVerticalDrag(const DragPos& dragPos) = 0;
};
struct IVerticalEndDrag : DragListener {
  virtual void OnVerticalEndDrag(const DragPos& dragPos) = 0;
};

}  // namespace Quillon
