#pragma once

#include "scene/abstract_store_scene_component.h"

namespace Tamber {

// The small talk of a showroom: now and then somebody who waits for his car has something to say.
class GuestWordMgr : public AbstractStoreSceneComponent {
 public:
  COMPONENT(GuestWordMgr, AbstractStoreSceneComponent)
  void Init() override;

 private:
  void Refresh();
  void TryShowBubbleWord();
  void ResetBubbleShowInterval();

  int guestBubbleInterval = 0;  // milliseconds
  bool hadBubble = false;
};

}  // namespace Tamber
