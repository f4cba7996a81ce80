#pragma once

#include <algorithm>
#include <string>

#include "engine/platform/log.h"
#include "framework/random_util.h"

namespace Quillon {

// What lists lack.
class ExtendUtil {
 public:
  // An empty list answers a default value.
  template <class List>
  static auto First(const List& list) {
    return list.empty() ? typename List::value_type() : list.front();
  }
  template <class List>
  static auto Last(const List& list) {
    return list.empty() ? typename List::value_type() : list.back();
  }
  template <class List>
  static auto RemoveLast(List& list) {
    auto last = Last(list);
    if (!list.empty()) list.pop_back();
    return last;
  }

  // False when the list has such an element already.
  template <class List>
  static bool UniqueAdd(List& list, const typename List::value_type& e) {
    if (std::ranges::find(list, e) != list.end()) return false;
    list.push_back(e);
    return true;
  }

  // Swaps each place with any place: not every order is equally likely.
  template <class List>
  static List& Shuffle(List& list) {
    for (auto& element : list) std::swap(element, RandomUtil::RandomElement(list));
    return list;
  }

  template <class List>
  static std::string EasyToString(const List& list) {
    std::string text = "[";
    for (const auto& element : list) text += fmt::format("{},", element);
    if (text.back() == ',') text.pop_back();
    return text + "]";
  }

  // Both ends can come up, whichever is the larger.
  static float GetRanInRange(Vec2 ranRange) {
    return RandomUtil::RandomInclude(std::min(ranRange.x, ranRange.y), std::max(ranRange.x, ranRange.y));
  }
  static int GetRanInRange(Vec2Int ranRange) {
    return RandomUtil::RandomInclude(std::min(ranRange.x, ranRange.y), std::max(ranRange.x, ranRange.y));
  }
};

}  // namespace Quillon
