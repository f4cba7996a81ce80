#include "scene/kitchen/kitchen_mgr.h"

#include <algorithm>

#include "app/analysis_mgr.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/constants/store_scene_module_config.h"
#include "data/records/buff_total_data.h"
#include "engine/platform/log.h"
#include "framework/plugins/quillon_sdk_native_bridge.h"
#include "scene/kitchen/chef.h"
#include "scene/order/order_mgr.h"
#include "scene/sequence/unlock_sequences.h"
#include "scene/staff/task_mgr.h"
#include "scene/store_scene_facade.h"
#include "services/buff_svr.h"
#include "services/chef_svr.h"
#include "services/global_buff_svr.h"
#include "services/mall_svr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

const ComponentRegistration<KitchenMgr> KitchenMgr::registration;

void KitchenMgr::Init() {
  UpdateAllChef();
  kitchenWaitingOrderListView->facade = facade;
  kitchenWaitingOrderListView->UpdateView();
  dishTable->UpdateData(facade);
  mouseDownAddSpeedMask->SetLayerOrder(SpriteSortOrderModuleConfig::FAN);
  FitPressArea();
  RefreshFanWork();
  AddEvent();
}

void KitchenMgr::AddEvent() {
  facade->orderPlaceOrderEvent.AddListener(this, [this](const OrderPtr&) { CheckHasNextOrderProcess(); });
  facade->chefNumUpgradeEvent.AddListener(this, &KitchenMgr::OnChefNumUpgrade);
  facade->onAllSkillFullStartLevel.AddListener(this, [this] { FullLevelState(true); });
  facade->onAllSkillFullEndLevel.AddListener(this, [this] { FullLevelState(false); });
  mouseDownAddSpeedMask->onMouseDown.AddListener(this, &KitchenMgr::OnChefMouseDown);
  mouseDownAddSpeedMask->onMouseUp.AddListener(this, &KitchenMgr::OnChefMouseUp);

  const auto refreshForSecretary = [this](GlobalBuffTypeEnum type) {
    if (type == GlobalBuffTypeEnum::SECRETARY) RefreshFanWork();
  };
  GlobalBuffEventHolder::ON_BUFF_ENABLE.AddListener(this, refreshForSecretary);
  GlobalBuffEventHolder::ON_BUFF_DISABLE.AddListener(this, refreshForSecretary);
  const auto refreshForChefBuff = [this](const BuffData& buff) {
    if (buff.type == BuffTypeEnum::CHEF_SPEED_UP || buff.type == BuffTypeEnum::PERMANENT_CHEF_SPEED_UP)
      RefreshFanWork();
  };
  BuffEventHolder::ON_BUFF_START.AddListener(this, refreshForChefBuff);
  BuffEventHolder::ON_BUFF_REMOVE.AddListener(this, refreshForChefBuff);
  MallEventHolder::ON_VIP_STATE_CHANGE.AddListener(this, &KitchenMgr::RefreshFanWork);
}

void KitchenMgr::Clear() {
  OnChefMouseUp();  // a finger may still be down
  for (Chef* chef : chefList) chef->Remove();
}

// ---- Chefs ----

void KitchenMgr::UpdateAllChef() {
  const int hired = ChefSvr::INSTANCE->GetChefNumber(GetSceneId());
  chefList.clear();
  for (Chef* chef : chefHolder->AllBelow<Chef>(true)) {
    const int id = static_cast<int>(chefList.size()) + 1;
    chefList.emplace_back(chef);
    chef->UpdateData({.id = id, .isUnlock = id <= hired}, facade);
    chef->bbqDesk->UpdateData({.isUnlock = id <= hired, .sceneId = GetSceneId()});
  }
}

// Covers the benches at which somebody works, so that a hint, which points at its middle, never shows a padlock.
void KitchenMgr::FitPressArea() {
  constexpr float HALF_BENCH = 0.6f;
  std::vector<float> open;
  for (const Chef* chef : chefList) {
    if (chef->IsUnlock()) open.push_back(chef->GetObject().Position().x);
  }
  if (open.empty()) return;
  const auto [left, right] = std::ranges::minmax(open);
  Object& area = mouseDownAddSpeedMask->GetObject();
  area.SetPosition({(left + right) / 2, area.Position().y, area.Position().z});
  mouseDownAddSpeedMask->size.x = right - left + 2 * HALF_BENCH;
}

void KitchenMgr::OnChefNumUpgrade(int unlockChefId) {
  if (unlockChefId < 1 || unlockChefId > std::ssize(chefList)) return;
  Chef* chef = chefList[static_cast<std::size_t>(unlockChefId - 1)];
  chef->UpdateData({.id = unlockChefId, .isUnlock = true}, facade);
  FitPressArea();
  chef->cookEnable = false;
  chef->GetObject().SetActive(false);
  const Vec2 place = chef->bbqDesk->GetObject().Position();
  UnlockSequences::PlayChefUnlockEffect(place, chef->GetObject(), GetSceneId(), [this, hired = Ref(chef)] {
    if (!hired) return;  // the showroom is gone
    hired->cookEnable = true;
    hired->bbqDesk->UpdateData({.isUnlock = true, .sceneId = GetSceneId()});
    CheckHasNextOrderProcess();
  });
}

