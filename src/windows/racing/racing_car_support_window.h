#pragma once

#include <vector>

#include "data/enums/racing_enums.h"
#include "data/records/item_config.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/count_down_text.h"

namespace Tamber {

// One of the kinds of parts from which the player chooses.
class RacingCarPartSelectItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  RacingCarPartIdEnum racingCarPartId = RacingCarPartIdEnum::HANG_SYSTEM;
  Ref<Image> itemImg;
  Ref<Object> selected;
  COMPONENT(RacingCarPartSelectItem, Component, racingCarPartId, itemImg, selected)
  METHODS(RacingCarPartSelectItem, Select)

  void Init(std::function<void(RacingCarPartIdEnum)> whenSelected);
  void ShowSelected(RacingCarPartIdEnum id) { selected->SetActive(id == racingCarPartId); }

 private:
  void Select() { onSelect(racingCarPartId); }

  std::function<void(RacingCarPartIdEnum)> onSelect;
};

// Gifts of parts: above the normal ones, free every few hours or for an advertisement, and below the special
// ones that these earn.
class RacingCarSupportWindow : public WindowBase {
 public:
  Ref<LocalizationText> normalSupportRewardTipsText, specialSupportRewardTipsText;
  Ref<Object> normalSupportGetBtn, normalSupportAdBtn;
  Ref<CountDownText> normalSupportCountdownText;
  Ref<Object> specialSupportAdBtn;
  Ref<LocalizationText> canNotGetSpecialSupportText;
  std::vector<Ref<RacingCarPartSelectItem>> partSelectItemList;
  COMPONENT(RacingCarSupportWindow, WindowBase, normalSupportRewardTipsText, specialSupportRewardTipsText,
            normalSupportGetBtn, normalSupportAdBtn, normalSupportCountdownText, specialSupportAdBtn,
            canNotGetSpecialSupportText, partSelectItemList)
  METHODS(RacingCarSupportWindow, OnNormalSupportGetBtnClick, ReceiveNormalSupportByAd, ReceiveSpecialSupport)

  void OnStart() override;

 private:
  void Refresh();
  void RefreshNormalSupport();
  void RefreshSpecialSupport();
  void Select(RacingCarPartIdEnum id);
  void ShowRewards(const std::vector<ItemConfig>& rewards);

  void OnNormalSupportGetBtnClick();
  // Their advertisements were watched.
  void ReceiveNormalSupportByAd();
  void ReceiveSpecialSupport();
};

}  // namespace Tamber
