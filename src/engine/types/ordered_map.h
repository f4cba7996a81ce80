#pragma once

#include <algorithm>
#include <utility>
#include <vector>

namespace engine {

// A map that keeps its entries in the order in which they were added. It looks a key up by reading the
// entries one after another, so it is for small maps.
template <class Key, class Value>
class OrderedMap {
 public:
  using key_type = Key;
  using mapped_type = Value;
  using value_type = std::pair<Key, Value>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<value_type> entries) : entries_(entries) {}

  auto begin() { return entries_.begin(); }
  auto end() { return entries_.end(); }
  auto begin() const { return entries_.begin(); }
  auto end() const { return entries_.end(); }
  std::size_t size() const { return entries_.size(); }
  bool empty() const { return entries_.empty(); }
  void clear() { entries_.clear(); }

  auto find(const Key& key) { return std::ranges::find(entries_, key, &value_type::first); }
  auto find(const Key& key) const { return std::ranges::find(entries_, key, &value_type::first); }
  bool contains(const Key& key) const { return find(key) != end(); }
  Value& operator[](const Key& key) {
    auto found = find(key);
    return found != end() ? found->second : entries_.emplace_back(key, Value()).second;
  }
  std::size_t erase(const Key& key) {
    return std::erase_if(entries_, [&](const value_type& entry) { return entry.first == key; });
  }

 private:
  std::vector<value_type> entries_;
};

}  // namespace engine
