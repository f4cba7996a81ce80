#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "app/server/server_results.h"
#include "engine/types/instance.h"
#include "framework/names.h"

// The places that a table can come from. All know a version for each of their tables; the higher one is
// newer.
namespace Tamber {

// A table to take over, and its version.
struct ConfigItem {
  std::string name;
  std::int64_t version = 0;
};

class AbsConfigManager {
 public:
  virtual ~AbsConfigManager() = default;
  virtual std::optional<std::string> GetConfigContent(const std::string& configName) const = 0;

  void ForEachConfigItem(
      const std::function<void(const std::string& name, std::int64_t version)>& action) const;
  std::int64_t GetConfigVersion(const std::string& config) const;  // 0 for a table that it doesn't have
  // What the other one has in a newer version.
  std::vector<ConfigItem> FindShouldUpdateConfigList(const AbsConfigManager& anotherConfigManager) const;

 protected:
  std::map<std::string, std::int64_t> versionDict;
};

// The tables that came with the game.
class ResourceConfigManager : public AbsConfigManager {
 public:
  static constexpr Instance<ResourceConfigManager> INSTANCE{};
  void InitVersionConfig();
  std::optional<std::string> GetConfigContent(const std::string& configName) const override;
};

// The copies in the save store, which are preferred at the next start.
class StorageConfigManager : public AbsConfigManager {
 public:
  static constexpr Instance<StorageConfigManager> INSTANCE{};
  void InitVersionConfig();
  std::optional<std::string> GetConfigContent(const std::string& configName) const override;
  // Takes over all that the other one has in a newer version. What can't be copied stays as it was.
  void UpdateConfigContent(const AbsConfigManager& anotherConfigManager);

 private:
  bool UpdateConfigContent(const ConfigItem& configItem, const std::string& content);
};

// What the operations server offers for the player's country.
class RemoteConfigManager : public AbsConfigManager {
 public:
  using Action = std::function<void()>;
  static constexpr Instance<RemoteConfigManager> INSTANCE{};
  // Downloads everything, and fails as a whole.
  void InitVersionConfig(Action success, Action fail);
  std::optional<std::string> GetConfigContent(const std::string& configName) const override;

 private:
  void InitVersionDictByConfigList(const GetConfigListDTO* answer);
  void DownloadAllRemoteConfig(Action success, Action fail);

  std::map<std::string, ConfigDTO> configDict;
  std::map<std::string, std::string> configContentDict;  // downloaded in this run
};

}  // namespace Tamber
