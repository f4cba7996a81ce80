#pragma once

#include "engine/text/world_text.h"
#include "framework/names.h"

namespace Tamber {

class Guest;

// The name of a visitor who is somebody.
class GuestName : public Component {
 public:
  Ref<WorldText> nameText;
  COMPONENT(GuestName, Component, nameText)

  void Init(Guest& visitor);
  void SetOrderLayer(const Guest& visitor);
  void Remove();

  void OnFrame() override { StayInSight(); }

 private:
  void StayInSight();

  float halfWidth = 0;  // of the text, in units
};

}  // namespace Tamber
