#include "kit/one_of.h"

#include "engine/platform/log.h"

namespace Tamber {

void OneOf::Show(std::string_view name) const {
  bool isThere = false;
  for (const auto& child : GetObject().Children()) {
    const bool isIt = child->name == name;
    child->SetActive(isIt);
    isThere |= isIt;
  }
  if (!isThere) LogError("{0} has nothing named {1}", GetObject().name, name);
}

}  // namespace Tamber
