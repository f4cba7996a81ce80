/*
 * Tracks the search for easter eggs: clues in progress, hints used and eggs opened. An unopened
 * egg has a record with its clues, while an opened one is kept as a bare id.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Tamber {

struct ClueData {
  int id = 0;
  int currentProgress = 0;
  FIELDS(ClueData, id, currentProgress)
};

// An egg that isn't open yet.
struct EasterEggData {
  int id = 0;
  // Only clues under way carry a progress; finished ones need just their id in the list below.
  std::vector<std::shared_ptr<ClueData>> clueDataList{};  // under way
  std::vector<int> finishClueIdList{};
  FIELDS(EasterEggData, id, clueDataList, finishClueIdList)
};

struct EasterEggTotalData {
  int normalHammerNumber = 0;
  int todayFreeHintNumber = 0;
  int todayAdHintNumber = 0;
  std::vector<int> hintClueIdList;
  // Belongs to the two daily hint counts; the hammers aren't counted by day.
  std::int64_t lastRefreshTimestampMs = 0;
  std::vector<std::shared_ptr<EasterEggData>> easterEggDataList;
  std::vector<int> receiveEasterEggIdList;  // opened
  FIELDS(EasterEggTotalData, normalHammerNumber, todayFreeHintNumber, todayAdHintNumber, hintClueIdList,
         lastRefreshTimestampMs, easterEggDataList, receiveEasterEggIdList)
};

}  // namespace Tamber
