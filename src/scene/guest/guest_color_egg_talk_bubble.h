#pragma once

#include "scene/guest/guest_bubble.h"
#include "shell/object_mgr.h"

namespace Tamber {

// Somebody knows a story about a hidden egg.
class GuestColorEggTalkBubble : public GuestBubble {
 public:
  COMPONENT(GuestColorEggTalkBubble, GuestBubble)

 protected:
  void GoBack() override { ObjectMgr::instance->Free(this); }
  float GetBeat() const override { return 1.15f; }
};

}  // namespace Tamber
