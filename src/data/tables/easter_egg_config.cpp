#include "data/tables/easter_egg_config.h"

#include "data/lookup.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

namespace Tamber {

using EasterEggDetailConfig = EasterEggConfig::EasterEggDetailConfig;
using EasterEggClueConfig = EasterEggConfig::EasterEggClueConfig;
using TalkConfig = EasterEggConfig::TalkConfig;

int EasterEggDetailConfig::GetCarSkinId() const {
  const ItemConfig* skin = FindBy(rewardList, &ItemConfig::type, ItemTypeEnum::CAR_SKIN);
  return skin ? skin->id : -1;
}

void EasterEggConfigAccessor::Init() {
  easterEggConfig = ConfigUtil::LoadJson<EasterEggConfig>(ResConfigPathConfig::EASTER_EGG);
}

std::vector<const EasterEggDetailConfig*> EasterEggConfigAccessor::GetEasterEggDetailConfigBySceneId(
    int sceneId) const {
  return FilterBy(GetAllEasterEggDetailConfigList(), &EasterEggDetailConfig::sceneId, sceneId);
}

std::vector<const EasterEggDetailConfig*> EasterEggConfigAccessor::GetEasterEggDetailConfigByType(
    EasterEggTypeEnum type) const {
  return FilterBy(GetAllEasterEggDetailConfigList(), &EasterEggDetailConfig::type, type);
}

std::vector<const EasterEggDetailConfig*>
EasterEggConfigAccessor::GetAllEasterEggDetailConfigByHighestSceneId(int highestSceneId) const {
  return FilterBy(GetAllEasterEggDetailConfigList(),
                  [&](const EasterEggDetailConfig& egg) { return egg.sceneId <= highestSceneId; });
}

const EasterEggDetailConfig* EasterEggConfigAccessor::GetEasterEggDetailConfigById(int id) const {
  return FindBy(GetAllEasterEggDetailConfigList(), &EasterEggDetailConfig::id, id);
}

const EasterEggClueConfig* EasterEggConfigAccessor::GetEasterEggClueConfigByClueId(int clueId) const {
  for (const EasterEggDetailConfig& egg : GetAllEasterEggDetailConfigList()) {
    if (const auto* clue = FindBy(egg.clueList, &EasterEggClueConfig::id, clueId)) return clue;
  }
  return nullptr;
}

const EasterEggClueConfig* EasterEggConfigAccessor::GetEasterEggClueConfig(int id, int clueId) const {
  const EasterEggDetailConfig* egg = GetEasterEggDetailConfigById(id);
  return egg ? FindBy(egg->clueList, &EasterEggClueConfig::id, clueId) : nullptr;
}

const EasterEggClueConfig* EasterEggConfigAccessor::GetEasterEggClueByTypeAndTargetId(
    EasterEggClueTypeEnum type, int targetId) const {
  for (const EasterEggDetailConfig& egg : GetAllEasterEggDetailConfigList()) {
    for (const EasterEggClueConfig& clue : egg.clueList) {
      if (clue.type == type && clue.requireId == targetId) return &clue;
    }
  }
  return nullptr;
}

std::vector<const TalkConfig*> EasterEggConfigAccessor::GetEasterEggTalkConfigListByGuestId(
    int guestId) const {
  return FilterBy(GetAllEasterEggTalkConfigList(), &TalkConfig::guestId, guestId);
}

const TalkConfig* EasterEggConfigAccessor::GetEasterEggTalkContentById(int id) const {
  return FindBy(GetAllEasterEggTalkConfigList(), &TalkConfig::id, id);
}

}  // namespace Tamber
