#pragma once

#include <string>
#include <vector>

#include "data/tables/abstract_config_accessor.h"
#include "data/tables/attribute_upgrade_config.h"

namespace Tamber {

// What waiters say to guests.
struct WaiterTalkConfig {
  struct ContentConfig {
    int id = 0;
    int sceneId = 0;
    std::string content;  // a language key; {0} stands for a car
    FIELDS(ContentConfig, id, sceneId, content)
  };
  std::vector<ContentConfig> welcomeList;
  std::vector<ContentConfig> goodbyeList;
  std::vector<ContentConfig> vipGoodbyeList;
  FIELDS(WaiterTalkConfig, welcomeList, goodbyeList, vipGoodbyeList)
};

class WaiterConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<WaiterConfigAccessor> INSTANCE{};
  void Init() override;
  void CheckConfig() const override { attributes.Check("WaiterAttributeUpgradeConfig"); }

  const AttributeTables<WaiterAttributeIdEnum>& GetAttributeTables() const { return attributes; }
  const WaiterAttributeUpgradeConfig* GetWaiterAttributeUpgradeConfig(int sceneId,
                                                                      WaiterAttributeIdEnum idEnum) const {
    return attributes.Find(sceneId, idEnum);
  }
  const std::vector<WaiterAttributeUpgradeConfig>& GetAllWaiterAttributeUpgradeConfig() const {
    return attributes.All();
  }
  int GetCanUpgradeLevelNumberBySceneId(int sceneId) const { return attributes.CountLevels(sceneId); }
  const WaiterAttributeUpgradeOrderConfig* GetWaiterAttributeUpgradeOrderConfig(int sceneId,
                                                                                int canUpgradeLevel) const {
    return attributes.FindOrder(sceneId, canUpgradeLevel);
  }

  // A random line; the welcome is one of that showroom.
  const WaiterTalkConfig::ContentConfig* GetRandomWaiterWelcomeTalkConfigList(int sceneId) const;
  const WaiterTalkConfig::ContentConfig* GetRandomWaiterGoodbyeTalkConfigList() const;
  const WaiterTalkConfig::ContentConfig* GetRandomWaiterVipGoodbyeTalkConfigList() const;

 private:
  AttributeTables<WaiterAttributeIdEnum> attributes;
  WaiterTalkConfig waiterTalkConfig;
};

class ChefConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<ChefConfigAccessor> INSTANCE{};
  void Init() override;
  void CheckConfig() const override { attributes.Check("ChefAttributeUpgradeConfig"); }

  const AttributeTables<ChefAttributeIdEnum>& GetAttributeTables() const { return attributes; }
  const ChefAttributeUpgradeConfig* GetChefAttributeUpgradeConfig(int sceneId,
                                                                  ChefAttributeIdEnum idEnum) const {
    return attributes.Find(sceneId, idEnum);
  }
  const std::vector<ChefAttributeUpgradeConfig>& GetAllChefAttributeUpgradeConfig() const {
    return attributes.All();
  }
  int GetCanUpgradeLevelNumberBySceneId(int sceneId) const { return attributes.CountLevels(sceneId); }
  const ChefAttributeUpgradeOrderConfig* GetChefAttributeUpgradeOrderConfig(int sceneId,
                                                                            int canUpgradeLevel) const {
    return attributes.FindOrder(sceneId, canUpgradeLevel);
  }

 private:
  AttributeTables<ChefAttributeIdEnum> attributes;
};

}  // namespace Tamber
