#pragma once

#include "app/config_update/config_managers.h"

namespace Tamber {

// Brings the copies of the tables in the save store up to date. They are read at the next start. This build
// never does it by itself.
class ConfigUpdateManager {
 public:
  using Action = IConfigManager::Action;

  static void Init(const Action& success, const Action& fail);                // from what came with the game
  static void UpdateRemoteConfig(const Action& success, const Action& fail);  // each may be missing
};

}  // namespace Tamber
