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

class IConfigManager {
 public:
  using Action = std::function<void()>;
  using ItemAction = std::function<void(const std::string& name, std::int64_t version)>;
  using ContentAction = std::function<void(const std::string& content)>;

  virtual ~IConfigManager() = default;
  virtual void InitVersionConfig(Action success, Action fail) = 0;  // before anything else
  virtual void ForEachConfigItem(const ItemAction& action) const = 0;
  // What the other one has in a newer version.
  virtual std::vector<ConfigItem> FindShouldUpdateConfigList(
      const IConfigManager& anotherConfigManager) const = 0;
  // Takes these over from the other one. What can't be copied stays as it was.
  virtual void UpdateConfigContent(const IConfigManager& anotherConfigManager,
                                   const std::vector<ConfigItem>& configItemList, const Action& finish) = 0;
  // Answers before it returns.
  virtual void GetConfigContent(const std::string& configName, const ContentAction& success,
                                const Action& fail) const = 0;
};

class AbsConfigManager : public IConfigManager {
 public:
  void ForEachConfigItem(const ItemAction& action) const override;
  std::int64_t GetConfigVersion(const std::string& config) const;  // 0 for a table that it doesn't have
  std::vector<ConfigItem> FindShouldUpdateConfigList(
      const IConfigManager& anotherConfigManager) const override;
  void UpdateConfigContent(const IConfigManager& anotherConfigManager,
                           const std::vector<ConfigItem>& configItemList, const Action& finish) override;

 protected:
  // False when the table can't be saved. Throws where nothing ever can.
  virtual bool UpdateConfigContent(const ConfigItem& configItem, const std::string& content) = 0;

  std::map<std::string, std::int64_t> versionDict;
};

// The tables that came with the game.
class ResourceConfigManager : public AbsConfigManager {
 public:
  static constexpr Instance<ResourceConfigManager> INSTANCE{};
  using AbsConfigManager::UpdateConfigContent;
  void InitVersionConfig(Action success, Action fail) override;
  void GetConfigContent(const std::string& configName, const ContentAction& success,
                        const Action& fail) const override;

 private:
  bool UpdateConfigContent(const ConfigItem& configItem, const std::string& content) override;
};

// The copies in the save store, which are preferred at the next start.
class StorageConfigManager : public AbsConfigManager {
 public:
  static constexpr Instance<StorageConfigManager> INSTANCE{};
  using AbsConfigManager::UpdateConfigContent;
  void InitVersionConfig(Action success, Action fail) override;
  void GetConfigContent(const std::string& configName, const ContentAction& success,
                        const Action& fail) const override;

 private:
  bool UpdateConfigContent(const ConfigItem& configItem, const std::string& content) override;
};

// What the operations server offers for the player's country.
class RemoteConfigManager : public AbsConfigManager {
 public:
  static constexpr Instance<RemoteConfigManager> INSTANCE{};
  using AbsConfigManager::UpdateConfigContent;
  // Downloads everything, and fails as a whole.
  void InitVersionConfig(Action success, Action fail) override;
  void GetConfigContent(const std::string& configName, const ContentAction& success,
                        const Action& fail) const override;

 private:
  bool UpdateConfigContent(const ConfigItem& configItem, const std::string& content) override;
  void InitVersionDictByConfigList(const GetConfigListDTO* answer);
  void DownloadAllRemoteConfig(Action success, Action fail);

  std::map<std::string, ConfigDTO> configDict;
  std::map<std::string, std::string> configContentDict;  // downloaded in this run
};

}  // namespace Tamber
