#pragma once

#include <vector>

#include "data/enums/feature_enums.h"
#include "data/records/item_config.h"
#include "data/tables/abstract_config_accessor.h"

// Rewards for coming back.
namespace Tamber {

struct SignInRewardConfig {
  int day = 0;
  ItemConfig reward;
  FIELDS(SignInRewardConfig, day, reward)
};

// A calendar that runs for some days only. Times are milliseconds; it ends before the end.
struct ActivitySignInConfig {
  using RewardConfig = SignInRewardConfig;
  ActivitySignInIdEnum activitySignInId{};
  std::int64_t activityStartTimestamp = 0;
  std::int64_t activityEndTimestamp = 0;
  std::vector<RewardConfig> rewardConfigList;
  FIELDS(ActivitySignInConfig, activitySignInId, activityStartTimestamp, activityEndTimestamp,
         rewardConfigList)
};

struct LuckyBagConfig {
  int maxReceiveNumberDaily = 0;
  int diamondRewardNumber = 0;
  int coinRewardComputeSecond = 0;  // of earning
  std::int64_t perReceiveIntervalTimeMs = 0;
  int minLevelForAutoShowLuckyBagWindow = 0;
  FIELDS(LuckyBagConfig, maxReceiveNumberDaily, diamondRewardNumber, coinRewardComputeSecond,
         perReceiveIntervalTimeMs, minLevelForAutoShowLuckyBagWindow)
};

struct ReturnRewardConfig {
  int coinRewardMinute = 0;  // of offline earning
  int diamond = 0;
  int doubleEarnBuffEffectTime = 0;  // milliseconds
};

class SignInConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<SignInConfigAccessor> INSTANCE{};
  void Init() override;

  const std::vector<SignInRewardConfig>& GetSignInRewardList() const { return signInRewardConfigList; }
  const SignInRewardConfig* GetSignInRewardByDayOffset(int dayOffset) const;
  // The days of a week, from 1. Past the end it is the week before.
  std::vector<const SignInRewardConfig*> GetSignInRewardListByWeek(int week) const;

 private:
  std::vector<SignInRewardConfig> signInRewardConfigList;
};

class ActivitySignInConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<ActivitySignInConfigAccessor> INSTANCE{};
  void Init() override;

  ActivitySignInIdEnum GetActivityIdEnum() const { return signInRewardConfig.activitySignInId; }
  std::int64_t GetActivityStartTimestamp() const { return signInRewardConfig.activityStartTimestamp; }
  std::int64_t GetActivityEndTimestamp() const { return signInRewardConfig.activityEndTimestamp; }
  const std::vector<ActivitySignInConfig::RewardConfig>& GetSignInRewardList() const {
    return signInRewardConfig.rewardConfigList;
  }
  const ActivitySignInConfig::RewardConfig* GetSignInRewardByDayOffset(int dayOffset) const;

 private:
  ActivitySignInConfig signInRewardConfig;
};

class LuckyBagConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<LuckyBagConfigAccessor> INSTANCE{};
  void Init() override;

  int GetMaxReceiveNumberDaily() const { return luckyBagConfig.maxReceiveNumberDaily; }
  int GetDiamondRewardNumber() const { return luckyBagConfig.diamondRewardNumber; }
  int GetCoinRewardComputeSecond() const { return luckyBagConfig.coinRewardComputeSecond; }
  std::int64_t GetPerReceiveIntervalTimeMs() const { return luckyBagConfig.perReceiveIntervalTimeMs; }
  int GetMinLevelForAutoShowLuckyBagWindow() const {
    return luckyBagConfig.minLevelForAutoShowLuckyBagWindow;
  }

 private:
  LuckyBagConfig luckyBagConfig;
};

class ReturnRewardConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<ReturnRewardConfigAccessor> INSTANCE{};

  static constexpr int MAX_RECEIVE_NUM = 2;                         // ever
  static constexpr int MIN_OFFLINE_TIME = 3 * 24 * 60 * 60 * 1000;  // milliseconds; it takes more than that
  static constexpr ReturnRewardConfig REWARD_CONFIG{18, 100, 3600000};

  int GetMaxReceiveNum() const { return MAX_RECEIVE_NUM; }
  int GetMinOfflineTime() const { return MIN_OFFLINE_TIME; }
  const ReturnRewardConfig& GetRewardConfig() const { return REWARD_CONFIG; }
};

}  // namespace Tamber
