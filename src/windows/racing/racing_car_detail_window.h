#pragma once

#include <vector>

#include "engine/particles/particles.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "windows/racing/racing_car_attribute_item.h"
#include "windows/racing/racing_car_part_item.h"

namespace Tamber {

// One racing car: what it can, what is still missing to unlock it, how long its repair takes, and the parts
// that make it better.
class RacingCarDetailWindow : public WindowBase, public Takes<int> {
 public:
  Ref<LocalizationText> carNameText, preferRoadTypeText;
  Ref<Image> carImg;
  Ref<Particles> sparkle;
  std::vector<Ref<RacingCarAttributeItem>> attributeItemList;
  Ref<Object> lockView;
  Ref<Label> unlockTipsText;
  Ref<Object> repairView;
  Ref<Label> repairCountdownText;
  Ref<Object> attributeGrowMaxView, hasCarPartItemView, noCarPartItemView;
  std::vector<Ref<RacingCarPartItem>> carPartItemList;
  Ref<Object> carInfoTipsView;
  COMPONENT(RacingCarDetailWindow, WindowBase, carNameText, preferRoadTypeText, carImg, sparkle,
            attributeItemList, lockView, unlockTipsText, repairView, repairCountdownText,
            attributeGrowMaxView, hasCarPartItemView, noCarPartItemView, carPartItemList, carInfoTipsView)
  METHODS(RacingCarDetailWindow, OnGetCarPartBtnClick, RepairByAd, OnRacingCarInfoTipsBtnClick,
          OnCarInfoTipsViewMaskBtnClick)

  void Init(int carId) override;

 private:
  void OnCarStateChange(int carId, RacingCarStateEnum state);
  void Refresh();
  void RefreshParts();
  void RefreshRepairTime();
  void OnFitted(RacingCarPartIdEnum part, RacingAttributeTypeEnum attribute, int points);
  void CelebrateGrowth();

  void OnGetCarPartBtnClick();
  void RepairByAd();  // the advertisement was watched
  void OnRacingCarInfoTipsBtnClick();
  void OnCarInfoTipsViewMaskBtnClick() { carInfoTipsView->SetActive(false); }

  const RacingCarConfig* racingCarConfig = nullptr;
  std::shared_ptr<const RacingCarData> racingCarData;
};

}  // namespace Tamber
