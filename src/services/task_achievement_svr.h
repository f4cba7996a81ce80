#pragma once

#include "data/records/task_achievement_total_data.h"
#include "services/abstract_svr.h"

namespace Tamber {
struct AchievementConfig;
struct TaskConfig;

// The tasks of the day, a summary task that counts them, and the achievements of a lifetime. Both advance by
// what the rest of the game reports, and pay when the player collects them. Tasks that are finished but not
// collected at midnight are paid then.
class TaskAchievementSvr : public RecordSvr<TaskAchievementTotalData> {
 public:
  static constexpr Instance<TaskAchievementSvr> INSTANCE{};
  TaskAchievementSvr() : RecordSvr(StorageKeyConfig::TASK_ACHIEVEMENT) {}

  using DataPtr = std::shared_ptr<TaskAchievementData>;

  void PostInit() override;

  // Reports that something was done that often.
  void AddProcess(TaskAchievementCategoryEnum category, TaskAchievementConditionKeyEnum key, int increase);

  const std::vector<DataPtr>& GetAllTaskData() const { return data.taskDataList; }  // the summary task last
  const std::vector<DataPtr>& GetAllAchievementData() const { return achievementDataList; }
  // Waiting to be collected.
  int GetTaskFinishCount() const;
  int GetAchievementFinishCount() const;
  int GetTaskAndAchievementFinishCount() const { return GetTaskFinishCount() + GetAchievementFinishCount(); }
  int GetAllReachAchievementCount() const { return static_cast<int>(data.reachedAchievementId.size()); }
  int GetAchievementValue(TaskAchievementCategoryEnum category, TaskAchievementConditionKeyEnum key);
  // Whether the open showrooms have the feature that such a task is about.
  bool CheckFunctionUnlock(TaskAchievementConditionKeyEnum key) const;

  bool ReceiveTaskReward(int id);
  bool ReceiveAchievementReward(int id);

 private:
  void AfterLoad() override;
  void CheckNeedRefreshNewTask();
  void RefreshNewTask();
  std::vector<DataPtr> RandomNewDailyTask(int number) const;
  void FixSummaryTaskData();
  void CountGainedCarLevels();
  DataPtr GetSummaryTaskData() const;
  void AddSummaryTaskDataProgress();

  void InitAchievementData();
  DataPtr CreateAchievementData(const AchievementConfig& config);
  int ComputeAchievementProgress(const AchievementConfig& config);
  AchievementValueData& GetAchievementValueData(TaskAchievementCategoryEnum category,
                                                TaskAchievementConditionKeyEnum key);

  std::vector<DataPtr> achievementDataList;  // the present step of each chain
};

}  // namespace Tamber
