#include "windows/car_model/car_model_dispatch_item.h"

#include <fmt/format.h>

#include "data/tables/car_config_accessor.h"
#include "data/tables/car_model_config.h"
#include "services/car_model_svr.h"
#include "shell/texture_mgr.h"
#include "windows/car_model/car_model_dispatch_window.h"

namespace Tamber {

void CarModelDispatchItem::Init(std::shared_ptr<CarModelData> data, CarModelDispatchWindow& window) {
  carModelData = std::move(data);
  parent = &window;
  const auto& tables = *CarModelConfigAccessor::INSTANCE;
  picture->SetSprite(TextureMgr::instance->GetCarModelSprite(carModelData->id));
  carModelLevel->SetText(fmt::format("Lv.{}", carModelData->level));
  carModelName->SetKeyWithParam(tables.GetCarModelDetailConfigByCarModelId(carModelData->id)->GetName());
  if (const auto* step = tables.GetCarModelUpgradeConfigByLevel(carModelData->level)) {
    addedPrice->SetText("+" + step->addCarPrice.GetShowString());
  }
  stars->Show(*carModelData);
  RefreshBtnStatus();
}

void CarModelDispatchItem::RefreshBtnStatus() {
  const int carId = CarModelSvr::INSTANCE->GetCarModelDispatchCarId(carModelData->id);
  const bool isHere = parent->IsHere(carModelData->id);
  const bool isElsewhere = carId != CarModelDispatchData::NOT_DISPATCH_CAR_ID && !isHere;
  dispatchedImg->GetObject().SetActive(isElsewhere);
  if (isElsewhere) dispatchedImg->SetSprite(TextureMgr::instance->GetCarSprite(carId, 1));
  dispatchBtn->SetActive(!isHere);
  cancelDispatchBtn->SetActive(isHere);
}

void CarModelDispatchItem::OnDispatchBtnClick() { parent->DispatchCarModel(carModelData->id); }

void CarModelDispatchItem::OnCancelDispatchBtnClick() { parent->CallBackCarModel(carModelData->id); }

}  // namespace Tamber
