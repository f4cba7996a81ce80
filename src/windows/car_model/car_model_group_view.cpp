#include "windows/car_model/car_model_group_view.h"

#include <fmt/format.h>

#include "engine/objects/template.h"
#include "engine/platform/log.h"
#include "services/car_model_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void CarModelGroupView::Init(CarModelGroupIdEnum groupId, const ConfigList& configList) {
  using Keys = CarModelGroupIdEnumExtension;
  carModelGroupId = groupId;
  modelConfigList = configList;
  dishCategoryNameText->SetKeyWithNeedLocalizationParam(
      "car_model_group_title", {Keys::GetGroupNameKey(groupId), Keys::GetGroupDescKey(groupId)});
  RefreshGroupProfitPercent();
  RefreshCollectDataAndView();
  for (const CarModelDetailConfig* config : configList) {
    Instantiate<CarModelItem>("Prefab/Window/CarModel/CarModelItem", &itemLayout->GetObject())->Init(*config);
  }
}

int CarModelGroupView::GetDishColumnNum(const ConfigList& configList) {
  constexpr std::size_t MOST = 9;
  if (configList.size() > MOST) LogWarning("feature dish num too much.");
  return configList.size() < 4 ? 1 : configList.size() < 7 ? 2 : 3;
}

Vec2 CarModelGroupView::GetSize(int dishColumnNum) {
  static constexpr Vec2 SIZES[] = {{717, 458}, {717, 736}, {717, 1014}};
  return SIZES[dishColumnNum - 1];
}

// The models share the room evenly.
void CarModelGroupView::RefreshCollectDataAndView() {
  const int count = static_cast<int>(modelConfigList.size());
  const int dishColumnNum = GetDishColumnNum(modelConfigList);
  GetObject().GetRect()->SetSize(GetSize(dishColumnNum));
  itemLayout->columns = (count + dishColumnNum - 1) / dishColumnNum;
  const Vec2 room = itemLayout->GetObject().GetRect()->GetSize() + itemLayout->spacing;
  itemLayout->cellSize =
      Vec2{room.x / static_cast<float>(itemLayout->columns), room.y / static_cast<float>(dishColumnNum)} -
      itemLayout->spacing;
}

void CarModelGroupView::RefreshGroupProfitPercent() {
  const bool isActive = CarModelSvr::INSTANCE->IsCarModelGroupActive(carModelGroupId);
  const bool canActivate = CarModelSvr::INSTANCE->CheckCarModelGroupCanActive(carModelGroupId);
  groupProfitPercentText->SetKeyWithNonLocalizationParam(
      "car_model_group_profit",
      {fmt::format(" <color={}>+{}%</color>", isActive ? "#f8eb44" : "#e63b51",
                   CarModelConfigAccessor::INSTANCE->GetCarModelGroupProfitPercent())});
  activeBtn->SetActive(!isActive);
  redDotImg->SetActive(canActivate);
  activeLook->SetSprite(
      FindSprite(canActivate ? "texture/window/button_yellow" : "texture/window/button_grey"));
}

void CarModelGroupView::OnActiveBtnClick() {
  if (CarModelSvr::INSTANCE->ActiveGroup(carModelGroupId)) {
    RefreshGroupProfitPercent();
    activeFx->PlayExplosionFx();
  } else {
    WindowMgr::instance->ShowNormalToast("car_model_group_incomplete", true);
  }
}

}  // namespace Tamber
