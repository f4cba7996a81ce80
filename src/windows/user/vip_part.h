#pragma once

#include "engine/ui/label.h"
#include "framework/names.h"

namespace Tamber {

// How long the player stays a VIP; nothing for all others.
class VipPart : public Component {
 public:
  Ref<Label> timeText;
  COMPONENT(VipPart, Component, timeText)

  void OnCreate() override;

 private:
  void Refresh();
};

}  // namespace Tamber
