#include "windows/racing/racing_car_part_select_item.h"

#include "data/tables/racing_car_config_accessor.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void RacingCarPartSelectItem::Init(std::function<void(RacingCarPartIdEnum)> callback) {
  onSelectCallback = std::move(callback);
  const auto* part = RacingCarConfigAccessor::INSTANCE->GetRacingCarPartConfigById(racingCarPartId);
  itemImg->SetSprite(TextureMgr::instance->GetRacingCarPartSprite(part->iconId));
  nameText->SetKeyWithParam(part->GetName());
  attributeText->SetNeedLocalizationParam({RacingAttributeTypeEnumHelper::GetName(part->growAttributeType)});
}

}  // namespace Tamber
