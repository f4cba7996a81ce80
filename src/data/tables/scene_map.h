#pragma once

#include "data/lookup.h"
#include "engine/types/ordered_map.h"
#include "framework/names.h"

namespace Tamber {

// A table with a list for each showroom, lowest showroom first.
template <class T>
class SceneMap : public OrderedMap<int, std::vector<T>> {
 public:
  const std::vector<T>& Of(int sceneId) const {
    static const std::vector<T> NOTHING;
    const auto found = this->find(sceneId);
    return found == this->end() ? NOTHING : found->second;
  }

  // The first entry of all showrooms with that key, or null.
  template <class Key, class Value>
  const T* FindFirst(Key key, const Value& value) const {
    for (const auto& [sceneId, list] : *this) {
      if (const T* found = FindBy(list, key, value)) return found;
    }
    return nullptr;
  }

  // The entries of the showrooms up to that one.
  std::vector<const T*> UpTo(int highestSceneId) const {
    std::vector<const T*> all;
    for (const auto& [sceneId, list] : *this) {
      if (sceneId > highestSceneId) break;
      for (const T& entry : list) all.push_back(&entry);
    }
    return all;
  }
  std::vector<const T*> All() const { return UpTo(std::numeric_limits<int>::max()); }
};

}  // namespace Tamber
