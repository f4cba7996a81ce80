#include "shell/texture_mgr.h"

#include <array>

#include "data/constants/decorate_item_ani_module_config.h"
#include "data/constants/table_module_config.h"
#include "data/records/item_config.h"
#include "data/tables/after_sell_config.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/platform/log.h"

namespace Tamber {

const ComponentRegistration<TextureMgr> TextureMgr::registration;

namespace {

template <class... Args>
Sprite* Warned(Sprite* sprite, fmt::format_string<Args...> message, Args&&... args) {
  if (!sprite) LogWarning(message, std::forward<Args>(args)...);
  return sprite;
}

bool IsRocket(int carId) {
  const BaseCarConfig* car = CarConfigAccessor::INSTANCE->GetCarConfig(carId);
  return car && car->BelongTo(CarTypeEnum::ROCKET);
}

template <class List, class Key>
Sprite* FindIn(const List& list, Key key) {
  const auto found = std::ranges::find(list, key, &List::value_type::typeEnum);
  return found == list.end() ? nullptr : FindSprite(found->sprite);
}

}  // namespace

int TextureMgr::FixCarStageId(int id, int stageId) {
  const BaseCarConfig* car = CarConfigAccessor::INSTANCE->GetCarConfig(id);
  return car && car->sceneId >= 5 ? 1 : stageId;
}

int TextureMgr::FixArenaId(int arenaId) {
  constexpr std::array PICTURES{1, 2, 6, 4, 6, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15};
  const auto index = static_cast<std::size_t>(arenaId - 1);
  return index < PICTURES.size() ? PICTURES[index] : 6;
}

Sprite* TextureMgr::GetCarUpgradeButtonIcon(int id, int stageId) const {
  return GetCarUpgradeButtonIconByCarLevel(FixCarId(id), TableModuleConfig::GetCarVersionByStageId(stageId));
}

Sprite* TextureMgr::GetCarUpgradeButtonIconByCarLevel(int id, int carLevel) const {
  return Warned(Load("texture/home/car/car_button_icon/car_{0}_button_icon_{1}", id, carLevel),
                "GetCarUpgradeButtonIcon is null:{0}", id);
}

Sprite* TextureMgr::GetCarSprite(int id, int stageId) const {
  const int fixedId = FixCarId(id);
  return GetCarSpriteByIdAndStageLevel(
      fixedId, IsRocket(fixedId) ? 1 : TableModuleConfig::GetCarVersionByStageId(stageId));
}

Sprite* TextureMgr::GetCarSkinSprite(int id, int skinId) const {
  const int fixedId = FixCarId(id);
  return Warned(Load("texture/home/car/car/car_{0}_{1}_{2}", fixedId, IsRocket(fixedId) ? 1 : 3, skinId),
                "GetCarSprite is null:{0}", fixedId);
}

Sprite* TextureMgr::GetCarSpriteByIdAndStageLevel(int id, int stageId) const {
  const int fixedId = FixCarId(id);
  return Warned(Load("texture/home/car/car/car_{0}_{1}", fixedId, stageId), "GetCarSprite is null:{0}",
                fixedId);
}

Sprite* TextureMgr::GetRocketDemandSprite(int id) const {
  return Warned(Load("texture/home/car/car/car_{0}_demand", id), "GetCarUpgradeButtonIcon is null:{0}", id);
}

Sprite* TextureMgr::GetCarKeySprite(int sceneId) const {
  return Warned(Load("texture/home/car/car_key/car_key_{0}", sceneId), "GetCarKeySprite is null");
}

Sprite* TextureMgr::GetOrderCardSprite(int sceneId) const {
  return Warned(Load("texture/home/scene/scene{0}/order_card_{0}", sceneId), "GetOrderCardSprite is null");
}

Sprite* TextureMgr::GetHandbookCarSprite(int sceneId, int carId, int stageId) const {
  return Warned(Load("texture/home/car/handbook_car/{0}/handbook_car_{1}_{2}", sceneId, carId, stageId),
                "GetHandBookCarSprite is null");
}

Sprite* TextureMgr::GetEngineerTableSprite(int sceneId) const {
  const std::string path = fmt::format("texture/home/scene/scene{0}/engineer_table_{0}", sceneId);
  LogInfo("path:{0}", path);
  return FindSprite(path);
}

Sprite* TextureMgr::GetDecorateSprite(int sceneId, SceneDecoratePartEnum decoratePartEnum) const {
  const int lookId = DecorateItemAniModuleConfig::FixSceneId(sceneId, decoratePartEnum);
  return Load("texture/home/decorate/scene{0}/{1}", lookId, GetDecorateSpriteName(lookId, decoratePartEnum));
}

std::string TextureMgr::GetDecorateSpriteName(int sceneId, SceneDecoratePartEnum decoratePartEnum) {
  switch (decoratePartEnum) {
    case SceneDecoratePartEnum::LINE_UP_CARPET:
      return fmt::format("line_up_carpet_{0}", sceneId);
    case SceneDecoratePartEnum::GUEST_LEAVE_CARPET:
      return fmt::format("guest_leave_carpet_{0}", sceneId);
    case SceneDecoratePartEnum::BIG_STOMACH_KING_CARPET:
      return fmt::format("local_tyrant_leave_carpet_{0}", sceneId);
    case SceneDecoratePartEnum::ROAD_CARPET:
      return fmt::format("road_carpet_{0}", sceneId);
    case SceneDecoratePartEnum::ARCH:
      return fmt::format("arch_{0}", sceneId);
    case SceneDecoratePartEnum::WELCOME_BALLOON_PEOPLE:
      return fmt::format("welcome_people_{0}", sceneId);
    default:
      return {};
  }
}

Sprite* TextureMgr::GetAfterSellDemandItemSprite(int typeEnum) const {
  return Load("texture/window/after_sell/{0}", AfterSellDemandItemTypeHelper::GetItemIconName(typeEnum));
}

Sprite* TextureMgr::GetFunctionSprite(FunctionTypeEnum functionTypeEnum) const {
  return FindIn(functionSpriteList, functionTypeEnum);
}

Sprite* TextureMgr::GetSpecialSprite(SpecialTextureEnum type) const {
  return FindIn(specialSpriteList, type);
}

Sprite* TextureMgr::GetItemSprite(ItemTypeEnum type, int id, int level) const {
  const auto& racing = RacingCarConfigAccessor::INSTANCE;
  switch (type) {
    case ItemTypeEnum::COIN:
      return FindSprite(coinSprite);
    case ItemTypeEnum::DIAMOND:
      return FindSprite(diamondSprite);
    case ItemTypeEnum::CAR: {
      const BaseCarConfig* car = CarConfigAccessor::INSTANCE->GetCarConfig(id);
      return GetCarSprite(id, car ? car->GetStageId(level) : 1);
    }
    case ItemTypeEnum::EMPTY_PLATE:
      return FindSprite(emptyPlateSprite);
    case ItemTypeEnum::SCENE_STAR:
      return FindSprite(starSprite);
    case ItemTypeEnum::GUEST:
      return GetGuestPic(id);
    case ItemTypeEnum::FUNCTION:
      return GetFunctionSprite(static_cast<FunctionTypeEnum>(id));
    case ItemTypeEnum::CAR_MODEL:
      return GetCarModelSprite(id);
    case ItemTypeEnum::RACING_CAR: {
      const RacingCarConfig* car = racing->GetRacingCarConfigById(id);
      return car ? GetCarSprite(car->iconId, 1) : nullptr;
    }
    case ItemTypeEnum::RACING_TROPHY: {
      const RacingTrophyConfig* trophy = racing->GetRacingTrophyConfigById(id);
      return trophy ? GetRacingTrophySprite(trophy->iconId) : nullptr;
    }
    case ItemTypeEnum::RACING_CAR_PART: {
      const RacingCarPartConfig* part =
          racing->GetRacingCarPartConfigById(static_cast<RacingCarPartIdEnum>(id));
      return part ? GetRacingCarPartSprite(part->iconId) : nullptr;
    }
    case ItemTypeEnum::BAG:
      return nullptr;
    default:
      LogError("unknown type:{0}", NameOf(type));
      return nullptr;
  }
}

Sprite* TextureMgr::GetItemSprite(const ItemConfig& config) const {
  return GetItemSprite(config.type, config.id, -1);
}

Sprite* TextureMgr::GetSigninSprite(ItemTypeEnum type, int id) const {
  switch (type) {
    case ItemTypeEnum::COIN:
      return GetCoinSprite(id);
    case ItemTypeEnum::DIAMOND:
      return GetDiamondSprite(id);
    case ItemTypeEnum::CAR_MODEL:
      return GetCarModelSprite(id);
    default:
      LogError("unknown iconType:{0}", NameOf(type));
      return GetCoinSprite(1);
  }
}

}  // namespace Tamber
