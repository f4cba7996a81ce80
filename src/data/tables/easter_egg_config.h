#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/enums/easter_egg_enums.h"
#include "data/records/item_config.h"
#include "data/tables/abstract_config_accessor.h"

namespace Tamber {

// Eggs in the showrooms, the clues that lead to them, and what guests tell about them.
struct EasterEggConfig {
  struct EasterEggClueConfig {
    int id = 0;  // of its own among the clues of all eggs
    int eggId = 0;
    EasterEggClueTypeEnum type{};
    int requireId = 0;     // the car, car model, thing or talk, by type
    int requireValue = 0;  // advertisements or rocket level
    FIELDS(EasterEggClueConfig, id, eggId, type, requireId, requireValue)

    std::string GetClueTip() const { return Key("easter_egg_clue_tip_type_"); }  // language keys
    std::string GetClueDesc() const { return Key("easter_egg_clue_desc_type_"); }

   private:
    std::string Key(const std::string& prefix) const {
      return prefix + std::to_string(static_cast<int>(type));
    }
  };
  struct EasterEggDetailConfig {
    int id = 0;
    int sceneId = 0;
    int iconId = 0;
    int needHammerNumber = 0;
    EasterEggTypeEnum type{};
    std::vector<EasterEggClueConfig> clueList;
    std::vector<ItemConfig> rewardList;
    FIELDS(EasterEggDetailConfig, id, sceneId, iconId, needHammerNumber, type, clueList, rewardList)

    std::string GetEggName() const { return "easter_egg_name_" + std::to_string(id); }  // a language key
    int GetTotalClueNumber() const { return static_cast<int>(clueList.size()); }
    int GetCarSkinId() const;            // among the rewards, or -1
    std::string GetContentName() const;  // the skin's language key, or the egg's when it holds none
  };
  struct TalkChooseConfig {
    int id = 0;
    EasterEggTalkChooseTypeEnum type{};
    BigNumber requireValue;  // coins or diamonds
    std::string reply;
    FIELDS(TalkChooseConfig, id, type, requireValue, reply)
  };
  struct TalkConfig {
    int id = 0;
    int happenWeight = 0;  // percent chance
    int guestId = 0;
    std::vector<std::string> contentList;
    std::vector<TalkChooseConfig> chooseConfigList;
    int errorChooseId = 0;  // the choice that never helps
    FIELDS(TalkConfig, id, happenWeight, guestId, contentList, chooseConfigList, errorChooseId)
  };

  int maxFreeHintNumberDaily = 0;
  std::vector<EasterEggDetailConfig> easterEggDetailConfigList;
  std::vector<TalkConfig> talkConfigList;
  FIELDS(EasterEggConfig, maxFreeHintNumberDaily, easterEggDetailConfigList, talkConfigList)
};

class EasterEggConfigAccessor : public AbstractConfigAccessor {
 public:
  using EasterEggDetailConfig = EasterEggConfig::EasterEggDetailConfig;
  using EasterEggClueConfig = EasterEggConfig::EasterEggClueConfig;
  using TalkConfig = EasterEggConfig::TalkConfig;
  static constexpr Instance<EasterEggConfigAccessor> INSTANCE{};
  void Init() override;

  int GetMaxFreeHintNumberDaily() const { return easterEggConfig.maxFreeHintNumberDaily; }
  const std::vector<EasterEggDetailConfig>& GetAllEasterEggDetailConfigList() const {
    return easterEggConfig.easterEggDetailConfigList;
  }
  std::vector<const EasterEggDetailConfig*> GetEasterEggDetailConfigBySceneId(int sceneId) const;
  std::vector<const EasterEggDetailConfig*> GetEasterEggDetailConfigByType(EasterEggTypeEnum type) const;
  std::vector<const EasterEggDetailConfig*> GetAllEasterEggDetailConfigByHighestSceneId(
      int highestSceneId) const;
  const EasterEggDetailConfig* GetEasterEggDetailConfigById(int id) const;

  const EasterEggClueConfig* GetEasterEggClueConfigByClueId(int clueId) const;  // of any egg
  const EasterEggClueConfig* GetEasterEggClueConfig(int id, int clueId) const;  // of that egg
  const EasterEggClueConfig* GetEasterEggClueByTypeAndTargetId(EasterEggClueTypeEnum type,
                                                               int targetId) const;

  // A clue's hint and description for the player to read; none for an unknown clue.
  std::optional<std::string> GetEasterEggClueTipText(int clueId) const;
  std::optional<std::string> GetEasterEggClueDescText(int clueId) const;

  const std::vector<TalkConfig>& GetAllEasterEggTalkConfigList() const {
    return easterEggConfig.talkConfigList;
  }
  std::vector<const TalkConfig*> GetEasterEggTalkConfigListByGuestId(int guestId) const;
  const TalkConfig* GetEasterEggTalkContentById(int id) const;

 private:
  // In the player's language: the car, car model, thing or guest that the clue is about.
  std::string NameOfTarget(const EasterEggClueConfig& clue) const;
  std::string NameOfSkinCar(const EasterEggClueConfig& clue) const;

  EasterEggConfig easterEggConfig;
};

}  // namespace Tamber
