#pragma once

#include <map>
#include <string>

#include "engine/types/fields.h"
#include "framework/names.h"

// What is counted about advertisements.
namespace Tamber {

struct AdControlTotalData {
  std::map<std::string, int> rewardAdCount;  // today, by placement
  std::int64_t lastRefreshTimestampMs = 0;
  FIELDS(AdControlTotalData, rewardAdCount, lastRefreshTimestampMs)
};

struct AdPlatformTotalData {
  int adCount = 0;  // today
  int adTotalCount = 0;
  std::int64_t lastRefreshTimestampMs = 0;
  FIELDS(AdPlatformTotalData, adCount, adTotalCount, lastRefreshTimestampMs)
};

struct AdTotalData {
  int totalClickCount = 0;
  int totalShowCount = 0;
  int totalPlaySuccessCount = 0;
  int todayClickCount = 0;
  int todayShowCount = 0;
  int todayPlaySuccessCount = 0;
  std::int64_t lastRefreshTimestampMs = 0;
  FIELDS(AdTotalData, totalClickCount, totalShowCount, totalPlaySuccessCount, todayClickCount, todayShowCount,
         todayPlaySuccessCount, lastRefreshTimestampMs)
};

// The guest who pays for watching one.
struct AdPeopleTotalData {
  int todayComeGuestCount = 0;
  bool todayFirstShow = false;   // the day's first merchant has come
  int todayLeaveGuestCount = 0;  // guests since the last draw
  int getRewardCount = 0;        // today
  std::int64_t lastRefreshTimestampMs = 0;
  int rewardCoinLevel = 0;
  FIELDS(AdPeopleTotalData, todayComeGuestCount, todayFirstShow, todayLeaveGuestCount, getRewardCount,
         lastRefreshTimestampMs, rewardCoinLevel)
};

// As the operations server sends it for the native side.
struct SplashAdConfig {
  bool canShow = false;
  std::int64_t showInterval = 0;
  FIELDS(SplashAdConfig, canShow, showInterval)
};

}  // namespace Tamber
