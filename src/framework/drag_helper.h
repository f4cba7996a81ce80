#pragma once

#include <vector>

#include "engine/objects/object.h"
#include "framework/drag_listeners.h"

namespace Quillon {

// Tells the components beside it of drags. One that follows the finger by itself, like a ScrollView, would move
// twice.
class DragHelper : public Component, public DragHandler {
 public:
  static constexpr bool NEEDS_RECT = true;
  COMPONENT(DragHelper, Component)

  bool IsDragging() const { return isDragging; }

  void OnDragBegin(const Touch& touch) override;
  void OnDragMove(const Touch& touch) override;
  void OnCreate() override;
  void OnFixedStep() override;  // sees the end of a drag, also when nobody reports it

 protected:
  template <class Listener>
  std::vector<Listener*> FindBeside() const {
    std::vector<Listener*> found;
    for (const auto& component : GetObject().Components()) {
      if (auto* listener = dynamic_cast<Listener*>(component.get())) found.push_back(listener);
    }
    return found;
  }

  DragPos dragPos;

 private:
  std::vector<IBeginDrag*> beginDrags;
  std::vector<IDrag*> drags;
  std::vector<IEndDrag*> endDrags;
  bool isDragging = false;
};

// Finds out first whether the finger goes sideways or up and down. The way counts anew from the start in every
// notice, until it is long enough for one of the two.
class DragDirectionHelper : public DragHelper, public IBeginDrag, public IDrag, public IEndDrag {
 public:
  float detectX = 25, detectY = 15;  // design pixels
  COMPONENT(DragDirectionHelper, DragHelper, detectX, detectY)

  void ResetData(Vec2 screenPos);

  void OnCreate() override;
  void OnBeginDrag(const DragPos& pos) override { ResetData(pos.GetScreenPos()); }
  void OnDrag(const DragPos& pos) override;
  void OnEndDrag(const DragPos& pos) override;

 private:
  void FindDirection(const DragPos& pos);

  std::vector<IHorizontalBeginDrag*> horizontalBeginDrags;
  std::vector<IHorizontalDrag*> horizontalDrags;
  std::vector<IHorizontalEndDrag*> horizontalEndDrags;
  std::vector<IVerticalBeginDrag*> verticalBeginDrags;
  std::vector<IVerticalDrag*> verticalDrags;
  std::vector<IVerticalEndDrag*> verticalEndDrags;
  bool hasEnsureDirection = false;
  bool isDragHorizontal = false;
  Vec2 lastScreenPos;
  float moveX = 0, moveY = 0;
};

}  // namespace Quillon
