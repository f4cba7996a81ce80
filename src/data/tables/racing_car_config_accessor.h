#pragma once

#include "data/tables/abstract_config_accessor.h"
#include "data/tables/racing_config.h"

namespace Tamber {

class RacingCarConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<RacingCarConfigAccessor> INSTANCE{};
  void Init() override;

  static constexpr int DEFAULT_RACING_CONTEST_NUM = 2;
  static constexpr int RACING_CONTEST_NUM_RECOVER_TIME_INTERVAL = 4 * 60 * 60 * 1000;
  static constexpr int REFRESH_RACING_CONTEST_TIME_INTERVAL = 2 * 60 * 60 * 1000;
  static constexpr int MAX_RACING_CAR_ATTRIBUTE_ADDITION_PERCENT = 5;  // for a fully upgraded car
  // The hints on how to unlock a car, as they stand in Chinese; players read those of the language table.
  static constexpr const char* RACING_CAR_UNLOCK_CONDITION_TROPHY_TIPS =
      "再获得<color=#88f300>{0}</color>个<color=#88f300>{1}</color>星赛冠军解锁";
  static constexpr const char* RACING_CAR_UNLOCK_CONDITION_AD_TIPS =
      "再累计看<color=#88f300>{0}</color>个广告解锁";
  int GetDefaultRacingContestNum() const { return DEFAULT_RACING_CONTEST_NUM; }
  int GetRacingContestNumRecoverTimeInterval() const { return RACING_CONTEST_NUM_RECOVER_TIME_INTERVAL; }
  int GetRefreshRacingContestTimeInterval() const { return REFRESH_RACING_CONTEST_TIME_INTERVAL; }
  int GetMaxRacingCarAttributeAdditionPercent() const { return MAX_RACING_CAR_ATTRIBUTE_ADDITION_PERCENT; }

  const std::vector<RacingCarConfig>& GetAllRacingCarConfig() const {
    return racingCarTotalConfig.carConfigList;
  }
  const RacingCarConfig* GetRacingCarConfigById(int id) const;
  const std::vector<RacingContestConfig>& GetAllRacingContestConfig() const {
    return racingCarTotalConfig.contestConfigList;
  }
  const RacingContestConfig* GetRacingContestConfigById(int id) const;
  const RacingContestConfig* GetRacingContestConfigByTrophyId(int trophyId) const;
  const std::vector<RacingCarDriveEventConfig>& GetAllRacingCarDriveEventConfig() const {
    return racingCarTotalConfig.driveEventConfigList;
  }
  const RacingCarDriveEventConfig* GetRacingCarDriveEventConfigByType(RacingDriveEventTypeEnum type) const;
  const std::vector<RacingTrophyConfig>& GetAllRacingTrophyConfig() const {
    return racingCarTotalConfig.trophyConfigList;
  }
  std::vector<const RacingTrophyConfig*> GetRacingTrophyConfigByStar(int star) const;
  const RacingTrophyConfig* GetRacingTrophyConfigById(int id) const;
  const std::vector<RacingTrophyUpgradeConfig>& GetAllRacingTrophyUpgradeConfig() const {
    return racingCarTotalConfig.trophyUpgradeConfigList;
  }
  const RacingTrophyUpgradeConfig* GetLastRacingTrophyUpgradeConfig() const;
  const RacingTrophyUpgradeConfig* GetRacingTrophyUpgradeConfigByLevel(int level) const;
  const std::vector<RacingCarPartConfig>& GetAllRacingCarPartConfig() const {
    return racingCarTotalConfig.carPartConfigList;
  }
  const RacingCarPartConfig* GetRacingCarPartConfigById(RacingCarPartIdEnum id) const;
  const std::vector<RacingPlayerConfig>& GetAllRacingPlayerConfig() const {
    return racingCarTotalConfig.playerConfigList;
  }
  const RacingPlayerConfig* GetRacingPlayerConfigById(int id) const;
  const RacingPlayerConfig* GetRacingPlayerConfigByRacingCarId(int racingCarId) const;
  // The price of one step from that attribute value.
  const RacingCarUpgradeCostConfig* GetCarUpgradeCostConfigByCurAttVal(int curAttVal) const;

 private:
  RacingCarTotalConfig racingCarTotalConfig;
};

}  // namespace Tamber
