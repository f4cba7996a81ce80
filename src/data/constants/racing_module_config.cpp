/*
 * Grades the point where the slider was stopped, then turns that grade into an accuracy value.
 */
#include "data/constants/racing_module_config.h"

#include <stdexcept>

#include "engine/platform/log.h"

namespace Tamber {

RacingGradeEnum RacingModuleConfig::GetGradeBySliderValue(float v) {
  // Folds the upper half onto the lower: 0.8 becomes 0.2 and is BAD, 0.53 becomes 0.47 and is
  // GOOD. Values below 0 or above 1 end up negative.
  const float fromEnd = v > PERFECT_MAX ? 1 - v : v;
  if (fromEnd < BAD_MIN) {
    LogWarning("没有处理到的数据，请检查代码");
    return RacingGradeEnum::BAD;
  }
  // The tests rise, so a shared limit goes to the lower grade: exactly 0.275 is BAD.
  if (fromEnd <= BAD_MAX) return RacingGradeEnum::BAD;
  if (fromEnd <= NORMAL_MAX) return RacingGradeEnum::NORMAL;
  if (fromEnd <= GOOD_MAX) return RacingGradeEnum::GOOD;
  return RacingGradeEnum::PERFECT;
}

float RacingModuleConfig::GetAccuracyByGrade(RacingGradeEnum gradeEnum) {
  switch (gradeEnum) {
    case RacingGradeEnum::BAD:
      return BAD_ACCURACY;
    case RacingGradeEnum::NORMAL:
      return NORMAL_ACCURACY;
    case RacingGradeEnum::GOOD:
      return GOOD_ACCURACY;
    case RacingGradeEnum::PERFECT:
      return PERFECT_ACCURACY;
  }
  throw std::invalid_argument("gradeEnum: " + std::to_string(static_cast<int>(gradeEnum)));
}

}  // namespace Tamber
