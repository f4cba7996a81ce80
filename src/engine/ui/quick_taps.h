#pragma once

#include <limits>
#include <vector>

#include "engine/objects/object.h"
#include "engine/types/geometry.h"

namespace engine {

// Debounces taps, so that quick ones don't answer what nobody has read. Of several on one place the first has chosen
// what they mean: whatever could be tapped there at that time goes on answering. What has come since, like a button of
// the window that it opened, waits until the player has had time to see it, or until his finger has rested.
class QuickTaps {
 public:
  void Press(Vec2 screen);     // the finger has come down, and might mean all that is there or beside it
  void Release(bool wasDrag);  // it rests from now on; after a drag the next tap is a first one
  bool ComeTooEarlyFor(const Object& thing) const;  // asked between the two

 private:
  static constexpr double NEVER = -std::numeric_limits<double>::infinity();

  struct Thing {
    Ref<Object> object;
    double seenAt;
    Vec2 place;  // at that time, in design pixels
  };
  void See(Object& object, double now);

  std::vector<Thing> things_;  // that could be tapped there since the first tap
  Vec2 place_;                 // of that one, in design pixels
  double releasedAt_ = NEVER;  // in real time, like all here
  bool goOn_ = false;          // one tap after the other in one place, be they calm
};

// Beside something that answers quick taps all the same: it decides nothing, as it only hurries a show or is picked up,
// or the moment counts, as in a game.
class ForQuickFingers : public Component {
 public:
  SHARED_COMPONENT(ForQuickFingers, Component)
};

// Beside something that decides for good, and comes where one taps on and on to get there: calm taps that go on in one
// place have to wait for it, too.
class ForRestedFingers : public Component {
 public:
  SHARED_COMPONENT(ForRestedFingers, Component)

  void OnEnable() override;
  bool CanHaveBeenSeen() const;

 private:
  double cameAt_ = 0;  // in real time
};

}  // namespace engine
