#pragma once

#include "engine/armature/armature.h"
#include "engine/objects/object.h"
#include "scene/guest/guest_bubble.h"

namespace Tamber {

// Somebody who makes trouble until the player sees to him: a tap on him, or on the bubble above him, opens
// his window.
class TroubleGuest : public Component {
 public:
  Ref<Armature> aniCtrl;
  Ref<GuestBubble> guestTalkBubble;
  Ref<ClickMask> clickMask;
  FIELDS_OF(TroubleGuest, Component, aniCtrl, guestTalkBubble, clickMask)

  static constexpr int BEFORE_THE_NEIGHBOURS = 10;  // who stand at the same height

  // One at a time is enough: whoever doesn't ask for attention has no bubble, and can still be tapped.
  void AskForAttention(bool asks) { guestTalkBubble->GetObject().SetActive(asks); }

  void OnCreate() override { bubblePlace = guestTalkBubble->GetObject().LocalPosition(); }

 protected:
  // At each visit, once he is where he will stay: right before that place.
  void Settle(const Object& place, float tapDepth);
  virtual void OnClick() = 0;

 private:
  Vec3 bubblePlace;  // over his head; the rim of the screen may push the bubble aside
};

}  // namespace Tamber
