#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "data/enums/feature_enums.h"
#include "data/tables/abstract_config_accessor.h"

namespace Tamber {

// What the town thinks of the showrooms, in stages, and the comments ("DanMu") that run over the screen.
struct ReputationConfig {
  struct ReputationValueConfig {
    int stage = 0;
    int minValue = 0;  // both belong to the stage
    int maxValue = 0;
    int profitPercent = 0;
    int maxShowRandomDanMuNum = 0;
    std::vector<std::string> randomWorseDanMuTextList;  // language keys
    std::vector<std::string> randomBetterDanMuTextList;
    int showHeartNum = 0;
    int showDiamondNum = 0;
    int showSilverCrownNum = 0;
    int showGoldCrownNum = 0;
    FIELDS(ReputationValueConfig, stage, minValue, maxValue, profitPercent, maxShowRandomDanMuNum,
           randomWorseDanMuTextList, randomBetterDanMuTextList, showHeartNum, showDiamondNum,
           showSilverCrownNum, showGoldCrownNum)

    // Some of the lines, each at most once.
    std::vector<std::string> RandomWorseDanMuTextList() const {
      return RandomLines(randomWorseDanMuTextList);
    }
    std::vector<std::string> RandomBetterDanMuTextList() const {
      return RandomLines(randomBetterDanMuTextList);
    }

   private:
    std::vector<std::string> RandomLines(std::vector<std::string> lines) const;
  };
  // From that showroom on a reason counts more.
  struct ReputationRaiseSceneConfig {
    int startSceneId = 0;
    ReputationChangeReasonEnum reason{};
    int raiseValue = 0;
    FIELDS(ReputationRaiseSceneConfig, startSceneId, reason, raiseValue)
  };

  int defaultReputationValue = 0;
  int newStageCoinRewardMin = 0;
  std::vector<ReputationValueConfig> reputationValueConfigList;  // lowest first
  std::map<ReputationChangeReasonEnum, int> changeValueConfigDict;
  std::vector<std::string> firstNormalWorseDanMuTextList;
  std::vector<std::string> firstNormalBetterDanMuTextList;
  std::vector<std::string> firstWorseDanMuTextList;
  std::vector<std::string> firstBetterDanMuTextList;
  // For each reason the lowest showroom comes first.
  std::vector<ReputationRaiseSceneConfig> reputationRaiseSceneConfigList;
  FIELDS(ReputationConfig, defaultReputationValue, newStageCoinRewardMin, reputationValueConfigList,
         changeValueConfigDict, firstNormalWorseDanMuTextList, firstNormalBetterDanMuTextList,
         firstWorseDanMuTextList, firstBetterDanMuTextList, reputationRaiseSceneConfigList)
};

// An offer that can come when the stage changes: it lifts the reputation so far into the target stage.
struct ReputationEventConfig {
  ReputationEventTypeEnum type{};
  ReputationStageChangeTypeEnum stageChangeType{};
  int requireStage = 0;
  int targetStage = 0;
  int extraReputationValue = 0;
  int maxHappenNumDaily = 0;
};

class ReputationConfigAccessor : public AbstractConfigAccessor {
 public:
  using ReputationValueConfig = ReputationConfig::ReputationValueConfig;
  static constexpr Instance<ReputationConfigAccessor> INSTANCE{};
  void Init() override;

  int GetDefaultReputationValue() const { return reputationConfig.defaultReputationValue; }
  int GetDefaultReputationStage() const;
  int GetNewStageCoinRewardMin() const { return reputationConfig.newStageCoinRewardMin; }
  int GetMaxReputationValue() const;

  // The stage that a value belongs to, else the first one; and those beside it.
  const ReputationValueConfig* GetReputationValueConfig(int reputationValue) const;
  const ReputationValueConfig* GetLastReputationValueConfig(int reputationValue) const;
  const ReputationValueConfig* GetNextReputationValueConfig(int reputationValue) const;
  const ReputationValueConfig* GetMaxStageReputationValueConfig() const;
  const ReputationValueConfig* GetReputationValueConfigByStage(int stage) const;
  const ReputationValueConfig* GetNextReputationValueConfigByStage(int stage) const {
    return GetReputationValueConfigByStage(stage + 1);
  }

  // What a reason changes while that is the player's highest showroom.
  int GetReputationChangeValue(ReputationChangeReasonEnum reason, int sceneId) const;
  int GetSceneRaiseReputationValue(int sceneId, ReputationChangeReasonEnum reason) const;
  const ReputationEventConfig* GetReputationEventConfig(ReputationEventTypeEnum type) const;

  std::optional<std::string> RandomFirstWorseDanMu(int profitPercent) const;  // language keys
  std::optional<std::string> RandomFirstBetterDanMu(int profitPercent) const;

 private:
  const ReputationValueConfig* GetNeighbour(int reputationValue, int steps) const;

  ReputationConfig reputationConfig;
};

}  // namespace Tamber
