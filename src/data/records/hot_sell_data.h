#pragma once

#include "engine/types/geometry.h"
#include "framework/names.h"

namespace Tamber {

struct HotSellData {
  int hotSellId = 0;  // of the next fever, from 1
  int todayHotSellCount = 0;
  int hotSellDurationTimeLevel = 0;
  std::int64_t lastRefreshTimestampMs = 0;  // of the daily counts
  int needStar = 0;                         // for the next fever
  int curStar = 0;
  std::int64_t lastGetStarTimestamp = 0;
  bool hadInitStarCreate = false;  // the next star is under way:
  int starCreateInterval = 0;      // milliseconds left
  Vec2Int starCreateIntervalRange;
  FIELDS(HotSellData, hotSellId, todayHotSellCount, hotSellDurationTimeLevel, lastRefreshTimestampMs,
         needStar, curStar, lastGetStarTimestamp, hadInitStarCreate, starCreateInterval,
         starCreateIntervalRange)

  float GetPer() const { return PartOf(curStar, needStar); }  // from 0 on; 1 is a fever

  static float PartOf(int current, int needed) {
    if (needed == 0) return 1;
    return std::max(static_cast<float>(current) / static_cast<float>(needed), 0.0f);
  }
};

// Praise fills boxes as stars bring fevers.
struct PraiseData {
  int praiseId = 0;    // the present box, from 1
  int needPraise = 0;  // to fill it
  int curPraise = 0;
  std::int64_t lastGetPraiseTimeMap = 0;
  bool hadInitPraiseCreate = false;
  int praiseCreateInterval = 0;
  Vec2Int praiseCreateIntervalRange;
  std::int64_t lastRefreshTimestampMs = 0;
  int todayOpenBoxCnt = 0;
  int hadNotGetFeatureDishCnt = 0;  // boxes since the last car model
  FIELDS(PraiseData, praiseId, needPraise, curPraise, lastGetPraiseTimeMap, hadInitPraiseCreate,
         praiseCreateInterval, praiseCreateIntervalRange, lastRefreshTimestampMs, todayOpenBoxCnt,
         hadNotGetFeatureDishCnt)

  float GetPer() const { return HotSellData::PartOf(curPraise, needPraise); }
};

}  // namespace Tamber
