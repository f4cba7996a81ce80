#include "scene/kitchen/dish_table.h"

#include <algorithm>

#include "engine/time/tween_functions.h"
#include "scene/kitchen/chef.h"
#include "scene/kitchen/kitchen_mgr.h"
#include "scene/store_scene_facade.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void DishTable::UpdateData(StoreSceneFacade* theFacade) {
  facade = theFacade;
  showingOrderList.assign(showingDishPoint.size(), nullptr);
  showingDishOriginPoint.clear();
  for (SpriteRenderer* place : showingDishPoint) {
    showingDishOriginPoint.push_back(place->GetObject().Position());
    place->GetObject().SetActive(false);
  }
  UpdateNotShowOrderDishNumText();
}

void DishTable::PushDishToTable(const OrderPtr& order, const Chef* chef) {
  const auto free = std::ranges::find(showingOrderList, nullptr);
  if (free != showingOrderList.end()) {
    PutOrderToTable(static_cast<std::size_t>(free - showingOrderList.begin()), order, chef);
  }
  UpdateNotShowOrderDishNumText();
}

void DishTable::PutOrderToTable(std::size_t index, const OrderPtr& order, const Chef* chef) {
  static constexpr float FLY_SECONDS = 0.5f;
  showingOrderList[index] = order;
  SpriteRenderer& key = *showingDishPoint[index];
  key.SetSprite(TextureMgr::instance->GetCarKeySprite(order->sceneId));
  key.GetObject().SetActive(true);
  tween::Kill(&key.GetObject());
  const Vec2 place = showingDishOriginPoint[index];
  key.GetObject().SetPosition(chef ? chef->GetDishWorldPos() : place);
  if (chef) tween::Move(&key.GetObject(), place, FLY_SECONDS)->SetEase(Ease::LINEAR);
}

// The places always show the oldest keys, so a free place is filled at once.
void DishTable::OnWaitToServeDishOrderListUpdate(const OrderPtr& order) {
  const auto taken = std::ranges::find(showingOrderList, order);
  if (taken == showingOrderList.end()) return UpdateNotShowOrderDishNumText();
  *taken = nullptr;
  showingDishPoint[static_cast<std::size_t>(taken - showingOrderList.begin())]->GetObject().SetActive(false);
  for (const OrderPtr& waiting : facade->kitchenMgr->GetCurWaitForServeDishOrderList()) {
    if (std::ranges::find(showingOrderList, waiting) == showingOrderList.end())
      PushDishToTable(waiting, nullptr);
  }
  UpdateNotShowOrderDishNumText();
}

void DishTable::UpdateNotShowOrderDishNumText() {
  const auto shown =
      std::ranges::count_if(showingOrderList, [](const OrderPtr& order) { return order != nullptr; });
  const auto hidden = std::ssize(facade->kitchenMgr->GetCurWaitForServeDishOrderList()) - shown;
  notShowOrderDishNumText->text = std::to_string(hidden);
  notShowOrderDishNumText->GetObject().GetParent()->SetActive(hidden > 0);
}

Vec2 DishTable::GetDishPosByOrder(const OrderPtr& order) const {
  const auto place = std::ranges::find(showingOrderList, order);
  if (place == showingOrderList.end()) return GetObject().Position();
  const Vec2 key = showingDishOriginPoint[static_cast<std::size_t>(place - showingOrderList.begin())];
  return key + Vec2{0, getDishUpper ? 0.5f : -0.2f};
}

}  // namespace Tamber
