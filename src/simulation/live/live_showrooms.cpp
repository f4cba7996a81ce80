#include "simulation/live/live_showrooms.h"

#include "app/events/user_events.h"
#include "app/game_views.h"
#include "data/skeleton_data_loader.h"
#include "data/tables/car_config_accessor.h"
#include "effects/effect_mgr.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/platform/resources.h"
#include "framework/click_mask.h"
#include "framework/json_util.h"
#include "scene/entrance/guest_line_up_mgr.h"
#include "scene/kitchen/kitchen_mgr.h"
#include "services/car_svr.h"
#include "services/hot_sell_svr.h"
#include "shell/object_mgr.h"

namespace Tamber {

LiveShowrooms::LiveShowrooms(HeadlessGame& theGame) : game(theGame) {
  JsonUtil::ToObject<SkeletonDataLoader>(*ReadResource(SkeletonDataLoader::PATH))->LoadAllData();
  root = World::Current().Make("showrooms");
  root->AddChild("ObjectMgr")->Add<ObjectMgr>();
  Instantiate("Prefab/TextureMgr", root);
  Instantiate("Prefab/Audio/AudioMgr", root);
  Object* effects = root->AddChild("EffectMgr");
  effects->Add<EffectMgr>()->storeScene = effects->AddChild("storeScene");
  Object* person = root->AddChild("personHolder");
  column = root->AddChild("column")->Add<StoreSceneMgr>();
  column->personHolder = person;
  column->Init();
  gameViews.clickCarButton = [](int carId) {
    const BaseCarConfig* car = CarConfigAccessor::INSTANCE->GetCarConfig(carId);
    if (car) CarSvr::INSTANCE->UnlockNormalCar(car->sceneId, carId, true);
  };
}

LiveShowrooms::~LiveShowrooms() {
  gameViews = usualViews;
  if (root) root->Destroy();
}

void LiveShowrooms::LookAt(int sceneId) { column->ChangeStoreScene(sceneId); }

void LiveShowrooms::Watch(double seconds) { game.Play(seconds, HeadlessGame::SMOOTH); }

void LiveShowrooms::TakePart(double seconds) {
  constexpr double BETWEEN_TAPS = 0.5;
  Current().kitchenMgr->mouseDownAddSpeedMask->onMouseDown.Invoke();
  for (double passed = 0; passed < seconds; passed += BETWEEN_TAPS) {
    Tap();
    Watch(BETWEEN_TAPS);
    TryPickStar();
    feverLeft -= BETWEEN_TAPS;
    SetFever(feverLeft > 0);
  }
  Current().kitchenMgr->mouseDownAddSpeedMask->onMouseUp.Invoke();
}

// Only what is sold in the newest showroom leaves stars.
void LiveShowrooms::TryPickStar() {
  constexpr int PASSED_MS = 500;
  HotSellSvr& stars = *HotSellSvr::INSTANCE;
  if (column->GetCurInner() != column->GetNewestInner() || stars.hotSelling) return;
  if (stars.RefreshStarCreateInterval(PASSED_MS) <= 0) {
    stars.IncreaseProgress(1);
    stars.RefreshCreateInterval();
  }
  if (stars.CanDoHotSell()) feverLeft = stars.GetCurrentDurationTime();
}

void LiveShowrooms::SetFever(bool isOn) {
  HotSellSvr& fever = *HotSellSvr::INSTANCE;
  if (isOn == fever.hotSelling) return;
  if (isOn) {
    fever.HotSellStart();
  } else {
    fever.HotSellEnd();
  }
  HotSellEventHolder::ON_HOT_SELL_STATE_CHANGE.Invoke(isOn);
}

// Does one thing at a time, the most urgent first.
void LiveShowrooms::Tap() {
  StoreSceneFacade& showroom = Current();
  for (const Object* marks : {showroom.guestAngryClickItemHolder.Get(), showroom.orderBubbleHolder.Get()}) {
    if (const auto* mark = marks->GetBelow<ClickMask>()) return mark->onClick.Invoke();
  }
  showroom.guestLineUpMgr->queueClickMask->onClick.Invoke();
}

}  // namespace Tamber
