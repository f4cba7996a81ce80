#pragma once

#include "kit/row_list.h"

namespace Tamber {

// The page of today's tasks.
class DailyTaskView : public Component {
 public:
  Ref<RowList> list;
  COMPONENT(DailyTaskView, Component, list)

  void OnStart() override;

 private:
  void UpdateDailyTaskView();
};

// The page of the achievements whose features are open.
class AchievementView : public Component {
 public:
  Ref<RowList> list;
  COMPONENT(AchievementView, Component, list)

  void OnStart() override;

 private:
  void UpdateAchievementView();
};

}  // namespace Tamber
