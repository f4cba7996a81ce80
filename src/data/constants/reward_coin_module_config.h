#pragma once

#include <array>

#include "data/lookup.h"
#include "engine/platform/log.h"

namespace Tamber {

// The coins that a feature pays can be raised with diamonds, from level 0 to 20.
template <class Config>
struct RewardCoinUpgrade {
  static constexpr std::array UPGRADE_REWARD_COIN_COST_DIAMOND_LIST{0,    100,  200,  300,  400,  500,  600,
                                                                    700,  800,  900,  1000, 1200, 1400, 1600,
                                                                    1800, 2000, 2200, 2400, 2600, 2800, 3000};

  static int GetUpgradeRewardCoinProfit(int level) {  // in percent
    return Checked(Config::UPGRADE_REWARD_COIN_PROFIT_LIST, level);
  }
  static int GetUpgradeRewardCoinCostDiamond(int level) {  // from this level to the next
    return Checked(UPGRADE_REWARD_COIN_COST_DIAMOND_LIST, level + 1);
  }
  static bool CheckRewardCoinLevelReachMax(int level) {
    return level >= static_cast<int>(Config::UPGRADE_REWARD_COIN_PROFIT_LIST.size()) - 1;
  }

 private:
  static int Checked(const std::array<int, 21>& list, int level) {
    if (level >= static_cast<int>(list.size())) LogError("invalid level:{0}", level);
    return NearestValue(list, level);
  }
};

struct ExploreModuleConfig : RewardCoinUpgrade<ExploreModuleConfig> {
  static constexpr int UNLOCK_UPGRADE_REWARD_COIN_SCENE_ID = 4;
  static constexpr std::array UPGRADE_REWARD_COIN_PROFIT_LIST{
      0, 15, 30, 45, 60, 75, 90, 105, 120, 135, 150, 165, 180, 195, 210, 225, 240, 255, 270, 285, 300};
  static constexpr int MAX_CAN_EXPLORE_COUNT = 2;                         // chances kept
  static constexpr int ADD_EXPLORE_COUNT_NEED_TIME = 4 * 60 * 60 * 1000;  // for one more
  static constexpr int PER_DAY_AD_EXPLORE_COUNT = 5;
};

// The guest who pays for watching an advertisement.
struct AdPeopleModuleConfig : RewardCoinUpgrade<AdPeopleModuleConfig> {
  static constexpr int UNLOCK_UPGRADE_REWARD_COIN_SCENE_ID = 3;
  static constexpr std::array UPGRADE_REWARD_COIN_PROFIT_LIST{
      0, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 110, 120, 130, 140, 150, 160, 170, 180, 190, 200};
  static constexpr int MIN_CAN_SHOW_SCENE_ID = 3;
  static constexpr int FIRST_SHOW_NEED_COME_PEOPLE = 10;   // the day's first comes with this guest
  static constexpr int CHECK_SHOW_NEED_LEAVE_PEOPLE = 70;  // later ones after so many have left
  static constexpr float CHECK_SHOW_PERCENT = 1.1f;        // from 0 to 1: always
  static constexpr int AD_PEOPLE_MAX_SHOW_COUNT = 3;       // at once
  static constexpr int REWARD_DIAMOND_AD_PEOPLE_MAX_SHOW_COUNT = 1;
  static constexpr int AD_PEOPLE_MAX_REWARD_COUNT = 99999;  // a day
  static constexpr int UNLOCK_SCENE_SHOW_NEED_WAIT_COUNT = 4;
  static constexpr std::array EVERY_SCENE_UNLOCK_SHOW_PEOPLE_COUNT_LIST{0, 0, 1, 1, 2, 2, 2, 2, 2, 2};
};

}  // namespace Tamber
