/*
 * Brings the tables in the storage up to date, at the start from the resources and later from the
 * server. Each step is handed the next one as a callback, so the steps are written in reverse
 * order.
 */
#include "app/config_update/config_update_manager.h"

#include "engine/platform/log.h"

namespace Tamber {

namespace {

IConfigManager& Storage() { return *StorageConfigManager::INSTANCE; }
IConfigManager& Resource() { return *ResourceConfigManager::INSTANCE; }
IConfigManager& Remote() { return *RemoteConfigManager::INSTANCE; }

// Newer copies stay: storage 7 against resource 5 is left alone.
void KeepStorageNewerThan(const IConfigManager& another, const IConfigManager::Action& finish) {
  Storage().UpdateConfigContent(another, Storage().FindShouldUpdateConfigList(another), finish);
}

IConfigManager::Action InitFail(const char* reason, const IConfigManager::Action& fail) {
  return [=] {
    LogInfo("{0}", reason);
    fail();
  };
}

}  // namespace

// Both callbacks must be set, as they are called without a check.
void ConfigUpdateManager::Init(const Action& success, const Action& fail) {
  const auto finish = [=] {
    LogInfo("InitFinish");
    success();
  };
  const auto copy = [=] {
    LogInfo("KeepStorageNewerThanResource");
    KeepStorageNewerThan(Resource(), finish);
  };
  const auto initResource = [=] {
    LogInfo("InitResourceManager");
    Resource().InitVersionConfig(copy, InitFail("ResourceManager init fail", fail));
  };
  LogInfo("InitStorageManager");
  Storage().InitVersionConfig(initResource, InitFail("StorageManager init fail", fail));
}

// Needs Init first, since the storage's versions are compared here. If a download fails, nothing
// is copied.
void ConfigUpdateManager::UpdateRemoteConfig(const Action& success, const Action& fail) {
  const auto copy = [=] {
    LogInfo("KeepStorageNewerThanRemote");
    KeepStorageNewerThan(Remote(), [=] {
      if (success) success();
    });
  };
  LogInfo("UpdateRemoteConfig");
  Remote().InitVersionConfig(copy, fail);
}

}  // namespace Tamber
