#pragma once

#include "engine/text/world_text.h"
#include "framework/names.h"
#include "scene/over_head.h"

namespace Tamber {

class Guest;

// The name of a visitor who is somebody. It is shown where nobody before him could be taken for its owner.
class GuestName : public Component {
 public:
  Ref<WorldText> nameText;
  COMPONENT(GuestName, Component, nameText)

  void Init(Guest& visitor);
  void SetOrderLayer(const Guest& visitor);
  void Remove();

  void OnFrame() override;

 private:
  void StayInSight();
  void Fade();

  Ref<OverHead> room;
  float halfWidth = 0;                      // of the text, in units
  double crowdedUntil = 0, staysUntil = 0;  // in game time
};

}  // namespace Tamber
