#include "scene/store_scene_facade.h"

#include <array>

#include "engine/objects/freeze.h"
#include "engine/objects/template.h"
#include "engine/program/program.h"
#include "fmt/format.h"
#include "scene/full_level/skill_full_level_mgr.h"
#include "scene/guest/demand_item.h"
#include "scene/guest/guest_angry_click_item.h"
#include "scene/guest/guest_color_egg_talk_bubble.h"
#include "scene/guest/guest_comfort_item.h"
#include "scene/guest/guest_mgr.h"
#include "scene/guest/guest_talk_bubble.h"
#include "scene/guest/guest_word_mgr.h"
#include "scene/king/big_stomach_king_in_scene_mgr.h"
#include "scene/order/order_mgr.h"
#include "scene/staff/task_mgr.h"
#include "scene/staff/waiter_mgr.h"
#include "scene/store_scene_layout.h"
#include "scene/table/table_unlock_item.h"
#include "shell/object_mgr.h"

namespace Tamber {

const ComponentRegistration<StoreSceneFacade> StoreSceneFacade::registration;

std::string StoreSceneFacade::LayoutPath(int sceneId) {
  return fmt::format("StoreScene/StoreSceneLayout/StoreSceneLayout_{}", sceneId);
}

void StoreSceneFacade::ActiveScene() {
  LoadLayout();
  hadActive = true;
  guestMgr = GetObject().Add<GuestMgr>();
  waiterMgr = GetObject().Add<WaiterMgr>();
  orderMgr = GetObject().Add<OrderMgr>();
  taskMgr = GetObject().Add<TaskMgr>();
  guestWordMgr = GetObject().Add<GuestWordMgr>();
  bigStomachKingInSceneMgr = GetObject().Add<BigStomachKingInSceneMgr>();
  auto* fullLevelMgr = GetObject().Add<SkillFullLevelMgr>();
  // Each finds those before it ready.
  const std::array<AbstractStoreSceneComponent*, 16> managers{
      storeScenePathMgr, kitchenMgr,          tableMgr,        orderMgr,        taskMgr,
      guestLineUpMgr,    guestLeaveLineUpMgr, informationDesk, waiterLineUpMgr, sceneDecorateMgr,
      guestMgr,          waiterMgr,           carModelMgr,     guestWordMgr,    bigStomachKingInSceneMgr,
      fullLevelMgr};
  for (AbstractStoreSceneComponent* manager : managers) manager->facade = this;
  for (AbstractStoreSceneComponent* manager : managers) manager->Init();
}

void StoreSceneFacade::LoadLayout() {
  const std::string path = LayoutPath(GetSceneId());
  const Object* layout = InstantiateWhole(path, &GetObject());
  sceneLayout = layout ? layout->Get<StoreSceneLayout>() : nullptr;
  if (!sceneLayout) AbandonProgram("The game can't go on without a whole " + path + ".xml");
  static_cast<StoreSceneParts&>(*this) = *sceneLayout;
}

void StoreSceneFacade::SetRunning(bool isRunning) {
  if (!hadActive || isRunning == guestMgr->IsGuestFlowEnable()) return;
  Freeze(GetObject(), !isRunning);
  guestMgr->SetGuestFlowEnable(isRunning);
  kitchenMgr->SetChefFlowEnable(isRunning);
}

void StoreSceneFacade::Clear() {
  if (!hadActive) return;
  guestMgr->Clear();
  kitchenMgr->Clear();
}

SeatItem* StoreSceneFacade::GetSeatItem() { return ObjectMgr::instance->Get<SeatItem>(seatItemHolder); }

DemandItem* StoreSceneFacade::GetDemandItem() {
  return ObjectMgr::instance->Get<DemandItem>(orderBubbleHolder);
}

TableUnlockItem* StoreSceneFacade::GetTableUnlockItem() {
  return ObjectMgr::instance->Get<TableUnlockItem>(&GetObject());
}

GuestAngryClickItem* StoreSceneFacade::CreateGuestAngryClickItem() {
  return ObjectMgr::instance->Get<GuestAngryClickItem>(guestAngryClickItemHolder);
}

GuestComfortItem* StoreSceneFacade::CreateGuestComfortItem() {
  return ObjectMgr::instance->Get<GuestComfortItem>(guestComfortItemHolder);
}

GuestTalkBubble* StoreSceneFacade::GetTalkBubble() {
  return ObjectMgr::instance->Get<GuestTalkBubble>(&GetObject());
}

GuestColorEggTalkBubble* StoreSceneFacade::GetColorEggTalkBubble() {
  return ObjectMgr::instance->Get<GuestColorEggTalkBubble>(&GetObject());
}

}  // namespace Tamber
