#pragma once

#include <cstdint>
#include <optional>

namespace engine {

// The time of day outside the game, in milliseconds since 1970. It follows the system until somebody sets it;
// from then on it only moves when it is told to, so that a test or a recorded run can live through a night in a moment.
class WallClock {
 public:
  std::int64_t UtcMs() const;

  void SetUtc(std::int64_t utcMs) { set_ = static_cast<double>(utcMs); }
  void Step(double ms) { set_ = (set_ ? *set_ : static_cast<double>(UtcMs())) + ms; }
  // Real time has passed. The system's clock knows that by itself.
  void Pass(double ms) {
    if (set_) *set_ += ms;
  }
  void FollowSystem() { set_.reset(); }

  // What the clocks of this time zone show at a moment, and the moment at which they show that. Clocks that
  // are set back show an hour twice; the answer is then one of the two.
  static std::int64_t ToLocal(std::int64_t utcMs);
  static std::int64_t ToUtc(std::int64_t localMs);

 private:
  std::optional<double> set_;  // with parts of milliseconds, so that short steps add up
};

inline WallClock wallClock;

}  // namespace engine
