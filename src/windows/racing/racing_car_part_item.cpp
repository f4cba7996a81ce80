#include "windows/racing/racing_car_part_item.h"

#include "app/events/user_events.h"
#include "data/tables/racing_car_config_accessor.h"
#include "engine/platform/log.h"
#include "services/racing_car_part_svr.h"
#include "services/racing_car_svr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using enum RacingCarPartItem::RacingCarPartItemShowStateEnum;

void RacingCarPartItem::OnCreate() {
  UserEventHolder::ON_COIN_CHANGE_NO_PARAM.AddListener(this, &RacingCarPartItem::Refresh);
}

void RacingCarPartItem::Init(const RacingCarConfig& config, UpgradeResultCallback callback) {
  racingCarConfig = &config;
  upgradeResultCallback = std::move(callback);
  partConfig = RacingCarConfigAccessor::INSTANCE->GetRacingCarPartConfigById(racingCarPartId);
  partIcon->SetSprite(TextureMgr::instance->GetRacingCarPartSprite(partConfig->iconId));
  partNameText->SetKeyWithParam(partConfig->GetName());
  Refresh();
}

void RacingCarPartItem::Refresh() {
  if (!racingCarConfig) return;
  const RacingAttribute& attribute =
      *FindBy(RACING_ATTRIBUTES, &RacingAttribute::type, partConfig->growAttributeType);
  const int value = (*RacingCarSvr::INSTANCE->GetRacingCarDataById(racingCarConfig->id)).*attribute.value;
  const int num = RacingCarPartSvr::INSTANCE->GetCarPartNum(racingCarPartId);
  if (const auto* cost = RacingCarConfigAccessor::INSTANCE->GetCarUpgradeCostConfigByCurAttVal(value)) {
    upgradeCarBtn->SetPrice(ItemTypeEnum::COIN, cost->costCoin);
  }
  UpdateCurShowState(num <= 0                                     ? NO_PART_ITEM
                     : value >= racingCarConfig->*attribute.limit ? UPGRADE_MAX
                     : upgradeCarBtn->CanPay()                    ? CAN_UPGRADE
                                                                  : UPGRADE_COST_COIN_NOT_ENOUGH);
  partNumText->SetText(fmt::format("x{}", num));
  ShowState();
}

void RacingCarPartItem::ShowState() {
  constexpr Color BRIGHT{1, 1, 1, 1}, DIM{0.45f, 0.42f, 0.5f, 0.6f};
  const bool hasPart = curShowState != NO_PART_ITEM, isMax = curShowState == UPGRADE_MAX;
  itemBg->SetSprite(hasPart ? hasPartItemBg : hasNoPartItemBg);
  partIcon->color = hasPart ? BRIGHT : DIM;
  partNumText->GetObject().SetActive(hasPart);
  partNameText->GetObject().SetActive(!hasPart);
  upgradeCarBtn->GetObject().SetActive(hasPart && !isMax);
  upgradeMaxBtn->SetActive(isMax);
}

// Coins may come in while the player taps on, so the button minds also the taps that can't pay.
void RacingCarPartItem::OnCarUpgradeCarBtnClick() {
  const bool hasToLook = upgradeCarBtn->RefusesNewPrice();
  switch (curShowState) {
    case CAN_UPGRADE:
      if (hasToLook) return;
      return upgradeResultCallback(racingCarPartId, partConfig->growAttributeType,
                                   RacingCarSvr::INSTANCE->UpgradeCar(racingCarConfig->id, racingCarPartId));
    case NO_PART_ITEM:
      return;
    case UPGRADE_COST_COIN_NOT_ENOUGH:
      return WindowMgr::instance->ShowNormalToast("tips_lack_of_coin", true);
    case UPGRADE_MAX:
      return WindowMgr::instance->ShowNormalToast("racing_car_part_max", true);
  }
  LogError("unknown show state:{0}", static_cast<int>(curShowState));
}

}  // namespace Tamber
