#include "windows/after_sell/after_sell_window.h"

#include "app/analysis_mgr.h"
#include "app/events/feature_events.h"
#include "engine/platform/log.h"
#include "engine/ui/rect.h"
#include "framework/extend_util.h"
#include "services/after_sell_svr.h"

namespace Tamber {

void AfterSellWindow::OnStart() {
  const auto& laneConfigList = AfterSellConfigAccessor::INSTANCE->GetAllLaneConfig();
  BuildShelf();
  if (laneConfigList.size() != carLaneItemList.size()) {
    LogError("after sell config num error");
    return Close();
  }
  instance = this;
  ShowDemandItems(AfterSellModuleConfig::INIT_DEMAND_ITEM_EXTRA_DISPLAY_NUM);
  // Before the lanes do, which then point at what lies there.
  AfterSellEventHolder::ACCEPT_GUEST_ORDER.AddListener(
      this, [this](int) { ShowDemandItems(AfterSellModuleConfig::REFRESH_DEMAND_ITEM_EXTRA_DISPLAY_NUM); });
  for (std::size_t i = 0; i < laneConfigList.size(); ++i) carLaneItemList[i]->Init(laneConfigList[i], this);
}

void AfterSellWindow::OnDestroy() {
  if (instance == this) instance = nullptr;
}

// ---- The shelf ----

void AfterSellWindow::BuildShelf() {
  allDemandItemInSceneList = demandItemsParent->AllBelow<AfterSellDemandItemInScene>(true);
  for (AfterSellDemandItemInScene* item : allDemandItemInSceneList) {
    demandItemDisplayCtrlMap[static_cast<int>(item->propId)].AddItem(item);
    item->GetObject().SetActive(false);
  }
}

// All that is asked for lies there, and some other things. To find it is the player's part.
void AfterSellWindow::ShowDemandItems(int extraNum) {
  std::map<int, int> demands;
  for (const auto& lane : AfterSellConfigAccessor::INSTANCE->GetAllLaneConfig()) {
    const auto guest = AfterSellSvr::INSTANCE->GetGuestData(lane.id);
    if (!guest || guest->state != AfterSellGuestStateEnum::WAIT_SATISFY_DEMAND) continue;
    for (const ItemConfig& demand : guest->demandList) ++demands[demand.id];
  }
  for (const auto& [propId, number] : demands) {
    const auto things = demandItemDisplayCtrlMap.find(propId);
    if (things != demandItemDisplayCtrlMap.end()) things->second.RandomShowItemByNum(number);
  }
  ExtendUtil::Shuffle(allDemandItemInSceneList);
  for (int i = 0; i < extraNum && std::cmp_less(i, allDemandItemInSceneList.size()); ++i) {
    allDemandItemInSceneList[static_cast<std::size_t>(i)]->Show();
  }
}

AfterSellDemandItemInScene* AfterSellWindow::GetShowingDemandItemInSceneByType(int propId) const {
  const auto found = std::ranges::find_if(allDemandItemInSceneList, [=](const auto* item) {
    return static_cast<int>(item->propId) == propId && item->isShowing();
  });
  return found == allDemandItemInSceneList.end() ? nullptr : *found;
}

void AfterSellWindow::OnDemandItemInSceneClick(AfterSellDemandItemInScene* itemInScene) {
  AnalysisMgr::SendUserBehaviorEvent("ClickAfterSellProp");
  const auto succeed = [&](int laneId) {
    const auto& lanes = AfterSellConfigAccessor::INSTANCE->GetAllLaneConfig();
    const auto lane = std::ranges::find(lanes, laneId, &AfterSellConfig::LaneConfig::id) - lanes.begin();
    carLaneItemList[static_cast<std::size_t>(lane)]->OnPickDemandItemInScene(*itemInScene);
    itemInScene->Hide();
  };
  AfterSellSvr::INSTANCE->PickProp(itemInScene->GetItemConfig(), succeed, [itemInScene] {
    LogWarning("pick up fail");
    itemInScene->Refuse();
  });
}

// ---- Room ----

// High screens give the lanes more room.
void AfterSellWindow::OnFrame() {
  const float height = laneParent->GetRect()->GetSize().y;
  if (height == spreadHeight) return;
  spreadHeight = height;
  const float laneHeight = height / static_cast<float>(carLaneItemList.size());
  for (std::size_t i = 0; i < carLaneItemList.size(); ++i) {
    carLaneItemList[i]->SetHeight(laneHeight);
    carLaneItemList[i]->GetObject().GetRect()->SetAnchoredPosition({0, -laneHeight * static_cast<float>(i)});
  }
}

}  // namespace Tamber
