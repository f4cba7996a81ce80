#include "windows/racing/racing_car_part_item.h"

#include "data/constants/racing_module_config.h"
#include "data/tables/racing_attribute.h"
#include "data/tables/racing_car_config_accessor.h"
#include "services/racing_car_part_svr.h"
#include "services/racing_car_svr.h"
#include "shell/texture_mgr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void RacingCarPartItem::Show(const RacingCarConfig& config, const RacingCarData& car, OnFitted whenFitted) {
  constexpr Color BRIGHT{1, 1, 1, 1}, DIM{0.45f, 0.42f, 0.5f, 0.6f};
  const RacingCarConfigAccessor& table = *RacingCarConfigAccessor::INSTANCE;
  carId = car.id;
  onFitted = std::move(whenFitted);
  partConfig = table.GetRacingCarPartConfigById(racingCarPartId);
  const RacingAttribute& attribute =
      *FindBy(RACING_ATTRIBUTES, &RacingAttribute::type, partConfig->growAttributeType);
  const int value = car.*attribute.value;
  const int num = RacingCarPartSvr::INSTANCE->GetCarPartNum(racingCarPartId);
  const bool isMax = value >= config.*attribute.limit;
  partIcon->SetSprite(TextureMgr::instance->GetRacingCarPartSprite(partConfig->iconId));
  partIcon->color = num > 0 ? BRIGHT : DIM;
  partNumText->SetText(fmt::format("x{}", num));
  partNumText->GetObject().SetActive(num > 0);
  upgradeCarBtn->GetObject().SetActive(num > 0 && !isMax);
  upgradeMaxText->SetActive(num > 0 && isMax);
  getPartBtn->SetActive(num <= 0);
  if (const auto* cost = table.GetCarUpgradeCostConfigByCurAttVal(value)) {
    upgradeCarBtn->SetPrice(ItemTypeEnum::COIN, cost->costCoin);
  }
}

void RacingCarPartItem::Fit() {
  const int points = RacingCarSvr::INSTANCE->UpgradeCar(carId, racingCarPartId);
  if (points == RacingModuleConfig::UPGRADE_FAIL_COIN_NOT_ENOUGH) {
    WindowMgr::instance->ShowNormalToast("tips_lack_of_coin", true);
  } else {
    onFitted(racingCarPartId, points);
  }
}

}  // namespace Tamber
