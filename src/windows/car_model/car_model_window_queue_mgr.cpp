#include "windows/car_model/car_model_window_queue_mgr.h"

#include <deque>

#include "effects/effect_mgr.h"
#include "services/car_model_svr.h"
#include "shell/window_mgr.h"
#include "windows/car_model/car_model_unlock_window.h"
#include "windows/car_model/car_model_upgrade_window.h"

namespace Tamber {

namespace {

struct Success {
  int carModelId;
  int starBefore;  // 0: the model is new
};

WindowBase* ShowWindow(const Success& success) {
  if (success.starBefore > 0) {
    auto* window = WindowMgr::instance->Show<CarModelUpgradeWindow>(1);
    window->Init(success.carModelId, success.starBefore);
    return window;
  }
  auto* window = WindowMgr::instance->Show<CarModelUnlockWindow>(1);
  window->Init(success.carModelId);
  return window;
}

// The next window waits until the model has come to its place.
void Celebrate(std::deque<Success> successes) {
  if (successes.empty()) return;
  const Success success = successes.front();
  successes.pop_front();
  AfterClose(ShowWindow(success), [success, successes] {
    EffectMgr::instance->PlayCarModelFlyToHomeBtn(
        success.carModelId, {0, 0}, [successes] { Celebrate(successes); }, FlyTypeEnum::UI_TO_UI,
        SortingLayerEnum::WINDOW_EFFECT);
  });
}

}  // namespace

void CarModelWindowQueueMgr::StartCarModelUnlockAndUpgradeQueue() {
  std::deque<Success> successes;
  for (int id : CarModelSvr::INSTANCE->GetNewUnlockCarModelIdListAndReset(true)) successes.push_back({id, 0});
  for (const auto& [id, star] : CarModelSvr::INSTANCE->GetNewUpgradeStarCarModelIdDictAndReset(true)) {
    successes.push_back({id, star});
  }
  Celebrate(std::move(successes));
}

std::vector<int> CarModelWindowQueueMgr::GetHadShowWindowCarModelList() {
  std::vector<int> ids = CarModelSvr::INSTANCE->GetNewUnlockCarModelIdListAndReset(false);
  for (const auto& [id, star] : CarModelSvr::INSTANCE->GetNewUpgradeStarCarModelIdDictAndReset(false)) {
    ids.push_back(id);
  }
  return ids;
}

void CarModelWindowQueueMgr::ResetCarModel() {
  CarModelSvr::INSTANCE->GetNewUnlockCarModelIdListAndReset(true);
  CarModelSvr::INSTANCE->GetNewUpgradeStarCarModelIdDictAndReset(true);
}

}  // namespace Tamber
