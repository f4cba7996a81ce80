#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <ranges>
#include <string>
#include <utility>
#include <vector>

#include "framework/random_util.h"

// The ways in which tables are read. A key is a field or a method of the entries.
namespace Tamber {

// The first entry with that key, or null.
template <class List, class Key, class Value>
auto FindBy(List& list, Key key, const Value& value) -> decltype(&*std::ranges::begin(list)) {
  const auto found = std::ranges::find(list, value, key);
  return found == std::ranges::end(list) ? nullptr : &*found;
}

// All entries that fit, in the order of the table.
template <class T, class Test>
std::vector<const T*> FilterBy(const std::vector<T>& list, Test fits) {
  std::vector<const T*> found;
  for (const T& entry : list) {
    if (fits(entry)) found.push_back(&entry);
  }
  return found;
}

template <class T, class Key, class Value>
std::vector<const T*> FilterBy(const std::vector<T>& list, Key key, const Value& value) {
  return FilterBy(list, [&](const T& entry) { return std::invoke(key, entry) == value; });
}

// The entry at the index, or null outside the list.
template <class List>
auto EntryAt(List& list, int index) -> decltype(&list[0]) {
  return index >= 0 && std::cmp_less(index, list.size()) ? &list[static_cast<std::size_t>(index)] : nullptr;
}

// The entry at the index or, outside the list, at its nearer end; null for an empty list.
template <class List>
auto NearestEntry(List& list, int index) -> decltype(&list[0]) {
  return EntryAt(list, std::clamp(index, 0, std::max(static_cast<int>(list.size()) - 1, 0)));
}

// The same with values: 0, or the like, in place of null.
template <class List>
auto ValueAt(const List& list, int index) {
  const auto* entry = EntryAt(list, index);
  return entry ? *entry : typename List::value_type();
}

template <class List>
auto NearestValue(const List& list, int index) {
  const auto* entry = NearestEntry(list, index);
  return entry ? *entry : typename List::value_type();
}

// A random entry, each with the same chance; null for an empty list.
template <class T>
const T* RandomEntry(const std::vector<T>& list) {
  return list.empty() ? nullptr : &RandomUtil::RandomElement(list);
}

template <class T>
const T* RandomOf(const std::vector<const T*>& entries) {
  return entries.empty() ? nullptr : RandomUtil::RandomElement(entries);
}

inline std::optional<std::string> RandomText(const std::vector<std::string>& texts) {
  return texts.empty() ? std::nullopt : std::optional(RandomUtil::RandomElement(texts));
}

}  // namespace Tamber
