#pragma once

#include "data/tables/abstract_config_accessor.h"

namespace Tamber {

// Loads all tables, in the order in which some of them need each other.
class MainConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<MainConfigAccessor> INSTANCE{};
  void Init() override;
  void CheckConfig() const override;
};

}  // namespace Tamber
