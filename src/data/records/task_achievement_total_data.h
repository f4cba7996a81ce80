#pragma once

#include <memory>
#include <vector>

#include "data/enums/task_achievement_enums.h"
#include "data/records/item_config.h"

namespace Tamber {

// A task of today or, never saved, an achievement.
struct TaskAchievementData {
  int id = 0;
  TaskAchievementCategoryEnum category{};
  TaskAchievementConditionKeyEnum conditionKey{};
  TaskAchievementStateEnum state = TaskAchievementStateEnum::UNFINISHED;
  int currentProgress = 0;
  int totalProgress = 0;
  ItemConfig reward;
  FIELDS(TaskAchievementData, id, category, conditionKey, state, currentProgress, totalProgress, reward)

  bool StateEqualTo(TaskAchievementStateEnum other) const { return state == other; }
  bool BelongTo(TaskAchievementCategoryEnum other) const { return category == other; }
  bool KeyEqualTo(TaskAchievementConditionKeyEnum other) const { return conditionKey == other; }
};

// How often something has been done for the achievements.
struct AchievementValueData {
  TaskAchievementCategoryEnum category{};
  TaskAchievementConditionKeyEnum key{};
  int value = 0;
  FIELDS(AchievementValueData, category, key, value)

  bool BelongTo(TaskAchievementCategoryEnum other) const { return category == other; }
  bool KeyEqualTo(TaskAchievementConditionKeyEnum other) const { return key == other; }
};

struct TaskAchievementTotalData {
  std::int64_t lastRefreshTaskTimeStampMs = 0;
  std::vector<std::shared_ptr<TaskAchievementData>> taskDataList;
  std::vector<std::shared_ptr<AchievementValueData>> achievementValueDataList;
  std::vector<int> reachedAchievementId;  // whose rewards were taken
  FIELDS(TaskAchievementTotalData, lastRefreshTaskTimeStampMs, taskDataList, achievementValueDataList,
         reachedAchievementId)
};

}  // namespace Tamber
