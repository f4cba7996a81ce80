#pragma once

#include <memory>
#include <vector>

#include "data/lookup.h"
#include "services/abstract_svr.h"

namespace Tamber {

// The entry with that id in a service's record. When it is missing it is made, unless the id is one that no table
// knows: then there is none.
template <class T, class Id, class Known>
std::shared_ptr<T> FindOrMake(AbstractSvr& svr, std::vector<std::shared_ptr<T>>& list, Id T::*key, Id id,
                              Known isKnown) {
  if (const std::shared_ptr<T>* found = FindBy(list, key, id)) return *found;
  if (!isKnown(id)) return {};
  svr.MarkSave();
  const auto made = std::make_shared<T>();
  (*made).*key = id;
  return list.emplace_back(made);
}

}  // namespace Tamber
