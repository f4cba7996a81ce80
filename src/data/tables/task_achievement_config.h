#pragma once

#include <string>
#include <vector>

#include "data/enums/task_achievement_enums.h"
#include "data/records/item_config.h"
#include "data/tables/abstract_config_accessor.h"

namespace Tamber {

// What tasks and achievements have in common.
struct TaskAchievementConfig {
  int id = 0;
  std::string title;  // language keys
  std::string description;
  std::string icon;
  TaskAchievementCategoryEnum category{};
  TaskAchievementConditionKeyEnum conditionKey{};
  FIELDS(TaskAchievementConfig, id, title, description, icon, category, conditionKey)
};

// A kind of daily task. Both lists belong together: one of the targets, with its reward, is drawn.
struct TaskConfig : TaskAchievementConfig {
  std::vector<int> randomTotalProgressList;
  std::vector<ItemConfig> totalProgressToRewardList;
  FIELDS_OF(TaskConfig, TaskAchievementConfig, randomTotalProgressList, totalProgressToRewardList)

  bool IsSummaryTask() const;       // counts the other tasks
  bool IsUpgradeLevelTask() const;  // can't be done once everything has its highest level
};

struct AchievementConfig : TaskAchievementConfig {
  int requireValue = 0;  // the showroom, star or stage that counts
  int totalProgress = 0;
  ItemConfig reward;
  FIELDS_OF(AchievementConfig, TaskAchievementConfig, requireValue, totalProgress, reward)
};

class TaskAchievementConfigAccessor : public AbstractConfigAccessor {
 public:
  static constexpr Instance<TaskAchievementConfigAccessor> INSTANCE{};
  void Init() override;
  void CheckConfig() const override;

  const TaskConfig* GetTaskConfig(int taskId) const;
  const TaskConfig* GetSummaryTaskConfig() const;
  std::vector<const TaskConfig*> GetAllNotSummaryTaskConfig() const;
  const std::vector<TaskConfig>& GetAllTaskConfig() const { return taskConfigList; }

  // Achievements stand in chains, each harder than the one before.
  const AchievementConfig* GetAchievementConfig(int achievementId) const { return Find(achievementId, 0); }
  const AchievementConfig* GetNextAchievementConfig(int achievementId) const {
    return Find(achievementId, 1);
  }
  const std::vector<std::vector<AchievementConfig>>& GetAllAchievementConfig() const {
    return achievementConfigSquareList;
  }
  int GetAllAchievementNum() const;

 private:
  const AchievementConfig* Find(int achievementId, int stepsOn) const;

  std::vector<TaskConfig> taskConfigList;
  std::vector<std::vector<AchievementConfig>> achievementConfigSquareList;
};

}  // namespace Tamber
