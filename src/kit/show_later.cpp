#include "kit/show_later.h"

#include "data/constants/feature_module_config.h"
#include "engine/objects/object.h"
#include "engine/platform/log.h"
#include "engine/ui/rect.h"

namespace Tamber {

void ShowLater(Component& window, Object& button) {
  Object* room = button.GetParent()->AddChild("room");
  room->MakeRect()->SetSize(button.GetRect()->GetSize());
  room->SetSiblingIndex(button.SiblingIndex());
  button.SetActive(false);
  window.CallLater(DelayShowButtonModuleConfig::RECEIVE_BTN_COMMON_DELAY_TIME, [room, &button] {
    LogInfo("show getBtn btn");
    room->SetActive(false);
    button.SetActive(true);
  });
}

}  // namespace Tamber
