/*
 * Numbers the share platforms from 1 and turns each into a text, with a logged fallback for other
 * numbers.
 */
#pragma once

#include <string>

#include "engine/platform/log.h"
#include "framework/names.h"

namespace Quillon {

ENUMERATION(SharePlatformEnum, WX = 1, WX_CIRCLE, QQ, WB)

struct SharePlatformEnumUtil {
  static std::string ToShowStr(SharePlatformEnum sharePlatformEnum) {
    switch (sharePlatformEnum) {
      case SharePlatformEnum::WX:
        return "WX";
      case SharePlatformEnum::WX_CIRCLE:
        return "WXCircle";
      case SharePlatformEnum::QQ:
        return "QQ";
      case SharePlatformEnum::WB:
        return "WB";
    }
    // Reached only by a number outside the enumeration, such as a 0 that was cast to it.
    LogError("unknown type:{0}", static_cast<int>(sharePlatformEnum));
    return "unknown";
  }
};

}  // namespace Quillon
