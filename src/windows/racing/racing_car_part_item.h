#pragma once

#include <functional>

#include "data/records/racing_total_data.h"
#include "data/tables/racing_attribute.h"
#include "data/tables/racing_config.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/object.h"
#include "framework/localization_text.h"
#include "kit/price_button.h"

namespace Tamber {

// A slot for one kind of part: how many there are, and what it costs to fit one.
class RacingCarPartItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  enum class RacingCarPartItemShowStateEnum {
    CAN_UPGRADE,
    NO_PART_ITEM,
    UPGRADE_COST_COIN_NOT_ENOUGH,
    UPGRADE_MAX,
  };
  // The part, the attribute that it raises, and by how much, or why not.
  using UpgradeResultCallback = std::function<void(RacingCarPartIdEnum, RacingAttributeTypeEnum, int)>;

  RacingCarPartIdEnum racingCarPartId = RacingCarPartIdEnum::HANG_SYSTEM;
  Ref<Image> itemBg, partIcon;
  Ref<Label> partNumText;
  Ref<LocalizationText> partNameText;  // of a part that is missing
  Ref<PriceButton> upgradeCarBtn;      // grey while coins are short
  Ref<Object> upgradeMaxBtn;
  Sprite* hasPartItemBg = nullptr;
  Sprite* hasNoPartItemBg = nullptr;
  COMPONENT(RacingCarPartItem, Component, racingCarPartId, itemBg, partIcon, partNumText, partNameText,
            upgradeCarBtn, upgradeMaxBtn, hasPartItemBg, hasNoPartItemBg)
  METHODS(RacingCarPartItem, OnCarUpgradeCarBtnClick)

  void Init(const RacingCarConfig& config, UpgradeResultCallback callback);
  void UpdateCurShowState(RacingCarPartItemShowStateEnum state) { curShowState = state; }
  void OnCarUpgradeCarBtnClick();

  void OnCreate() override;

 private:
  void Refresh();
  void ShowState();

  RacingCarPartItemShowStateEnum curShowState = RacingCarPartItemShowStateEnum::NO_PART_ITEM;
  const RacingCarConfig* racingCarConfig = nullptr;
  const RacingCarPartConfig* partConfig = nullptr;
  UpgradeResultCallback upgradeResultCallback;
};

}  // namespace Tamber
