#pragma once

#include "app/config_update/config_managers.h"

namespace Tamber {

// Brings the copies of the tables in the save store up to date. They are read at the next start. This build
// never does it by itself.
class ConfigUpdateManager {
 public:
  using Action = RemoteConfigManager::Action;

  static void Init(Action success);  // from what came with the game
  static void UpdateRemoteConfig(Action success, Action fail);
};

}  // namespace Tamber
