/*
 * Loads the tables of tasks and achievements from JSON and answers lookups in them. Tasks are one
 * flat list, achievements a list of chains. The lookups give pointers into these lists, so Init
 * has to run first, and loading again would leave earlier pointers dangling. CheckConfig only logs
 * what doesn't fit together and changes nothing.
 */
#include "data/tables/task_achievement_config.h"

#include <set>

#include "data/lookup.h"
#include "engine/types/make_instance.h"
#include "framework/config_util.h"
#include "framework/res_config_path_config.h"

// Instantiated here, where make_instance.h is included, so that users of the header needn't
// include it.
template class engine::Instance<Tamber::TaskAchievementConfigAccessor>;

namespace Tamber {

using Key = TaskAchievementConditionKeyEnum;

bool TaskConfig::IsSummaryTask() const { return conditionKey == Key::FINISH_TASK; }

bool TaskConfig::IsUpgradeLevelTask() const {
  // Relies on the order of the enum: any key placed between these two bounds counts as an upgrade
  // task too.
  return (conditionKey >= Key::UPGRADE_CAR_LEVEL && conditionKey <= Key::UPGRADE_OFFLINE_EARNING_LEVEL) ||
         conditionKey == Key::UPGRADE_CAR_MODEL;
}

void TaskAchievementConfigAccessor::Init() {
  taskConfigList = ConfigUtil::LoadJson<std::vector<TaskConfig>>(ResConfigPathConfig::TASK);
  achievementConfigSquareList =
      ConfigUtil::LoadJson<std::vector<std::vector<AchievementConfig>>>(ResConfigPathConfig::ACHIEVEMENT);
}

const TaskConfig* TaskAchievementConfigAccessor::GetTaskConfig(int taskId) const {
  return FindBy(taskConfigList, &TaskConfig::id, taskId);
}

const TaskConfig* TaskAchievementConfigAccessor::GetSummaryTaskConfig() const {
  // The same test splits the table in two: true finds the summary task here, false collects the
  // others below.
  return FindBy(taskConfigList, &TaskConfig::IsSummaryTask, true);
}

std::vector<const TaskConfig*> TaskAchievementConfigAccessor::GetAllNotSummaryTaskConfig() const {
  return FilterBy(taskConfigList, &TaskConfig::IsSummaryTask, false);
}

const AchievementConfig* TaskAchievementConfigAccessor::Find(int achievementId, int stepsOn) const {
  for (const std::vector<AchievementConfig>& chain : achievementConfigSquareList) {
    if (const AchievementConfig* found = FindBy(chain, &AchievementConfig::id, achievementId)) {
      // The pointer's distance from the start is the index in the chain. With the id at index 2
      // and stepsOn 1, entry 3 is asked for; a step stays within its chain and doesn't run on into
      // the next.
      return EntryAt(chain, static_cast<int>(found - chain.data()) + stepsOn);
    }
  }
  return nullptr;
}

int TaskAchievementConfigAccessor::GetAllAchievementNum() const {
  std::size_t number = 0;
  for (const auto& chain : achievementConfigSquareList) number += chain.size();
  return static_cast<int>(number);
}

void TaskAchievementConfigAccessor::CheckConfig() const {
  std::set<int> taskIds, achievementIds;
  for (std::size_t i = 0; i < taskConfigList.size(); ++i) {
    const TaskConfig& task = taskConfigList[i];
    // The insertion fails for an id already seen, so repeats are logged and the first one isn't.
    if (!taskIds.insert(task.id).second) LogWarning("TaskConfig id=[{0}], id 重复", task.id);
    if (task.randomTotalProgressList.size() != task.totalProgressToRewardList.size()) {
      LogWarning("TaskConfig index=[{0}] randomTotalProgressList and totalProgressToRewardList 长度不一致",
                 i);
    }
  }
  // One set serves all chains, because Find stops at the first chain with the id: a repeat in a
  // later chain could not be reached by its id.
  for (const auto& chain : achievementConfigSquareList) {
    for (const AchievementConfig& achievement : chain) {
      if (!achievementIds.insert(achievement.id).second) {
        LogWarning("AchievementConfig id=[{0}], id 重复", achievement.id);
      }
    }
  }
}

}  // namespace Tamber
