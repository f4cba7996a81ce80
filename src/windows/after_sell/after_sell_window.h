#pragma once

#include <map>
#include <vector>

#include "framework/window_base.h"
#include "windows/after_sell/after_sell_car_lane_item.h"
#include "windows/after_sell/after_sell_demand_item_in_scene.h"
#include "windows/after_sell/after_sell_window_tutorial.h"

namespace Tamber {

// The workshop behind the showrooms: a lane for each car that came back, and below them all that one needs to
// mend and wash. It only shows what AfterSellSvr does. The showrooms stand still meanwhile.
class AfterSellWindow : public WindowBase, public IHasCloseBtn {
 public:
  inline static Ref<AfterSellWindow> instance;
  Ref<Object> demandItemsParent;
  std::vector<Ref<AfterSellCarLaneItem>> carLaneItemList;  // in the order of the table
  Ref<Object> cashTable;
  Ref<AfterSellWindowTutorial> afterSellWindowTutorial;
  Ref<Object> laneParent;  // the room for them
  COMPONENT(AfterSellWindow, WindowBase, demandItemsParent, carLaneItemList, cashTable,
            afterSellWindowTutorial, laneParent)
  METHODS(AfterSellWindow, OnCloseBtnClick)

  int GetUsedSortOrder() const override { return 5; }

  void OnCloseBtnClick() override { Close(); }
  void OnDemandItemInSceneClick(AfterSellDemandItemInScene* itemInScene);
  // One that lies there, or null.
  AfterSellDemandItemInScene* GetShowingDemandItemInSceneByType(int propId) const;

  void OnStart() override;
  void OnFrame() override;
  void OnDestroy() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::FADE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::FADE; }

 private:
  void BuildShelf();
  void ShowDemandItems(int extraNum);

  std::vector<AfterSellDemandItemInScene*> allDemandItemInSceneList;
  std::map<int, DemandItemInSceneDisplayCtrl> demandItemDisplayCtrlMap;
  float spreadHeight = 0;  // of the room when the lanes were last spread
};

}  // namespace Tamber
