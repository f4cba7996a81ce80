#pragma once

#include "engine/drawing/sprite.h"
#include "scene/guest/guest_bubble.h"

namespace Tamber {
struct AdPeopleConfig;

// What a merchant offers for watching his advertisement.
class GuestAdBubble : public GuestBubble {
 public:
  Sprite* coinImg = nullptr;
  Sprite* diamondImg = nullptr;
  COMPONENT(GuestAdBubble, GuestBubble, coinImg, diamondImg)

  using GuestBubble::Init;
  void Init(std::function<void()> action, Vec2 pos, const AdPeopleConfig& config);

 protected:
  void GoBack() override;
};

}  // namespace Tamber
