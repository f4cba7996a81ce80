#include "scene/table/car_model.h"

#include "data/constants/car_model_module_config.h"
#include "data/constants/table_module_config.h"
#include "engine/time/tween_functions.h"
#include "framework/random_util.h"
#include "framework/sorting_order_fixer.h"
#include "shell/object_mgr.h"

namespace Tamber {

void CarModel::InitWhenOnTable(int carModelId, ArenaTypeEnum arenaId, int arenaLevel, Object* parent,
                               int sortingOrder) {
  GetObject().SetParent(parent);
  tween::Kill(&GetObject());
  GetObject().SetLocalScale({1, 1, 1});
  ResetPosition(arenaId, arenaLevel);
  Dress(carModelId, sortingOrder);
  AniStandAndRepeatingShowLove();
}

void CarModel::InitWhenOnHotSell(int carModelId) {
  Dress(carModelId, SortingOrderFixer::GetSortingOrder(GetObject().Position().y));
  AniStand();
}

void CarModel::Dress(int carModelId, int sortingOrder) {
  modelId = CarModelModuleConfig::FixCarModelId(carModelId);
  SkinInit(std::to_string(modelId));
  FlipX(true);
  aniCtrl->sortingOrder = sortingOrder;
}

void CarModel::ResetPosition(ArenaTypeEnum arenaId, int arenaLevel) {
  GetObject().SetLocalPosition(TableModuleConfig::GetCarModelOffsetPos(arenaId, arenaLevel));
}

void CarModel::Remove() {
  showLove.Stop();
  ObjectMgr::instance->Free(this);
}

void CarModel::AniStand(int playTime, Action complete) {
  ChangeAni(CarModelAnimEnum::STAND, playTime, std::move(complete));
}

void CarModel::AniShowLove(int playTime, Action complete) {
  ChangeAni(CarModelAnimEnum::SHOW_LOVE, playTime, std::move(complete));
}

void CarModel::AniStandAndRepeatingShowLove() {
  static constexpr int VARIATION = 5;
  AniStand();
  const int period = CAR_MODEL_SHOW_LOVE_INTERVAL_TIME + RandomUtil::RandomInclude(-VARIATION, VARIATION);
  showLove.Stop();
  showLove = CallEvery(CAR_MODEL_SHOW_LOVE_INTERVAL_TIME, period,
                       [this] { AniShowLove(1, [this] { AniStand(); }); });
}

double CarModel::GetLoveSeconds() const {
  return aniCtrl->GetDuration(CarModelModuleConfig::GetCarModelAniName(CarModelAnimEnum::SHOW_LOVE));
}

std::string CarModel::GetAniName(AniFlow ani) const {
  return CarModelModuleConfig::GetCarModelAniName(ani.As<CarModelAnimEnum>());
}

}  // namespace Tamber
