#include "data/lookup.h"
#include "data/tables/car_model_config.h"
#include "services/car_model_svr.h"

// Drawing models as rewards. Groups with few stars come up more often.
namespace Tamber {

CarModelSvr::Pool CarModelSvr::GetAllCarModelRestNumberGroupByCarModelGroupId(
    CarModelObtainMethodEnum obtainMethod) {
  Pool pool;
  for (const CarModelDetailConfig* config :
       CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfigByObtainMethod(obtainMethod)) {
    const ModelPtr model = GetCarModelData(config->id);
    if (config->ReachMaxStar(model->star)) continue;
    const int used = model->unlock ? config->GetUpgradeNeedTotalNumber(model->star) + model->number : 0;
    pool[config->groupId][config->id] = config->GetUnlockToMaxStarNeedTotalNumber() - used;
  }
  return pool;
}

CarModelSvr::StarGroups CarModelSvr::GetAverageStarGroupByCarModelGroupId(
    const std::vector<CarModelGroupIdEnum>& carModelGroupIdList) {
  StarGroups groups;
  for (const CarModelGroupIdEnum group : carModelGroupIdList) {
    const auto models = CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfigListByGroupId(group);
    if (models.empty()) continue;
    int stars = 0;
    for (const CarModelDetailConfig* config : models) {
      if (const ModelPtr model = GetCarModelData(config->id); model->unlock) stars += model->star;
    }
    groups[stars / static_cast<int>(models.size())].push_back(group);
  }
  return groups;
}

CarModelSvr::StarGroups CarModelSvr::GetAverageStarGroupByCarModelGroupId() {
  return GetAverageStarGroupByCarModelGroupId(CarModelConfigAccessor::INSTANCE->GetAllCarModelGroupList());
}

int CarModelSvr::RandomCarModelForNormal(const Pool& carModelPool, const std::vector<int>& randomWeightList) {
  if (carModelPool.empty() || randomWeightList.empty()) return -1;
  std::vector<CarModelGroupIdEnum> groups;
  for (const auto& [group, models] : carModelPool) groups.push_back(group);
  const StarGroups starGroups = GetAverageStarGroupByCarModelGroupId(groups);

  std::vector<int> weights = randomWeightList;
  for (std::size_t star = 0; star < weights.size(); ++star) {
    if (!starGroups.contains(static_cast<int>(star))) weights[star] = 0;
  }
  const int star = RandomUtil::RandomIndexByWeight(weights);
  if (star < 0) return -1;
  const CarModelGroupIdEnum group = RandomUtil::RandomElement(starGroups.find(star)->second);
  LogInfo("RewardPool: [{0}]", JsonUtil::ToString(carModelPool));
  LogInfo("AverageStar: [{0}]", JsonUtil::ToString(starGroups));
  LogInfo("Random by weight, result index=[{0}] carModelGroupIdEnum=[{1}] randomWeightList: [{2}]", star,
          NameOf(group), JsonUtil::ToString(weights));
  const OrderedMap<int, int>& models = carModelPool.find(group)->second;
  return models.begin()[RandomUtil::RandomExclude(0, static_cast<int>(models.size()))].first;
}

CarModelSvr::Pool& CarModelSvr::ReduceCarModelRestNumber(int carModelId, Pool& carModelPool) {
  for (auto& [group, models] : carModelPool) {
    if (!models.contains(carModelId)) continue;
    if (--models[carModelId] <= 0) models.erase(carModelId);
    if (models.empty()) carModelPool.erase(CarModelGroupIdEnum{group});
    break;
  }
  LogInfo("carModelPool: [{0}]", JsonUtil::ToString(carModelPool));
  return carModelPool;
}

int CarModelSvr::RandomCarModelId(CarModelObtainMethodEnum obtainMethod) {
  const Pool pool = GetAllCarModelRestNumberGroupByCarModelGroupId(obtainMethod);
  if (!pool.empty()) {
    const auto& weights = CarModelConfigAccessor::COMMON_CAR_MODEL_STAR_GROUP_RANDOM_WEIGHT_LIST;
    return RandomCarModelForNormal(pool, {weights.begin(), weights.end()});
  }
  const CarModelDetailConfig* any =
      RandomOf(CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfigByObtainMethod(obtainMethod));
  return any ? any->id : -1;
}

ItemConfig CarModelSvr::RandomCarModelItemConfig() {
  return {.type = ItemTypeEnum::CAR_MODEL,
          .id = RandomCarModelId(CarModelObtainMethodEnum::BANK_BUY),
          .number = 1};
}

int CarModelSvr::RandomCarModelForCheat() {
  const auto& models = CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfig();
  for (const CarModelDetailConfig& config : models) {
    if (!config.ReachMaxStar(GetCarModelData(config.id)->star)) return config.id;
  }
  return models.empty() ? -1 : models.front().id;
}

}  // namespace Tamber
