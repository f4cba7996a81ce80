#pragma once

#include <functional>

#include "engine/objects/component.h"
#include "engine/platform/log.h"
#include "framework/names.h"

namespace Quillon::inline Util {

// Watches the back key.
class ExitDetectionUtil : public Component {
 public:
  inline static Ref<ExitDetectionUtil> instance;
  COMPONENT(ExitDetectionUtil, Component)

  // What the key does. There is one such action.
  void SetExitDetectAction(std::function<void()> action) {
    if (onExistDetectAction) LogError("repeat set exit detect action");
    onExistDetectAction = std::move(action);
  }

  void OnCreate() override { instance = this; }
  void OnFrame() override;

 private:
  std::function<void()> onExistDetectAction;
};

}  // namespace Quillon::inline Util
