#pragma once

#include "engine/platform/log.h"
#include "framework/names.h"

namespace Quillon {

// Tells the log about what should not be, and goes on.
class AssertUtil {
 public:
  template <class... Args>
  static void True(bool condition, fmt::format_string<Args...> message, Args&&... paramList) {
    if (!condition) LogError(message, std::forward<Args>(paramList)...);
  }
  template <class... Args>
  static void False(bool condition, fmt::format_string<Args...> message, Args&&... paramList) {
    True(!condition, message, std::forward<Args>(paramList)...);
  }
};

}  // namespace Quillon
