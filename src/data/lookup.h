#pragma once

#include <algorithm>
#include <ranges>
#include <vector>

// The ways in which tables are read. A key is a field or a method of the entries.
namespace Tamber {

// The first entry with that key, or null.
template <class List, class Key, class Value>
auto FindBy(List& list, Key key, const Value& value) -> decltype(&*std::ranges::begin(list)) {
  const auto found = std::ranges::find(list, value, key);
  return found == std::ranges::end(list) ? nullptr : &*found;
}

// All entries with that key, in the order of the table.
template <class T, class Key, class Value>
std::vector<const T*> FilterBy(const std::vector<T>& list, Key key, const Value& value) {
  std::vector<const T*> found;
  for (const T& entry : list) {
    if (std::invoke(key, entry) == value) found.push_back(&entry);
  }
  return found;
}

}  // namespace Tamber
