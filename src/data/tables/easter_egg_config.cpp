#include "data/tables/easter_egg_config.h"

#include "data/constants/feature_module_config.h"
#include "data/lookup.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/car_model_config.h"
#include "data/tables/car_skin_config.h"
#include "data/tables/guest_config.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/localization_mgr.h"
#include "framework/res_config_path_config.h"

template class engine::Instance<Tamber::EasterEggConfigAccessor>;

namespace Tamber {

using EasterEggDetailConfig = EasterEggConfig::EasterEggDetailConfig;
using EasterEggClueConfig = EasterEggConfig::EasterEggClueConfig;
using TalkConfig = EasterEggConfig::TalkConfig;

int EasterEggDetailConfig::GetCarSkinId() const {
  const ItemConfig* skin = FindBy(rewardList, &ItemConfig::type, ItemTypeEnum::CAR_SKIN);
  return skin ? skin->id : -1;
}

std::string EasterEggDetailConfig::GetContentName() const {
  const auto* skin = CarSkinConfigAccessor::INSTANCE->GetCarSkinConfigById(GetCarSkinId());
  return skin ? skin->GetNameKey() : GetEggName();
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

std::string EasterEggConfigAccessor::NameOfTarget(const EasterEggClueConfig& clue) const {
  const auto nameOf = [](const auto* thing, auto name) {
    return thing ? LocalizationMgr::INSTANCE->GetLocalizationText((thing->*name)()) : std::string();
  };
  switch (clue.type) {
    case EasterEggClueTypeEnum::CAR_MAX_LEVEL:
    case EasterEggClueTypeEnum::ROCKET_LEVEL:
      return nameOf(CarConfigAccessor::INSTANCE->GetCarConfig(clue.requireId), &BaseCarConfig::GetNameText);
    case EasterEggClueTypeEnum::AD_COUNT:
      return std::to_string(clue.requireValue);
    case EasterEggClueTypeEnum::DISPATCH_TARGET_CAR_MODEL:
      return nameOf(CarModelConfigAccessor::INSTANCE->GetCarModelDetailConfigByCarModelId(clue.requireId),
                    &CarModelDetailConfig::GetName);
    case EasterEggClueTypeEnum::CLICK_TARGET_ITEM:
      return LocalizationMgr::INSTANCE->GetLocalizationText(
          EasterEggClueItemEnumExtension::GetNameKey(static_cast<EasterEggClueItemEnum>(clue.requireId)));
    case EasterEggClueTypeEnum::FINISH_TARGET_TALK: {
      const TalkConfig* talk = GetEasterEggTalkContentById(clue.requireId);
      return nameOf(talk ? GuestConfigAccessor::INSTANCE->GetGuestInfoConfig(talk->guestId) : nullptr,
                    &GuestInfoConfig::GetNameText);
    }
  }
  LogWarning("Unknown clue type=[{0}]", static_cast<int>(clue.type));
  return {};
}

// The car that the egg's skin is for.
std::string EasterEggConfigAccessor::NameOfSkinCar(const EasterEggClueConfig& clue) const {
  const EasterEggDetailConfig* egg = GetEasterEggDetailConfigById(clue.eggId);
  const auto* skin =
      egg ? CarSkinConfigAccessor::INSTANCE->GetCarSkinConfigById(egg->GetCarSkinId()) : nullptr;
  const BaseCarConfig* car = skin ? CarConfigAccessor::INSTANCE->GetCarConfig(skin->carId) : nullptr;
  return car ? LocalizationMgr::INSTANCE->GetLocalizationText(car->GetNameText()) : std::string();
}

std::optional<std::string> EasterEggConfigAccessor::GetEasterEggClueTipText(int clueId) const {
  const EasterEggClueConfig* clue = GetEasterEggClueConfigByClueId(clueId);
  if (!clue) return std::nullopt;
  return LocalizationMgr::INSTANCE->Format(clue->GetClueTip(), NameOfTarget(*clue));
}

std::optional<std::string> EasterEggConfigAccessor::GetEasterEggClueDescText(int clueId) const {
  const EasterEggClueConfig* clue = GetEasterEggClueConfigByClueId(clueId);
  if (!clue) return std::nullopt;
  std::string second = std::to_string(clue->requireValue);
  if (clue->type == EasterEggClueTypeEnum::DISPATCH_TARGET_CAR_MODEL) second = NameOfSkinCar(*clue);
  if (clue->type == EasterEggClueTypeEnum::CLICK_TARGET_ITEM) {
    second = std::to_string(EasterEggModuleConfig::CLICK_ITEM_FINISH_NUM);
  }
  return LocalizationMgr::INSTANCE->Format(clue->GetClueDesc(), NameOfTarget(*clue), second);
}

std::vector<const TalkConfig*> EasterEggConfigAccessor::GetEasterEggTalkConfigListByGuestId(
    int guestId) const {
  return FilterBy(GetAllEasterEggTalkConfigList(), &TalkConfig::guestId, guestId);
}

const TalkConfig* EasterEggConfigAccessor::GetEasterEggTalkContentById(int id) const {
  return FindBy(GetAllEasterEggTalkConfigList(), &TalkConfig::id, id);
}

}  // namespace Tamber
