#pragma once

#include <optional>

#include "engine/ui/image.h"
#include "kit/spot.h"

namespace Tamber {

// A hand that shows where to tap, or how to drag. Its object's place is the tip of the finger. It reaches in
// from the side on which there is room.
class TutorialFinger : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Object> hand;
  Ref<Image> ring;  // spreads from the tip with every tap
  COMPONENT(TutorialFinger, Component, hand, ring)

  // Places are those of the world in which the finger itself lives.
  void Tap(Spot at);
  void Press(Spot at);                           // and stay there for a while
  void Drag(Spot from, Spot to, float seconds);  // again and again
  void Move(Spot at) { start = std::move(at); }
  void Hide() { GetObject().SetActive(false); }
  bool IsShown() const { return GetObject().IsSelfActive(); }
  void SetSeen(bool isSeen);  // one that has to wait for another goes on pointing, but unseen

  void OnFrame() override;

 private:
  void Begin(Spot at, double seconds);
  void Point(Vec2 at, float halfHeight);
  void Reach(float depth);

  Spot start{Vec2()};
  std::optional<Spot> end;  // of a drag
  double roundSeconds = 1;
  double time = 0;
};

}  // namespace Tamber
