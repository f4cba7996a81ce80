#include "data/tables/reputation_config.h"

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::ReputationConfigAccessor>;

namespace Tamber {

namespace {

constexpr ReputationEventConfig REPUTATION_EVENT_CONFIG_LIST[] = {
    {ReputationEventTypeEnum::EMERGENCY, ReputationStageChangeTypeEnum::DEGRADE, 2, 4, 6, 1},
    {ReputationEventTypeEnum::SECRET, ReputationStageChangeTypeEnum::UPGRADE, 6, 7, 6, 1},
};

}  // namespace

std::vector<std::string> ReputationConfig::ReputationValueConfig::RandomLines(
    std::vector<std::string> lines) const {
  std::vector<std::string> drawn;
  while (!lines.empty() && std::cmp_less(drawn.size(), maxShowRandomDanMuNum)) {
    std::string& line = RandomUtil::RandomElement(lines);
    drawn.push_back(std::move(line));
    lines.erase(lines.begin() + (&line - lines.data()));
  }
  return drawn;
}

using ReputationValueConfig = ReputationConfig::ReputationValueConfig;

void ReputationConfigAccessor::Init() {
  reputationConfig = ConfigUtil::LoadJson<ReputationConfig>(
      ResConfigPathConfig::REPUTATION,
      [](const auto& config) { return !config.reputationValueConfigList.empty(); });
}

int ReputationConfigAccessor::GetDefaultReputationStage() const {
  const ReputationValueConfig* config = GetReputationValueConfig(reputationConfig.defaultReputationValue);
  return config ? config->stage : 0;
}

int ReputationConfigAccessor::GetMaxReputationValue() const {
  const ReputationValueConfig* config = GetMaxStageReputationValueConfig();
  return config ? config->maxValue : 0;
}

const ReputationValueConfig* ReputationConfigAccessor::GetReputationValueConfig(int reputationValue) const {
  for (const ReputationValueConfig& config : reputationConfig.reputationValueConfigList) {
    if (config.minValue <= reputationValue && reputationValue <= config.maxValue) return &config;
  }
  return EntryAt(reputationConfig.reputationValueConfigList, 0);
}

const ReputationValueConfig* ReputationConfigAccessor::GetNeighbour(int reputationValue, int steps) const {
  const auto& list = reputationConfig.reputationValueConfigList;
  const ReputationValueConfig* config = GetReputationValueConfig(reputationValue);
  return config ? EntryAt(list, static_cast<int>(config - list.data()) + steps) : nullptr;
}

const ReputationValueConfig* ReputationConfigAccessor::GetLastReputationValueConfig(
    int reputationValue) const {
  return GetNeighbour(reputationValue, -1);
}

const ReputationValueConfig* ReputationConfigAccessor::GetNextReputationValueConfig(
    int reputationValue) const {
  return GetNeighbour(reputationValue, 1);
}

const ReputationValueConfig* ReputationConfigAccessor::GetMaxStageReputationValueConfig() const {
  const auto& list = reputationConfig.reputationValueConfigList;
  return EntryAt(list, static_cast<int>(list.size()) - 1);
}

const ReputationValueConfig* ReputationConfigAccessor::GetReputationValueConfigByStage(int stage) const {
  return FindBy(reputationConfig.reputationValueConfigList, &ReputationValueConfig::stage, stage);
}

int ReputationConfigAccessor::GetReputationChangeValue(ReputationChangeReasonEnum reason, int sceneId) const {
  const auto base = reputationConfig.changeValueConfigDict.find(reason);
  if (base == reputationConfig.changeValueConfigDict.end()) return 0;
  return base->second + GetSceneRaiseReputationValue(sceneId, reason);
}

int ReputationConfigAccessor::GetSceneRaiseReputationValue(int sceneId,
                                                           ReputationChangeReasonEnum reason) const {
  int raiseValue = 0;
  for (const auto& raise : reputationConfig.reputationRaiseSceneConfigList) {
    if (raise.reason != reason) continue;
    if (raise.startSceneId > sceneId) break;
    raiseValue = raise.raiseValue;
  }
  return raiseValue;
}

const ReputationEventConfig* ReputationConfigAccessor::GetReputationEventConfig(
    ReputationEventTypeEnum type) const {
  return FindBy(REPUTATION_EVENT_CONFIG_LIST, &ReputationEventConfig::type, type);
}

std::optional<std::string> ReputationConfigAccessor::RandomFirstWorseDanMu(int) const {
  return RandomText(reputationConfig.firstWorseDanMuTextList);
}

std::optional<std::string> ReputationConfigAccessor::RandomFirstBetterDanMu(int) const {
  return RandomText(reputationConfig.firstBetterDanMuTextList);
}

}  // namespace Tamber
