#pragma once

#include <cstdint>

#include "data/enums/racing_enums.h"
#include "engine/types/geometry.h"

namespace Tamber {

struct RacingModuleConfig {
  static constexpr const char* SHOW_NAME_KEY = "racing_car_scene_name";  // the garage
  // Who comes in behind that rank gets the first tip, others the second.
  static constexpr int CONTEST_HIGHEST_RANK_FOR_NOT_TIP_UPGRADE_RACING_CAR = 1;
  static constexpr const char* CONTEST_FAIL_TIP_UPGRADE_CAR_DESC_KEY =
      "racing_car_contest_fail_tip_upgrade_car";
  static constexpr const char* CONTEST_WIN_TIP_UPGRADE_TROPHY_DESC =
      "racing_car_contest_win_tip_upgrade_trophy";
  static constexpr int DEFAULT_INVALID_CONTEST_ID = -1;

  // Where the slider must be stopped; the other half of it mirrors this one.
  static constexpr float BAD_MIN = 0.0f, BAD_MAX = 0.275f;
  static constexpr float NORMAL_MIN = 0.275f, NORMAL_MAX = 0.425f;
  static constexpr float GOOD_MIN = 0.425f, GOOD_MAX = 0.475f;
  static constexpr float PERFECT_MIN = 0.475f, PERFECT_MAX = 0.5f;
  // What that is worth.
  static constexpr float BAD_ACCURACY = 0.0f;
  static constexpr float NORMAL_ACCURACY = 0.5f;
  static constexpr float GOOD_ACCURACY = 1.0f;
  static constexpr float PERFECT_ACCURACY = 1.5f;
  static constexpr std::int64_t sliderMoveTimeNormalMs = 6000;  // one sweep, before the difficulty
  static constexpr int START_NEED_COUNT_DOWN = 3;

  static constexpr int RACING_CAR_MAX_DISPLAY_LIMIT_ATTRIBUTE_VALUE = 600;  // a full bar
  static constexpr int UPGRADE_COST_CAR_PART_NUM = 1;
  static constexpr Vec2Int UPGRADE_ATTRIBUTE_RANGE{1, 3};  // points gained
  // What comes back in place of the points when a part can't be built in.
  static constexpr int UPGRADE_FAIL_ALREADY_MAX = -1;
  static constexpr int UPGRADE_FAIL_CAR_PART_NOT_ENOUGH = -2;
  static constexpr int UPGRADE_FAIL_INVALID_CAR_PART_ID = -3;
  static constexpr int UPGRADE_FAIL_COIN_NOT_ENOUGH = -4;

  // Gifts of parts: how many, how often for free, and how one kind counts for the other.
  static constexpr Vec2Int NORMAL_SUPPORT_REWARD_CAR_PART_NUM_RANGE{2, 6};
  static constexpr int NORMAL_SUPPORT_FREE_RECEIVE_INTERVAL_MS = 3 * 60 * 60 * 1000;
  static constexpr Vec2Int SPECIAL_SUPPORT_REWARD_CAR_PART_NUM_RANGE{6, 18};
  static constexpr auto SPECIAL_SUPPORT_DEFAULT_SELECT_PART_ID = RacingCarPartIdEnum::SUPER_ENGINE;
  static constexpr int SPECIAL_SUPPORT_NUM_TO_NORMAL_SUPPORT_NUM_RATE = 4;

  static RacingGradeEnum GetGradeBySliderValue(float v);
  static float GetAccuracyByGrade(RacingGradeEnum gradeEnum);                 // throws std::invalid_argument
  static constexpr float GetSliderMoveTimeTimeByDifficulty(int difficulty) {  // seconds for one sweep
    return static_cast<float>(sliderMoveTimeNormalMs) / 1000 / static_cast<float>(difficulty + 3);
  }
};

}  // namespace Tamber
