#pragma once

#include "engine/types/geometry.h"

namespace engine {

// Where the finger is, in design pixels of the screen and in the world that the touched object lives in.
struct Touch {
  Vec2 screen;
  Vec2 world;
  Vec2 startScreen;  // where it went down
  Vec2 step;         // way since the last notice, in the world
};

// Components of the user interface that want to know of the finger derive from these, and are touched within
// their rectangle. What lies above takes the finger first, so a button inside a panel takes it from the panel.
class ClickHandler {
 public:
  virtual void OnTouchDown(const Touch&) {}
  virtual void OnTouchUp(const Touch&) {}
  // The finger was released over the object on which it went down, and not dragged away.
  virtual void OnTouchClick(const Touch&) {}

 protected:
  ~ClickHandler() = default;
};

class DragHandler {
 public:
  // The finger has come down and may drag. Whoever was on the move stops for it and says so; then it clicks nothing.
  virtual bool OnCatch() { return false; }
  virtual void OnDragBegin(const Touch&) {}
  virtual void OnDragMove(const Touch&) {}
  virtual void OnDragEnd(const Touch&) {}
  virtual void OnWheel(float /*steps*/) {}

 protected:
  ~DragHandler() = default;
};

// The same for things of the scene, which a TapArea beside them makes touchable. The finger finds them
// whether or not the user interface lies above; who minds that asks TouchSystem::IsOverUi().
class SceneTouchHandler {
 public:
  virtual void OnMouseDown() {}
  virtual void OnMouseDrag() {}  // every frame while it is held
  // Let go over the object on which it went down, or where that was. Comes before OnMouseUp.
  virtual void OnMouseUpAsButton() {}
  virtual void OnMouseUp() {}

 protected:
  ~SceneTouchHandler() = default;
};

}  // namespace engine
