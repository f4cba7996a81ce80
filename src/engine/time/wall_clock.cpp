#include "engine/time/wall_clock.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace engine {

namespace {

std::time_t SecondOf(std::int64_t ms) {
  return static_cast<std::time_t>(std::floor(static_cast<double>(ms) / 1000));
}

}  // namespace

std::int64_t WallClock::UtcMs() const {
  if (set_) return static_cast<std::int64_t>(*set_);
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

std::int64_t WallClock::ToLocal(std::int64_t utcMs) {
  const std::time_t second = SecondOf(utcMs);
  std::tm local{};
  localtime_r(&second, &local);
  return utcMs + local.tm_gmtoff * 1000;
}

std::int64_t WallClock::ToUtc(std::int64_t localMs) {
  const std::time_t shown = SecondOf(localMs);
  std::tm local{};
  gmtime_r(&shown, &local);
  local.tm_isdst = -1;  // as the zone's rules say for that day
  return localMs + (std::mktime(&local) - shown) * 1000;
}

}  // namespace engine
