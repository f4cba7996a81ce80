#pragma once

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>
#include <type_traits>
#include <vector>

#include "engine/platform/log.h"
#include "framework/big_number.h"
#include "framework/names.h"

namespace Tamber {

// For things whose kinds are also counted together.
constexpr int MOST_OF_A_KIND = 1'000'000;

// Brings a damaged number of a loaded record back into the range that play can reach.
template <class Number>
void ClampToRange(const char* name, Number& number, std::type_identity_t<Number> lowest,
                  std::type_identity_t<Number> highest = std::numeric_limits<Number>::max() / 2) {
  if (number >= lowest && number <= highest) return;
  LogError("damaged {0}:{1}", name, number);
  number = std::clamp(number, lowest, highest);
}

// Adds what was won or given, up to a highest number: a server's present has no measure of its own.
template <class Number>
void AddSaturating(Number& number, std::type_identity_t<Number> gain,
                   std::type_identity_t<Number> highest = std::numeric_limits<Number>::max() / 2) {
  number = gain < highest - number ? number + gain : std::max(number, highest);
}

// The same for amounts, which may grow until they would be infinite.
inline BigNumber ClampToFinite(BigNumber amount) {
  return std::clamp(amount.value, 0.0, std::numeric_limits<double>::max());
}

inline void ClampAmount(const char* name, BigNumber& amount) {
  if (std::isfinite(amount.value) && amount.value >= 0) return;
  LogError("damaged {0}:{1}", name, amount.ToString());
  amount = std::isnan(amount.value) ? 0 : ClampToFinite(amount);
}

// Keeps the first of all entries with the same id. An entry that stands in the record twice would be paid
// twice.
template <class Entry, class Id>
void EraseDuplicates(const char* name, std::vector<Entry>& list, Id id) {
  for (std::size_t i = 0; i < list.size(); ++i) {
    const auto rest = list.begin() + static_cast<std::ptrdiff_t>(i) + 1;
    const auto again = std::remove_if(rest, list.end(), [&](const Entry& entry) {
      return std::invoke(id, entry) == std::invoke(id, list[i]);
    });
    if (again != list.end()) LogError("repeated {0}:{1}", name, std::invoke(id, list[i]));
    list.erase(again, list.end());
  }
}

}  // namespace Tamber
