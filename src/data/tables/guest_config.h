/*
 * Holds who the guests are, how their attributes grow and which guest level opens which
 * decoration. Guests are kept by showroom, and the getters search one showroom, those up to a
 * given one, or all. Attribute questions are passed on to AttributeTables, which loads and checks
 * its own two tables. Decorations come from code, through InitDecorateConfig at the end of Init.
 * Getters that return a vector by value build it at each call, while those returning a reference
 * show the stored data itself.
 */
#pragma once

#include <string>
#include <vector>

#include "data/enums/showroom_enums.h"
#include "data/tables/abstract_config_accessor.h"
#include "data/tables/attribute_upgrade_config.h"

namespace Tamber {

// A character who buys cars.
struct GuestInfoConfig {
  int id = 0;
  // A second key beside id, and the part of the language key that differs between guests.
  std::string nameId;
  int sceneId = 0;
  std::string description;
  FIELDS(GuestInfoConfig, id, nameId, sceneId, description)

  std::string GetNameText() const { return "guest_name_" + nameId; }  // a language key
};

// Which guest level opens which decoration of a showroom.
struct SceneDecorateConfig {
  struct UnlockConfig {
    int sceneId = 0;
    // Compared with nothing here; callers hold it against the guest level they know.
    int requireGuestLevel = 0;
    SceneDecoratePartEnum decoratePart{};
  };
  // Filled by InitDecorateConfig, not from JSON, which is why these two structs have no FIELDS.
  std::vector<UnlockConfig> decorateUnlockConfigList;
};

class GuestConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<GuestConfigAccessor> INSTANCE{};
  void Init() override;  // after the showrooms
  // Only the attribute tables are checked; guests and decorations are not.
  void CheckConfig() const override { attributes.Check("GuestAttributeUpgradeConfig"); }

  const GuestInfoConfig* GetGuestInfoConfig(int guestId) const;
  const GuestInfoConfig* GetGuestInfoConfig(int sceneId, int guestId) const;
  const GuestInfoConfig* GetGuestInfoConfigByNameId(const std::string& nameId) const;
  const std::vector<GuestInfoConfig>& GetAllGuestInfoConfigBySceneId(int sceneId) const {
    return sceneToGuestInfoConfigDict.Of(sceneId);
  }
  const GuestInfoConfig* GetRanGuestInfoConfigBySceneId(int sceneId) const;
  std::vector<const GuestInfoConfig*> GetAllGuestInfoConfigByHighestSceneId(int highestSceneId) const {
    return sceneToGuestInfoConfigDict.UpTo(highestSceneId);
  }
  // Gives the guests themselves, the same list as GetAllGuestInfoConfigByHighestSceneId; the
  // number is its size.
  std::vector<const GuestInfoConfig*> GetAllUnlockGuestInfoConfigNumber(int highestSceneId) const {
    return sceneToGuestInfoConfigDict.UpTo(highestSceneId);
  }
  const GuestInfoConfig* GetRanGuestInfoConfigByHighestSceneId(int highestSceneId) const;
  std::vector<const GuestInfoConfig*> GetAllGuestInfoConfigInList() const {
    return sceneToGuestInfoConfigDict.All();
  }
  // Builds the whole list just to count it, so keep the result when it is needed in a loop.
  int GetAllGuestInfoConfigNumber() const { return static_cast<int>(GetAllGuestInfoConfigInList().size()); }
  const SceneMap<GuestInfoConfig>& GetAllGuestInfoConfig() const { return sceneToGuestInfoConfigDict; }

  const AttributeTables<GuestAttributeIdEnum>& GetAttributeTables() const { return attributes; }
  const GuestAttributeUpgradeConfig* GetGuestAttributeUpgradeConfig(int sceneId,
                                                                    GuestAttributeIdEnum id) const {
    return attributes.Find(sceneId, id);
  }
  const std::vector<GuestAttributeUpgradeConfig>& GetAllGuestAttributeUpgradeConfig() const {
    return attributes.All();
  }
  int GetCanUpgradeLevelNumberBySceneId(int sceneId) const { return attributes.CountLevels(sceneId); }
  const GuestAttributeUpgradeOrderConfig* GetGuestAttributeUpgradeOrderConfig(int sceneId,
                                                                              int canUpgradeLevel) const {
    return attributes.FindOrder(sceneId, canUpgradeLevel);
  }

  // The entries point into decorateUnlockConfigList, which another Init clears and refills, so
  // don't keep them beyond that.
  std::vector<const SceneDecorateConfig::UnlockConfig*> GetAllSceneDecorate(int sceneId) const;
  const SceneDecorateConfig::UnlockConfig* GetSceneDecorate(int sceneId,
                                                            SceneDecoratePartEnum decoratePart) const;

 private:
  void InitDecorateConfig();

  SceneMap<GuestInfoConfig> sceneToGuestInfoConfigDict;
  AttributeTables<GuestAttributeIdEnum> attributes;
  SceneDecorateConfig sceneDecorateConfig;
};

}  // namespace Tamber
