/*
 * Draws an index by weight and builds random texts from one alphabet, all with the shared dice.
 */
#include "framework/random_util.h"

#include <numeric>

namespace Quillon {

const std::string RandomUtil::RANDOM_STR_TEMPLATE =
    "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789abcdefghijklmnopqrstuvwxyz";

int RandomUtil::RandomIndexByWeight(const std::vector<int>& list) {
  // The upper end is excluded. Weights 2, 0, 3 give a draw from 0 to 4: 0 and 1 choose index 0, 2
  // to 4 choose index 2, and a weight of 0 is never chosen. The sum has 64 bits, so large weights
  // don't overflow it.
  std::int64_t rest = dice.Integer(0, std::accumulate(list.begin(), list.end(), std::int64_t{0}));
  for (std::size_t i = 0; i < list.size(); ++i) {
    rest -= list[i];
    if (rest < 0) return static_cast<int>(i);
  }
  return -1;
}

std::string RandomUtil::RandomString(int length) {
  std::string text;
  for (int i = 0; i < length; ++i) text += RandomElement(RANDOM_STR_TEMPLATE);
  return text;
}

std::string RandomUtil::RandomPureString(int length) {
  std::string text;
  while (static_cast<int>(text.size()) < length) {
    const char drawn = RandomElement(RANDOM_STR_TEMPLATE);
    // A digit is dropped and drawn again, which keeps all letters equally likely.
    if (drawn < '0' || drawn > '9') text += drawn;
  }
  return text;
}

}  // namespace Quillon
