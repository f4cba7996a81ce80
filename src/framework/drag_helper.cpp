#include "framework/drag_helper.h"

#include <cmath>

#include "engine/input/input.h"
#include "engine/platform/log.h"

namespace Quillon {

namespace {

template <class Listener>
void TellAll(const std::vector<Listener*>& listeners, void (Listener::*notice)(const DragPos&),
             const DragPos& pos) {
  for (Listener* listener : listeners) (listener->*notice)(pos);
}

}  // namespace

void DragHelper::OnCreate() {
  LogInfo("DragHelper.OnCreate");
  beginDrags = FindBeside<IBeginDrag>();
  drags = FindBeside<IDrag>();
  endDrags = FindBeside<IEndDrag>();
}

void DragHelper::OnDragBegin(const Touch& touch) {
  LogInfo("DragHelper.OnBeginDrag");
  dragPos.UpdateData(touch);
  LogInfo("DragHelper.RealOnBeginDrag");
  if (!std::exchange(isDragging, true)) TellAll(beginDrags, &IBeginDrag::OnBeginDrag, dragPos);
}

void DragHelper::OnDragMove(const Touch& touch) {
  LogInfo("DragHelper.OnDrag");
  dragPos.UpdateData(touch);
  LogInfo("DragHelper.RealOnDrag");
  if (isDragging) TellAll(drags, &IDrag::OnDrag, dragPos);
}

void DragHelper::OnFixedStep() {
  if (!isDragging || input.isHeld) return;
  LogInfo("the finger is gone");
  LogInfo("DragHelper.RealOnEndDrag");
  LogInfo("DragHelper.RealOnEndDrag...process");
  isDragging = false;
  TellAll(endDrags, &IEndDrag::OnEndDrag, dragPos);
}

void DragDirectionHelper::OnCreate() {
  LogInfo("DragDirectionHelper.OnCreate");
  DragHelper::OnCreate();
  horizontalBeginDrags = FindBeside<IHorizontalBeginDrag>();
  horizontalDrags = FindBeside<IHorizontalDrag>();
  horizontalEndDrags = FindBeside<IHorizontalEndDrag>();
  verticalBeginDrags = FindBeside<IVerticalBeginDrag>();
  verticalDrags = FindBeside<IVerticalDrag>();
  verticalEndDrags = FindBeside<IVerticalEndDrag>();
}

void DragDirectionHelper::ResetData(Vec2 screenPos) {
  hasEnsureDirection = false;
  lastScreenPos = screenPos;
  moveX = moveY = 0;
}

void DragDirectionHelper::OnDrag(const DragPos& pos) {
  if (!hasEnsureDirection) return FindDirection(pos);
  LogInfo("DragDirectionHelper. HAS ensure direction");
  if (isDragHorizontal) {
    LogInfo("DragDirectionHelper. HorizontalDrag");
    TellAll(horizontalDrags, &IHorizontalDrag::OnHorizontalDrag, pos);
  } else {
    LogInfo("DragDirectionHelper. VerticalDrag");
    TellAll(verticalDrags, &IVerticalDrag::OnVerticalDrag, pos);
  }
}

void DragDirectionHelper::FindDirection(const DragPos& pos) {
  LogInfo("DragDirectionHelper. has NOT ensure direction");
  const Vec2 way = pos.GetScreenPos() - lastScreenPos;
  moveX += std::abs(way.x);
  moveY += std::abs(way.y);
  if (moveX <= detectX && moveY <= detectY) return LogInfo("DragDirectionHelper. can NOT ensure now");
  hasEnsureDirection = true;
  isDragHorizontal = moveX > detectX;
  if (isDragHorizontal) {
    LogInfo("DragDirectionHelper. HorizontalBeginDrag");
    TellAll(horizontalBeginDrags, &IHorizontalBeginDrag::OnHorizontalBeginDrag, pos);
  } else {
    LogInfo("DragDirectionHelper. VerticalBeginDrag");
    TellAll(verticalBeginDrags, &IVerticalBeginDrag::OnVerticalBeginDrag, pos);
  }
}

void DragDirectionHelper::OnEndDrag(const DragPos& pos) {
  if (!hasEnsureDirection) {
    LogInfo("DragDirectionHelper. invalid OnEndDrag, has NOT ensure direction");
  } else if (isDragHorizontal) {
    LogInfo("DragDirectionHelper. HorizontalEndDrag");
    TellAll(horizontalEndDrags, &IHorizontalEndDrag::OnHorizontalEndDrag, pos);
  } else {
    LogInfo("DragDirectionHelper. VerticalEndDrag");
    TellAll(verticalEndDrags, &IVerticalEndDrag::OnVerticalEndDrag, pos);
  }
}

}  // namespace Quillon
