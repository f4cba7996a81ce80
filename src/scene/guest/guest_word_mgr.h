#pragma once

#include <optional>
#include <string>

#include "scene/abstract_store_scene_component.h"
#include "scene/person/talk_pause.h"

namespace Tamber {

// The small talk of a showroom: now and then somebody who waits for his car has something to say, and whoever leaves
// without one makes an excuse.
class GuestWordMgr : public AbstractStoreSceneComponent {
 public:
  COMPONENT(GuestWordMgr, AbstractStoreSceneComponent)
  void Init() override;
  std::optional<std::string> DrawExcuse();  // none while another can still be heard

 private:
  void Refresh();
  void TryShowBubbleWord();
  void ResetBubbleShowInterval();

  TalkPause excusePause;
  int guestBubbleInterval = 0;  // milliseconds
  bool hadBubble = false;
};

}  // namespace Tamber
