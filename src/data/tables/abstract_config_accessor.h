#pragma once

#include "engine/types/instance.h"
#include "framework/names.h"

namespace Tamber {

// Holds tables. They are loaded once, before any service starts, and never change. Lookups that find nothing
// answer null or an empty list, as does a table that could not be loaded.
class AbstractConfigAccessor {
 public:
  virtual ~AbstractConfigAccessor() = default;
  virtual void Init() {}
  // Logs what doesn't fit together. Only tests run it.
  virtual void CheckConfig() const {}
};

}  // namespace Tamber
