#pragma once

#include "engine/objects/object.h"

namespace engine {

// Where a rectangle is tied to its parent's: to a point, along an edge, or all around.
ENUMERATION(Anchor, CENTER, TOP, BOTTOM, LEFT, RIGHT, TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT,
            TOP_EDGE, BOTTOM_EDGE, LEFT_EDGE, RIGHT_EDGE, WIDE, TALL, FILL)

// The rectangle of an object of the user interface, in design pixels. Its place and size follow its parent's
// rectangle through the anchors: `position` is the way from the anchor to the pivot, and along a stretched
// side `size` is what is added to the stretch.
class Rect {
 public:
  explicit Rect(Object& object) : object_(object) {}

  Vec2 GetSize() const { return actual_; }
  void SetSize(Vec2 size);  // the size that it shall have now, whatever the anchors
  void SetWidth(float width) { SetSize({width, actual_.y}); }
  void SetHeight(float height) { SetSize({actual_.x, height}); }
  Vec2 GetSizeDelta() const { return size_; }
  void SetSizeDelta(Vec2 size);
  bool HasSize() const { return hasSize_; }  // whether anybody has ever set one
  void SetLargest(Vec2 size);                // never grows beyond it, however much room there is

  Vec2 GetAnchoredPosition() const;
  void SetAnchoredPosition(Vec2 position);
  void SetCenter(Vec2 center);  // in the parent's local space, wherever the pivot is

  Vec2 GetPivot() const { return pivot_; }
  void SetPivot(Vec2 pivot);  // the anchored position stays, the picture moves
  void SetAnchor(Anchor anchor);
  void SetAnchors(Vec2 min, Vec2 max);

  // The rectangle around the object's own origin.
  Box LocalBox() const { return {-pivot_.x * actual_.x, -pivot_.y * actual_.y, actual_.x, actual_.y}; }
  bool Contains(Vec2 world) const;

  // Whoever arranges the children is told when one comes, goes, or changes its size.
  class Arranger {
   public:
    virtual void ChildrenChanged() = 0;

   protected:
    ~Arranger() = default;
  };
  Arranger* arranger = nullptr;
  void TellParent() const;

 private:
  friend class Object;
  Vec2 AnchorPoint() const;  // in the parent's local space
  Vec2 Stretch() const;      // what the anchors add to the size
  void Refit();              // the parent's size has changed
  void Resize(Vec2 actual);

  Object& object_;
  Vec2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
  Vec2 size_{100, 100};
  Vec2 actual_{100, 100};
  Vec2 largest_{1e9f, 1e9f};
  bool hasSize_ = false;
};

}  // namespace engine
