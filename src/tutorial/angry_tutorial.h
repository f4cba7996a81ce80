#pragma once

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// The place of a lesson about angry guests. There is none so far: what helps against their anger is told by
// the waiter's hints.
class AngryTutorial : public Component {
 public:
  inline static Ref<AngryTutorial> instance;
  COMPONENT(AngryTutorial, Component)

  void OnCreate() override;
};

}  // namespace Tamber
