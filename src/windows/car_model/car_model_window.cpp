#include "windows/car_model/car_model_window.h"

#include <algorithm>

#include "engine/objects/template.h"
#include "services/car_model_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void CarModelWindow::OnCreate() {
  WindowBase::OnCreate();
  instance = this;
}

void CarModelWindow::OnStart() {
  modelNumText->SetKeyWithNonLocalizationParam(
      "car_model_collected",
      {std::to_string(CarModelSvr::INSTANCE->GetAllUnlockCarModelData().size()),
       std::to_string(CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfig().size())});
  StartRoutine(ShowGroups());
}

// One in each frame, so that the window opens at once.
Routine CarModelWindow::ShowGroups() {
  const auto dict = CarModelConfigAccessor::INSTANCE->GetAllCarModelDetailConfigDictGroupByGroupId();
  std::vector groups(dict.begin(), dict.end());
  std::ranges::stable_sort(groups, std::greater(), [](const auto& group) {
    return std::ranges::count_if(group.second, [](const CarModelDetailConfig* config) {
      return CarModelSvr::INSTANCE->CheckCarModelIsUnlock(config->id);
    });
  });
  for (const auto& [groupId, configList] : groups) {
    Instantiate<CarModelGroupView>("Prefab/Window/CarModel/CarModelGroupView", &dishLayoutGroup->GetObject())
        ->Init(groupId, configList);
    co_await NextFrame();
  }
  ShowNewest();
}

void CarModelWindow::ShowNewest() {
  if (newUnlockCarModelIdList.empty()) return;
  const auto* newest =
      CarModelConfigAccessor::INSTANCE->GetCarModelDetailConfigByCarModelId(newUnlockCarModelIdList.back());
  if (newest) ScrollToGroupView(newest->groupId);
}

bool CarModelWindow::CheckIsNewUnlockFeatureDish(int id) {
  return std::ranges::find(newUnlockCarModelIdList, id) != newUnlockCarModelIdList.end();
}

void CarModelWindow::RefreshGroupView() {
  for (auto* view : dishLayoutGroup->GetObject().AllBelow<CarModelGroupView>()) {
    view->RefreshCollectDataAndView();
  }
}

void CarModelWindow::ShowUnlockTipsToast() {
  WindowMgr::instance->ShowTipsToast("car_model_unlock_tip", true, 1);
}

void CarModelWindow::ScrollToGroupView(CarModelGroupIdEnum groupId) {
  dishLayoutGroup->Rebuild();
  for (const auto* view : dishLayoutGroup->GetObject().AllBelow<CarModelGroupView>()) {
    if (view->GetGroupId() != groupId) continue;
    const float room = dishLayoutGroup->GetObject().GetRect()->GetSize().y -
                       dishScrollRect->GetObject().GetRect()->GetSize().y;
    const Rect& rect = *view->GetObject().GetRect();
    const float above = -view->GetObject().LocalPosition().y - rect.GetSize().y / 2;
    dishScrollRect->SetNormalizedPosition({0, room > 0 ? std::clamp(1 - above / room, 0.0f, 1.0f) : 1});
  }
}

}  // namespace Tamber
