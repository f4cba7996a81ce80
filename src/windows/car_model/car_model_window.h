#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "engine/ui/scroll_view.h"
#include "framework/window_base.h"
#include "windows/car_model/car_model_group_view.h"

namespace Tamber {

// The collection: all car models in their groups, the fullest group first.
class CarModelWindow : public WindowBase, public IHasCloseBtn {
 public:
  inline static Ref<CarModelWindow> instance;
  Ref<LocalizationText> modelNumText;
  Ref<ScrollView> dishScrollRect;
  Ref<LayoutGroup> dishLayoutGroup;
  COMPONENT(CarModelWindow, WindowBase, modelNumText, dishScrollRect, dishLayoutGroup)
  METHODS(CarModelWindow, OnCloseBtnClick)

  // A model that was won since the collection was last looked at. Its group is shown first.
  static void AddNewUnlockFeatureDishId(int id) { newUnlockCarModelIdList.push_back(id); }
  static bool CheckIsNewUnlockFeatureDish(int id);

  void ScrollToGroupView(CarModelGroupIdEnum groupId);
  void RefreshGroupView();  // arranges the models of all groups anew
  static void ShowUnlockTipsToast();
  void OnCloseBtnClick() override { Close(); }

  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override { newUnlockCarModelIdList.clear(); }
  int GetUsedSortOrder() const override { return 3; }

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::FADE; }

 private:
  Routine ShowGroups();
  void ShowNewest();

  static inline std::vector<int> newUnlockCarModelIdList;
};

}  // namespace Tamber
