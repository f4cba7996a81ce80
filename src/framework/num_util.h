#pragma once

#include <functional>
#include <string>

#include "engine/time/routine.h"
#include "engine/ui/label.h"
#include "framework/big_number.h"

namespace Quillon {

// Small helpers around numbers on labels, and routines that let a label count to its new number.
class NumUtil {
 public:
  static constexpr float EPS = 1e-8f;
  static constexpr BigNumber ANI_TIME = 1.5;          // seconds in which a sum is counted up
  static constexpr BigNumber DEFAULT_TIME = 0.02;     // seconds between two steps of a count, at least
  static constexpr float RACING_DEFAULT_TIME = 0.1f;  // of a race time

  static bool IsZero(float f) { return -EPS <= f && f <= EPS; }
  static bool IsZero(double d) { return IsZero(static_cast<float>(d)); }
  static bool IsInteger(const std::string& valStr);  // a sign and digits, both of which may be missing
  template <class T>
  static bool InRangeInclude(const T& val, const T& low, const T& high) {
    return low <= val && val <= high;
  }
  static std::string ConvertNumber(std::int64_t num);  // 9999, 12.3k, 4.5m, 10.0b

  // Start them on a component. They count in aniTime seconds, end on endNum and call `complete`. A number
  // that gets smaller is counted down only with decreaseEnable; without it the label keeps the start.
  using Complete = std::function<void()>;
  static Routine RefreshTextAnim(Ref<Label> text, BigNumber startNum, BigNumber endNum, float aniTime,
                                 bool decreaseEnable, std::string prefix = "", std::string suffix = "",
                                 Complete complete = nullptr);
  static Routine RefreshCarExtraSellTextAnim(Ref<Label> text, BigNumber startNum, BigNumber endNum,
                                             float aniTime, bool decreaseEnable, Complete complete = nullptr);
  // Milliseconds, shown as 1'05.43.
  static Routine RefreshRacingTimeTextAnim(Ref<Label> text, float startNum, float endNum, float aniTime,
                                           bool decreaseEnable, std::string prefix = "",
                                           std::string suffix = "", Complete complete = nullptr);
};

}  // namespace Quillon
