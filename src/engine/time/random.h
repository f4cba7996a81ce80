#pragma once

#include <cstdint>
#include <random>

namespace engine {

// The random number generator of the whole game. Given the same seed, a run goes the same way again.
class Random {
 public:
  void Seed(std::uint32_t seed) { numbers_.seed(seed); }

  // from <= number < before; `from` when there is no such number.
  std::int64_t Integer(std::int64_t from, std::int64_t before) {
    return from < before ? std::uniform_int_distribution(from, before - 1)(numbers_) : from;
  }
  // Both ends can come up.
  float Real(float from, float to) {
    const double part = static_cast<double>(numbers_()) / static_cast<double>(numbers_.max());
    return static_cast<float>(from + (static_cast<double>(to) - from) * part);
  }

 private:
  std::mt19937 numbers_{std::random_device()()};
};

inline Random dice;

}  // namespace engine
