#include "kit/show_later.h"

#include "data/constants/feature_module_config.h"
#include "engine/objects/object.h"
#include "engine/platform/log.h"

namespace Tamber {

void ShowLater(Component& window, Object& button) {
  button.SetActive(false);
  window.CallLater(DelayShowButtonModuleConfig::RECEIVE_BTN_COMMON_DELAY_TIME, [&button] {
    LogInfo("show getBtn btn");
    button.SetActive(true);
  });
}

}  // namespace Tamber
