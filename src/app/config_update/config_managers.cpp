/*
 * Keeps track of the versions of configuration tables in three places and copies newer tables from
 * one place to another. InitVersionConfig fills versionDict, on which all comparisons rest, so it
 * has to come first. The place to be updated then lists what the other has in a higher version,
 * fetches each content through the other's GetConfigContent and stores it with its own
 * UpdateConfigContent. Only the storage can store; the resources and the server are sources. The
 * server's tables are downloaded into memory before its success callback runs.
 */
#include "app/config_update/config_managers.h"

#include <fmt/ranges.h>

#include <stdexcept>

#include "app/local_storage_mgr.h"
#include "app/server/http_common_server_mgr.h"
#include "engine/platform/resources.h"
#include "engine/types/make_instance.h"
#include "framework/region_mgr.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::ResourceConfigManager>;
template class engine::Instance<Tamber::StorageConfigManager>;
template class engine::Instance<Tamber::RemoteConfigManager>;

namespace Tamber {

namespace {

using Versions = std::map<std::string, std::int64_t>;

}  // namespace

void AbsConfigManager::ForEachConfigItem(const ItemAction& action) const {
  for (const auto& [name, version] : versionDict) action(name, version);
}

// Because a missing table counts as version 0, one offered with version 1 is taken over, but a new
// one offered with version 0 is not.
std::int64_t AbsConfigManager::GetConfigVersion(const std::string& config) const {
  const auto found = versionDict.find(config);
  return found == versionDict.end() ? 0 : found->second;
}

// Goes through the other's tables, so those that only this one has are never listed. Own version 3
// against 5 lists the table with 5; 5 against 5 is skipped.
std::vector<ConfigItem> AbsConfigManager::FindShouldUpdateConfigList(
    const IConfigManager& anotherConfigManager) const {
  std::vector<ConfigItem> list;
  anotherConfigManager.ForEachConfigItem([&](const std::string& name, std::int64_t version) {
    const std::int64_t own = GetConfigVersion(name);
    LogInfo("config:{0} version, this:{1} another:{2}, {3}", name, own, version,
            own < version ? "need update" : "skip update");
    if (own < version) list.push_back({name, version});
  });
  return list;
}

// Calls finish once, also when tables failed; how many did is told only in the log. A content that
// can't be fetched leaves its version as it was, so the next comparison lists it again.
void AbsConfigManager::UpdateConfigContent(const IConfigManager& anotherConfigManager,
                                           const std::vector<ConfigItem>& configItemList,
                                           const Action& finish) {
  if (configItemList.empty()) {
    LogInfo("list is null or empty, not need update");
    return finish();
  }
  std::size_t success = 0;
  for (const ConfigItem& item : configItemList) {
    // The callbacks refer to item and success on this stack, which works because GetConfigContent
    // answers before it returns.
    anotherConfigManager.GetConfigContent(
        item.name, [&](const std::string& content) { success += UpdateConfigContent(item, content) ? 1 : 0; },
        [&] { LogError("GetConfigContent:{0} fail", item.name); });
  }
  LogInfo("UpdateConfigContent finish, total:{0}, success:{1}, fail:{2}", configItemList.size(), success,
          configItemList.size() - success);
  finish();
}

// Calls success even without a version list. The resources then seem to hold no tables, so nothing
// is copied from them and the start goes on.
void ResourceConfigManager::InitVersionConfig(Action success, Action /*fail*/) {
  const auto versions = JsonUtil::ToObject<Versions>(ReadResource(ResConfigPathConfig::VERSION).value_or(""));
  if (!versions) LogError("can't find [{0}] at resource, fatal error!", ResConfigPathConfig::VERSION);
  versionDict = versions ? *versions : Versions();
  success();
}

void ResourceConfigManager::GetConfigContent(const std::string& configName, const ContentAction& success,
                                             const Action& fail) const {
  const auto content = ReadResource(configName);
  if (content) return success(*content);
  LogInfo("GetConfigContent fail, e:{0}", "no such resource");
  fail();
}

// Reached only when something is to be copied into the resources, which is a mistake in the
// calling code; an empty list ends before this.
bool ResourceConfigManager::UpdateConfigContent(const ConfigItem&, const std::string&) {
  throw std::logic_error("ResourceConfigManager 不能更新配置");
}

// No saved versions is the normal state of a first start: all tables count as version 0, and each
// one offered with a higher version gets copied.
void StorageConfigManager::InitVersionConfig(Action success, Action /*fail*/) {
  const auto versions = LocalStorageMgr::INSTANCE->Load<Versions>(ResConfigPathConfig::VERSION);
  if (!versions) LogInfo("can't find [{0}] at storage, create one!", ResConfigPathConfig::VERSION);
  versionDict = versions ? *versions : Versions();
  success();
}

void StorageConfigManager::GetConfigContent(const std::string& configName, const ContentAction& success,
                                            const Action& fail) const {
  std::string content;
  try {
    content = LocalStorageMgr::INSTANCE->LoadStr(configName).value_or("");
  } catch (const std::exception& e) {
    LogInfo("GetConfigContent fail, e:{0}", e.what());
    return fail();
  }
  // Called outside the try, so that an exception from the receiver isn't taken for a failed read.
  // A record that doesn't exist arrives here as empty text; only an exception leads to fail.
  success(content);
}

// The versions are saved after each table, so that they are right wherever this is interrupted.
bool StorageConfigManager::UpdateConfigContent(const ConfigItem& configItem, const std::string& content) {
  LogInfo("config:{0} upgrade from:{1} to:{2}", configItem.name, GetConfigVersion(configItem.name),
          configItem.version);
  if (!LocalStorageMgr::INSTANCE->SaveStr(configItem.name, content)) {
    LogInfo("UpdateConfigContent fail, save fail");
    return false;
  }
  // The content has to be saved before its version. If the game stops between the two, the old
  // version causes just another copy; the other way round, old content would pass for new and not
  // be replaced.
  versionDict[configItem.name] = configItem.version;
  return LocalStorageMgr::INSTANCE->Save(ResConfigPathConfig::VERSION, versionDict);
}

void RemoteConfigManager::GetConfigContent(const std::string& configName, const ContentAction& success,
                                           const Action& fail) const {
  const auto found = configContentDict.find(configName);
  if (found != configContentDict.end()) return success(found->second);
  LogWarning("configContentDict Not contain config:{0}", configName);
  fail();
}

bool RemoteConfigManager::UpdateConfigContent(const ConfigItem&, const std::string&) {
  throw std::logic_error("RemoteConfigManager 不能更新配置");
}

// Works in steps: the country, its list of tables, then the downloads. The callbacks are copied
// into each step because an answer can come after this method has returned.
void RemoteConfigManager::InitVersionConfig(Action success, Action fail) {
  RegionMgr::INSTANCE->GetCurCountryCode([=, this](const std::string& countryCode) {
    HttpCommonServerMgr::INSTANCE->GetConfigList(
        countryCode,
        [=, this](const std::shared_ptr<GetConfigListDTO>& list) {
          InitVersionDictByConfigList(list.get());
          DownloadAllRemoteConfig(success, fail);
        },
        [=](int code, const std::string& message) {
          LogWarning("GetGameConfigList fail, err:{0},{1}", code, message);
          if (fail) fail();
        });
  });
}

// Of two tables with the same name the later one counts. Downloads of which there is another version now are
// dropped.
void RemoteConfigManager::InitVersionDictByConfigList(const GetConfigListDTO* answer) {
  LogInfo("InitVersionDictByConfigList");
  // The old versions are kept until the end, since they tell which version each downloaded content
  // belongs to.
  const Versions before = std::exchange(versionDict, {});
  configDict.clear();
  const GetConfigListDTO configList = answer ? *answer : GetConfigListDTO();
  const bool isEmpty = configList.gameConfigList.empty() && configList.adConfigList.empty();
  if (isEmpty) LogWarning("dtoIsNull?{0} listIsNull?{1}", !answer, isEmpty);
  // The advertisement tables come second, so they win over a game table of the same name.
  for (const auto* list : {&configList.gameConfigList, &configList.adConfigList}) {
    for (const ConfigDTO& config : *list) {
      // A table is saved under its name, which must not be that of the player's own records.
      if (!config.name.starts_with("config/")) {
        LogWarning("the server offers {0}, which is no table", config.name);
        continue;
      }
      versionDict[config.name] = config.version;
      configDict[config.name] = config;
    }
  }
  // Content downloaded as version 4 stays while the list still says 4 and goes when it says 5. A
  // table no longer offered now counts as 0, so its content goes too, unless it had version 0.
  std::erase_if(configContentDict, [&](const auto& content) {
    const auto known = before.find(content.first);
    return known == before.end() || known->second != GetConfigVersion(content.first);
  });
}

void RemoteConfigManager::DownloadAllRemoteConfig(Action success, Action fail) {
  struct Downloads {
    std::size_t left = 0;
    std::vector<std::string> failed;
  };
  // Shared by all the callbacks, which can outlive this call.
  const auto downloads = std::make_shared<Downloads>();
  const auto finishOne = [=, total = versionDict.size()] {
    if (--downloads->left > 0) return;
    if (downloads->failed.empty()) {
      LogInfo("Download configs complete, totolNum:[{0}].", total);
      if (success) success();
    } else {
      LogWarning("Download configs:[{0}] fail.", fmt::join(downloads->failed, ","));
      if (fail) fail();
    }
  };
  // Without this extra one, an answer that comes at once would bring the count to 0 after the
  // first table and report the end too early. The last call below takes it away: two tables count
  // up to 3 and down to 0. With nothing to download, 1 becomes 0 and success follows directly.
  downloads->left = 1;  // until all have been asked for
  for (const auto& [name, config] : configDict) {
    // Contents that arrived before another download failed are kept, so a new attempt asks only
    // for the rest.
    if (configContentDict.contains(name)) continue;
    ++downloads->left;
    HttpUtil::Get(config.url,
                  std::make_shared<WebRequestResult>(
                      [=, this](const std::string& content) {
                        LogInfo("GetConfigContent of:{0} success, content.length:{1}", name, content.size());
                        configContentDict[name] = content;
                        finishOne();
                      },
                      [=](int code, const std::string& message) {
                        LogWarning("GetConfigContent of:{0} fail, err:{1}, {2}", name, code, message);
                        downloads->failed.push_back(name);
                        finishOne();
                      }));
  }
  finishOne();
}

}  // namespace Tamber
