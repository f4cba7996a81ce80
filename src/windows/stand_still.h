#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// On a window that covers the whole screen: the showrooms stand still for as long as it is open.
class StandStill : public Component {
 public:
  COMPONENT(StandStill, Component)

  void OnCreate() override;
  void OnDestroy() override;
};

}  // namespace Tamber