Chef* KitchenMgr::GetFreeChef() const {
  const auto free = std::ranges::find_if(chefList, [](const Chef* chef) { return chef->GetIsChefFree(); });
  return free == chefList.end() ? nullptr : free->Get();
}

bool KitchenMgr::CheckIsAllChefFree() const {
  return std::ranges::none_of(chefList, [](const Chef* chef) { return chef->GetIsChefCooking(); });
}

void KitchenMgr::SetChefFlowEnable(bool value) {
  isChefFlowEnable = value;
  if (!value) OnChefMouseUp();
  RefreshFanWork();
}

// ---- Orders ----

void KitchenMgr::CheckHasNextOrderProcess() {
  const OrderPtr next = facade->orderMgr->GetNextWaitForProcessOrder();
  Chef* chef = GetFreeChef();
  if (next && chef) chef->HandleOrder(next, true);
  kitchenWaitingOrderListView->UpdateView();
}

void KitchenMgr::OnCookComplete(const OrderPtr& order, const Chef* chef) {
  order->SetState(OrderStateEnum::WAIT_FOR_SERVE_DISH);
  curWaitForServeDishOrder.push_back(order);
  dishTable->PushDishToTable(order, chef);
  CheckHasNextOrderProcess();
  facade->taskMgr->DishWaitForServe(order);
}

void KitchenMgr::ProcessOrderCancel() { kitchenWaitingOrderListView->UpdateView(); }

void KitchenMgr::WaiterTakeOneDish(const OrderPtr& order) {
  std::erase(curWaitForServeDishOrder, order);
  dishTable->OnWaitToServeDishOrderListUpdate(order);
}

// ---- Hurrying ----

void KitchenMgr::OnChefMouseDown() {
  if (isMouseDown || !isChefFlowEnable || CheckIsAllChefFree()) return;
  if (BuffSvr::INSTANCE->CheckChefSpeedUpBuff(GetSceneId())) return;
  isMouseDown = true;
  ChefEventHolder::CHEF_START_CLICK_TO_SPEED_UP_EVENT.Invoke();
  QuillonSdkNativeBridge::Vibrate(VibrateTime::SHORT);
  AnalysisMgr::SendUserBehaviorEvent("ClickChefBuild");
  RefreshFanWork();
}

void KitchenMgr::OnChefMouseUp() {
  if (!std::exchange(isMouseDown, false)) return;
  ChefEventHolder::CHEF_STOP_CLICK_TO_SPEED_UP_EVENT.Invoke();
  RefreshFanWork();
}

void KitchenMgr::FullLevelState(bool state) {
  fullLevel = state;
  for (Chef* chef : chefList) chef->SetFullLevel(state);
  RefreshFanWork();
}

// Who hurries the chefs without the player's finger.
bool KitchenMgr::HadSpeedUpHelper() const {
  return GlobalBuffSvr::INSTANCE->CheckBuffEnable(GlobalBuffTypeEnum::SECRETARY) ||
         MallSvr::INSTANCE->CheckHadAnyVip();
}

void KitchenMgr::RefreshFanWork() {
  const bool speedUp = isChefFlowEnable && (isMouseDown || HadSpeedUpHelper());
  for (Chef* chef : chefList) {
    if (speedUp) {
      chef->OnMouseDown();
    } else {
      chef->OnMouseUp();
    }
  }
  const bool doEffect = speedUp || (isChefFlowEnable && fullLevel);
  if (doEffect == fan->IsPlaying()) return;
  fan->SwitchFan(doEffect);
  if (!doEffect) {
    AudioMgr::instance->StopExtractBgm(AudioEffectEnum::CHEF_CLICK_SPEED_UP);
  } else if (isMouseDown) {
    AudioMgr::instance->PlayExtractBgm(AudioEffectEnum::CHEF_CLICK_SPEED_UP);
  }
}

// ---- Places ----

Vec2 KitchenMgr::GetWaitingOrderListViewPos() const {
  return Vec2(kitchenWaitingOrderListView->GetObject().Position()) - Vec2{0, 0.4f};
}

Vec2 KitchenMgr::GetChefPosForTutorialUnlockChef() const {
  for (const Chef* chef : chefList) {
    if (!chef->IsUnlock()) return chef->GetObject().Position();
  }
  LogError("all chef has unlock!");
  return {};
}

Vec2 KitchenMgr::GetClickAreaPos() const { return mouseDownAddSpeedMask->GetObject().Position(); }

Vec2 KitchenMgr::GetClickAreaSize() const { return mouseDownAddSpeedMask->size; }

}  // namespace Tamber
