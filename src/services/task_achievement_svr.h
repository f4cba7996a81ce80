#pragma once

#include "data/records/task_achievement_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber::inline Service {

// The tasks of the day and the achievements.
class TaskAchievementSvr : public RecordSvr<TaskAchievementTotalData> {
 public:
  static constexpr Instance<TaskAchievementSvr> INSTANCE{};
  TaskAchievementSvr() : RecordSvr(StorageKeyConfig::TASK_ACHIEVEMENT) {}

  using DataPtr = std::shared_ptr<TaskAchievementData>;
  void AddProcess(TaskAchievementCategoryEnum /*category*/, TaskAchievementConditionKeyEnum /*conditionKey*/,
                  int /*increase*/) {}
  const std::vector<DataPtr>& GetAllTaskData() { return data.taskDataList; }
  std::vector<DataPtr> GetAllAchievementData() { return {}; }
  int GetTaskFinishCount() { return 0; }
  int GetAchievementFinishCount() { return 0; }
  int GetTaskAndAchievementFinishCount() { return 0; }
  int GetAllReachAchievementCount() { return 0; }
  int GetAchievementValue(TaskAchievementCategoryEnum /*category*/, TaskAchievementConditionKeyEnum /*key*/) {
    return 0;
  }
  bool CheckFunctionUnlock(TaskAchievementConditionKeyEnum /*key*/) { return false; }
  bool ReceiveTaskReward(int /*id*/) { return false; }
  bool ReceiveAchievementReward(int /*id*/) { return false; }
};

}  // namespace Tamber::inline Service
