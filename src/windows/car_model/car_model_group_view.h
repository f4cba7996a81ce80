#pragma once

#include <vector>

#include "engine/ui/layout_group.h"
#include "windows/car_model/car_model_item.h"
#include "windows/car_model/collect_reward_buff_fx.h"

namespace Tamber {

// A group of the collection. When all of its models are there, it can be activated, and all cars sell for
// more.
class CarModelGroupView : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<LayoutGroup> itemLayout;  // of the models
  Ref<LocalizationText> dishCategoryNameText, groupProfitPercentText;
  Ref<Object> activeBtn, redDotImg;
  Ref<Image> activeLook;
  Ref<CollectRewardBuffFx> activeFx;
  COMPONENT(CarModelGroupView, Component, itemLayout, dishCategoryNameText, groupProfitPercentText, activeBtn,
            redDotImg, activeLook, activeFx)
  METHODS(CarModelGroupView, OnActiveBtnClick)

  using ConfigList = std::vector<const CarModelDetailConfig*>;
  void Init(CarModelGroupIdEnum groupId, const ConfigList& configList);
  void OnActiveBtnClick();
  void RefreshCollectDataAndView();

  static int GetDishColumnNum(const ConfigList& configList);  // rows that the models take
  static Vec2 GetSize(int dishColumnNum);
  CarModelGroupIdEnum GetGroupId() const { return carModelGroupId; }

 private:
  void RefreshGroupProfitPercent();

  CarModelGroupIdEnum carModelGroupId = CarModelGroupIdEnum::NONE;
  ConfigList modelConfigList;
};

}  // namespace Tamber
