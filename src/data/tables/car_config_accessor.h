#pragma once

#include "data/tables/abstract_config_accessor.h"
#include "data/tables/car_config.h"
#include "data/tables/scene_map.h"

namespace Tamber {

class CarConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<CarConfigAccessor> INSTANCE{};
  void Init() override;
  void CheckConfig() const override;

  // Milliseconds from the morning of the launch to the rocket's return.
  static constexpr std::int64_t NORMAL_ROCKET_RETURN_INTERVAL_TIME = 14LL * 24 * 60 * 60 * 1000;
  static constexpr std::int64_t OLD_PLAYER_ROCKET_RETURN_INTERVAL_TIME = 11LL * 24 * 60 * 60 * 1000;
  static constexpr int ROCKET_LAUNCH_COIN_REWARD_MINUTE = 30;
  static constexpr int ROCKET_LAUNCH_DIAMOND_REWARD_NUM = 200;
  std::int64_t GetNormalRocketReturnIntervalTime() const { return NORMAL_ROCKET_RETURN_INTERVAL_TIME; }
  std::int64_t GetOldPlayerRocketReturnIntervalTime() const { return OLD_PLAYER_ROCKET_RETURN_INTERVAL_TIME; }
  int GetLaunchRocketCoinRewardMinute() const { return ROCKET_LAUNCH_COIN_REWARD_MINUTE; }
  int GetLaunchRocketDiamondRewardNum() const { return ROCKET_LAUNCH_DIAMOND_REWARD_NUM; }

  const BaseCarConfig* GetCarConfig(int dishId) const;  // a car or a rocket
  // The cars of the showroom; its rockets when it has none.
  std::vector<const BaseCarConfig*> GetAllCarConfigBySceneId(int sceneId) const;
  std::vector<const BaseCarConfig*> GetAllCarConfig() const;
  int GetAllNormalCarAndRocketNumber() const { return static_cast<int>(GetAllCarConfig().size()); }

  const NormalCarConfig* GetNormalCarConfigByCarId(int carId) const;
  const NormalCarConfig* GetNormalCarConfig(int sceneId, int carId) const;
  const std::vector<NormalCarConfig>& GetAllNormalCarConfigBySceneId(int sceneId) const {
    return sceneToNormalCarConfigDict.Of(sceneId);
  }
  const NormalCarConfig* GetHighestLevelNormalCarConfig(int sceneId) const;  // the last of the showroom
  std::vector<const NormalCarConfig*> GetAllNormalCarConfigList() const {
    return sceneToNormalCarConfigDict.All();
  }
  const SceneMap<NormalCarConfig>& GetAllNormalCarConfigDict() const { return sceneToNormalCarConfigDict; }
  int GetNormalCarCanUpgradeLevelNumberBySceneId(int sceneId) const;

  const std::vector<RocketCarConfig>& GetAllRocketConfig() const { return rocketCarConfigList; }
  std::vector<const RocketCarConfig*> GetRocketConfigListBySceneId(int sceneId) const;
  const RocketCarConfig* GetRocketConfig(int id) const;
  const RocketCarConfig* GetSingleRocket() const;
  // The rocket looks different after each launch. Its looks are numbered on from its own id.
  int GetLaunchStageByRocketShowId(int rocketShowId) const;
  int GetRocketShowIdByLaunchId(int launchStage) const;

 private:
  SceneMap<NormalCarConfig> sceneToNormalCarConfigDict;
  std::vector<RocketCarConfig> rocketCarConfigList;
};

}  // namespace Tamber
