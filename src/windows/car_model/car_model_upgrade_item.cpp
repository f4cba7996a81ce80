#include "windows/car_model/car_model_upgrade_item.h"

#include <fmt/format.h>
#include "engine/drawing/sprite.h"
#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"

namespace Tamber {

void CarModelUpgradeItem::Init(const CarModelDetailConfig& config, int startNum, int targetNum) {
  if (startNum < 0) LogWarning("error star num");
  nameText->SetKeyWithParam(config.GetName());
  dishImg->SetSprite(FindSprite(fmt::format("texture/home/person/car_model/{}", config.id)));
  stars->Show(static_cast<float>(startNum));
  upgradePriceText->SetText(fmt::format("+{}%", config.GetProfitPercent(std::max(targetNum, 0))));
}

}  // namespace Tamber
