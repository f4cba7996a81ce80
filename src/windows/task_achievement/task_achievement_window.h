#pragma once

#include "framework/window_base.h"
#include "kit/tabs.h"

namespace Tamber {

// The tasks of the day and the achievements of a lifetime. It opens with the tasks, and leads to the calendar.
class TaskAchievementWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<Tabs> tabs;
  Ref<Object> taskRedDotImage, achievementRedDotImage;  // something can be taken on the other page
  COMPONENT(TaskAchievementWindow, WindowBase, tabs, taskRedDotImage, achievementRedDotImage)
  METHODS(TaskAchievementWindow, OnCloseBtnClick, OnSignInBtnClick)

  void OnCloseBtnClick() override { Close(); }

  void AddEvent() override;
  void RemoveEvent() override;
  void Remove() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  void OnSignInBtnClick();
  void RefreshRedDot();

  bool hasReceiveReward = false;
};

}  // namespace Tamber
