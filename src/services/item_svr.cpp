#include "services/item_svr.h"

#include "data/enums/function_type_enum.h"
#include "data/tables/car_config_accessor.h"
#include "data/tables/car_model_config.h"
#include "data/tables/car_skin_config.h"
#include "data/tables/guest_config.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/types/make_instance.h"
#include "framework/localization_mgr.h"
#include "services/car_model_svr.h"
#include "services/car_skin_svr.h"
#include "services/global_buff_svr.h"
#include "services/hot_sell_svr.h"
#include "services/mall_svr.h"
#include "services/praise_svr.h"
#include "services/racing_car_part_svr.h"
#include "services/racing_trophy_svr.h"
#include "services/user_svr.h"

template class engine::Instance<Tamber::ItemSvr>;

namespace Tamber {

bool ItemSvr::IncreaseItem(const ItemConfig& item, bool invokeEvent, CoinIncreaseReasonEnum reasonEnum) {
  switch (item.type) {
    case ItemTypeEnum::COIN:
      return UserSvr::INSTANCE->Earn(item.number, reasonEnum);
    case ItemTypeEnum::DIAMOND:
      return UserSvr::INSTANCE->IncreaseDiamond(item.number.GetIntValue());
    case ItemTypeEnum::SCENE_STAR:
      HotSellSvr::INSTANCE->IncreaseProgress(item.number.GetIntValue());
      return true;
    case ItemTypeEnum::SCENE_PRAISE:
      return PraiseSvr::INSTANCE->IncreaseProgress(item.number.GetIntValue());
    case ItemTypeEnum::CAR_MODEL:
      return CarModelSvr::INSTANCE->AddCarModelNumber(item.id, item.number.GetIntValue(), invokeEvent);
    case ItemTypeEnum::CAR_SKIN:
      return CarSkinSvr::INSTANCE->UnlockCarSkin(item.id);
    case ItemTypeEnum::VIP:
      MallSvr::INSTANCE->BuyLimitedTimeVip(item.validityTimeMs);
      return true;
    case ItemTypeEnum::RACING_TROPHY:
      return RacingTrophySvr::INSTANCE->AddTrophy(item.id, item.number.GetIntValue());
    case ItemTypeEnum::RACING_CAR_PART:
      return RacingCarPartSvr::INSTANCE->AddCarPart(item.id, item.number.GetIntValue());
    case ItemTypeEnum::BAG:
      for (const ItemConfig& content : item.GetBagAllNumberItemList()) {
        IncreaseItem(content, invokeEvent, reasonEnum);
      }
      return true;
    case ItemTypeEnum::BUFF_EFFECT:
      return GlobalBuffSvr::INSTANCE->EnableBuff(static_cast<GlobalBuffTypeEnum>(item.id),
                                                 item.number.GetIntValue());
    default:
      LogInfo("Increase Unknown item type=[{0}]", static_cast<int>(item.type));
      return true;
  }
}

bool ItemSvr::IncreaseMultipleItem(const std::vector<ItemConfig>& itemConfigList, bool invokeEvent,
                                   CoinIncreaseReasonEnum reasonEnum) {
  for (const ItemConfig& item : itemConfigList) {
    if (!IncreaseItem(item, invokeEvent, reasonEnum)) {
      LogWarning("Increase item failed.Item=[{0}]", JsonUtil::ToString(item));
    }
  }
  return true;
}

bool ItemSvr::CheckItemEnough(ItemTypeEnum typeEnum, int /*itemId*/, BigNumber number) const {
  if (typeEnum == ItemTypeEnum::DIAMOND) return number <= UserSvr::INSTANCE->GetDiamond();
  if (typeEnum == ItemTypeEnum::COIN) return number <= UserSvr::INSTANCE->GetCoin();
  LogInfo("Get Unknown item type=[{0}]", static_cast<int>(typeEnum));
  return false;
}

bool ItemSvr::CheckItemEnough(const ItemConfig& itemConfig) const {
  return CheckItemEnough(itemConfig.type, itemConfig.id, itemConfig.number);
}

// Prices of the same kind are added up first: the player must be able to pay them together.
bool ItemSvr::CheckMultipleItemEnough(const std::vector<ItemConfig>& itemConfigList) const {
  std::vector<ItemConfig> sums;
  for (const ItemConfig& item : itemConfigList) {
    ItemConfigExtensions::AddAndMergeSameItemNumber(sums, item);
  }
  return std::ranges::all_of(sums, [&](const ItemConfig& sum) { return CheckItemEnough(sum); });
}

bool ItemSvr::ReduceItem(const ItemConfig& item, CoinReduceReasonEnum reasonEnum) {
  return CheckItemEnough(item) &&
         UserSvr::INSTANCE->ReduceCoinOrDiamondByType(item.type, item.number, reasonEnum);
}

bool ItemSvr::ReduceMultipleItem(const std::vector<ItemConfig>& itemConfigList,
                                 CoinReduceReasonEnum reasonEnum) {
  if (!CheckMultipleItemEnough(itemConfigList)) return false;
  for (const ItemConfig& item : itemConfigList) {
    if (!ReduceItem(item, reasonEnum)) {
      LogWarning("Reduce item failed.Item=[{0}]", JsonUtil::ToString(item));
    }
  }
  return true;
}

namespace {

constexpr const char* NO_NAME = "---";

std::string FunctionNameKey(int id) {
  try {
    return FunctionTypeHelper::GetFunctionNameKey(id);
  } catch (const std::invalid_argument&) {
    return NO_NAME;
  }
}

std::string NameKey(const ItemConfig& item) {
  const auto of = [](const auto* row, auto name) { return row ? std::invoke(name, row) : NO_NAME; };
  switch (item.type) {
    case ItemTypeEnum::COIN:
      return "common_coin";
    case ItemTypeEnum::DIAMOND:
      return "common_diamond";
    case ItemTypeEnum::CAR:
      return of(CarConfigAccessor::INSTANCE->GetCarConfig(item.id), &BaseCarConfig::GetNameText);
    case ItemTypeEnum::GUEST:
      return of(GuestConfigAccessor::INSTANCE->GetGuestInfoConfig(item.id), &GuestInfoConfig::GetNameText);
    case ItemTypeEnum::FUNCTION:
      return FunctionNameKey(item.id);
    case ItemTypeEnum::CAR_MODEL:
      return of(CarModelConfigAccessor::INSTANCE->GetCarModelDetailConfigByCarModelId(item.id),
                &CarModelDetailConfig::GetName);
    case ItemTypeEnum::CAR_SKIN:
      return of(CarSkinConfigAccessor::INSTANCE->GetCarSkinConfigById(item.id),
                &CarSkinConfig::CarSkinDetailConfig::GetNameKey);
    case ItemTypeEnum::VIP:
      return "VIP";
    case ItemTypeEnum::RACING_CAR:
      return of(RacingCarConfigAccessor::INSTANCE->GetRacingCarConfigById(item.id),
                &RacingCarConfig::GetName);
    case ItemTypeEnum::RACING_TROPHY:
      return of(RacingCarConfigAccessor::INSTANCE->GetRacingTrophyConfigById(item.id),
                &RacingTrophyConfig::GetName);
    case ItemTypeEnum::RACING_CAR_PART:
      return of(RacingCarConfigAccessor::INSTANCE->GetRacingCarPartConfigById(
                    static_cast<RacingCarPartIdEnum>(item.id)),
                &RacingCarPartConfig::GetName);
    default:
      return NO_NAME;
  }
}

}  // namespace

std::string ItemSvr::GetItemName(const ItemConfig& config, bool needLocalization) const {
  const std::string key = NameKey(config);
  return needLocalization ? LocalizationMgr::INSTANCE->GetLocalizationText(key) : key;
}

}  // namespace Tamber
