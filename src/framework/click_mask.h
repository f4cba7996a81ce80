#pragma once

#include <functional>

#include "engine/types/multicast_event.h"
#include "engine/ui/tap_area.h"
#include "engine/ui/touch_handlers.h"
#include "framework/names.h"

namespace Quillon {

// Makes a thing of the scene clickable. It is no click when the finger travels far on the way, or when the
// press belongs to the user interface above.
class ClickMask : public TapArea, public SceneTouchHandler {
 public:
  MulticastEvent<> onClick;
  MulticastEvent<> onMouseDown;
  MulticastEvent<> onMouseUp;
  float clickEventIntervalMillisecond = 0.5f;  // between two clicks, at least
  SHARED_COMPONENT(ClickMask, TapArea, onClick, onMouseDown, onMouseUp, clickEventIntervalMillisecond)

  void AddClickEvent(Tracked* owner, std::function<void()> action) {
    onClick.AddListener(owner, std::move(action));
  }
  void RemoveClickEvent(const Tracked* owner) { onClick.RemoveListeners(owner); }
  void ClearEvent();
  bool IsPressed() const;  // by a finger that may still click it
  // Of masks that lie above each other the one with the smallest order is hit.
  void SetLayerOrder(float order);

  inline static bool globalClickEnable = true;
  // Told of every press, so that the scene can be dragged by its things. The home screen sets it.
  inline static std::function<void()> passPressOn;

  void OnMouseDown() override;
  void OnMouseDrag() override;
  void OnMouseUpAsButton() override;
  void OnMouseUp() override;

 private:
  static constexpr float CANCEL_AS_BUTTON_DIS = 100;  // design pixels

  bool isClicking = false;
  bool canClickAsButton = true;
  Vec2 startPos;
  std::int64_t lastClickMillisecond = 0;
};

}  // namespace Quillon
