#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// Shows its object only while an open showroom is on screen, and neither a locked one nor the garage.
class CheckShowByScene : public Component {
 public:
  COMPONENT(CheckShowByScene, Component)

  void CheckShow();

  void OnStart() override;
};

}  // namespace Tamber
