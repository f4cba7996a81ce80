#pragma once

#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "scene/guest/guest_bubble.h"

namespace Tamber {

// Somebody would like to talk, and will not wait for ever: the bar shows how long.
class GuestTalkBubble : public GuestBubble {
 public:
  Ref<Canvas> canvas;
  Ref<Image> progressBar;
  COMPONENT(GuestTalkBubble, GuestBubble, canvas, progressBar)

  using GuestBubble::Init;
  void Init(std::function<void()> action, Vec2 pos);
  void SetOrderLayer() override;

 protected:
  void GoBack() override;

 private:
  void RefreshProgress();
};

}  // namespace Tamber
