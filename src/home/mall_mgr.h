#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// Shows a new VIP his crown, with no other window on screen.
class MallMgr : public Component {
 public:
  COMPONENT(MallMgr, Component)

  void OnCreate() override;

 private:
  void PlayGetVipAni();
};

}  // namespace Tamber
