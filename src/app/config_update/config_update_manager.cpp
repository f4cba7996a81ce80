#include "app/config_update/config_update_manager.h"

#include "engine/platform/log.h"

namespace Tamber {

void ConfigUpdateManager::Init(Action success) {
  LogInfo("InitStorageManager");
  StorageConfigManager::INSTANCE->InitVersionConfig();
  LogInfo("InitResourceManager");
  ResourceConfigManager::INSTANCE->InitVersionConfig();
  LogInfo("KeepStorageNewerThanResource");
  StorageConfigManager::INSTANCE->UpdateConfigContent(*ResourceConfigManager::INSTANCE);
  LogInfo("InitFinish");
  success();
}

void ConfigUpdateManager::UpdateRemoteConfig(Action success, Action fail) {
  LogInfo("UpdateRemoteConfig");
  RemoteConfigManager::INSTANCE->InitVersionConfig(
      [success = std::move(success)] {
        LogInfo("KeepStorageNewerThanRemote");
        StorageConfigManager::INSTANCE->UpdateConfigContent(*RemoteConfigManager::INSTANCE);
        if (success) success();
      },
      std::move(fail));
}

}  // namespace Tamber
