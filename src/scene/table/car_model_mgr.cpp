#include "scene/table/car_model_mgr.h"

#include "app/events/user_events.h"
#include "data/constants/hot_sell_module_config.h"
#include "scene/table/car_model.h"

namespace Tamber {

void CarModelMgr::Init() {
  for (CarModel* model : modelStandAreaHolder->AllBelow<CarModel>(true)) {
    model->InitWhenOnHotSell(
        HotSellModuleConfig::GetHotSellCarModelIdByIndex(static_cast<int>(modelList.size())));
    modelList.emplace_back(model);
  }
  modelStandAreaHolder->SetActive(false);
  HotSellEventHolder::ON_HOT_SELL_STATE_CHANGE.AddListener(this, &CarModelMgr::OnHotSellStateChange);
}

void CarModelMgr::OnHotSellStateChange(bool isHotSelling) {
  modelStandAreaHolder->SetActive(isHotSelling);
  for (CarModel* model : modelList) {
    if (isHotSelling) {
      model->AniShowLove();
    } else {
      model->AniStand();
    }
  }
}

}  // namespace Tamber
