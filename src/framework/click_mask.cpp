#include "framework/click_mask.h"

#include "engine/input/input.h"
#include "engine/objects/object.h"
#include "engine/ui/touch_system.h"
#include "framework/date_util.h"

namespace Quillon {

const ComponentRegistration<ClickMask> ClickMask::registration;

void ClickMask::ClearEvent() {
  for (MulticastEvent<>* event : {&onClick, &onMouseDown, &onMouseUp}) event->RemoveAllListeners();
}

bool ClickMask::IsPressed() const { return isClicking && canClickAsButton && !input.isFollowed; }

void ClickMask::SetLayerOrder(float order) {
  const Vec3 position = GetObject().Position();
  GetObject().SetPosition({position.x, position.y, order});
}

void ClickMask::OnMouseDown() {
  if (!globalClickEnable || TouchSystem::IsOverUi()) return;
  isClicking = canClickAsButton = true;
  startPos = input.position;
  if (passPressOn) passPressOn();
  onMouseDown.Invoke();
}

void ClickMask::OnMouseDrag() {
  if (!globalClickEnable || !isClicking) return;
  if ((input.position - startPos).Length() > CANCEL_AS_BUTTON_DIS) canClickAsButton = false;
}

void ClickMask::OnMouseUpAsButton() {
  if (!globalClickEnable || !isClicking || !canClickAsButton || TouchSystem::IsOverUi()) return;
  OnMouseUp();
  const std::int64_t now = DateUtil::GetCurMillisecond();
  const auto sinceLast = static_cast<float>(now - lastClickMillisecond);
  // When the clock was set back, the time since the last click is below 0. The thing must still answer then.
  if (sinceLast >= 0 && sinceLast < clickEventIntervalMillisecond) return;
  lastClickMillisecond = now;
  onClick.Invoke();
}

void ClickMask::OnMouseUp() {
  if (!globalClickEnable || !isClicking) return;
  isClicking = false;
  onMouseUp.Invoke();
}

}  // namespace Quillon
