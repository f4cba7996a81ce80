#include "scene/kitchen/kitchen_waiting_order_list_view.h"

#include <algorithm>

#include "framework/sorting_order_fixer.h"
#include "scene/order/order_mgr.h"
#include "scene/store_scene_facade.h"

namespace Tamber {

void KitchenWaitingOrderListView::OnCreate() {
  int order = SortingOrderFixer::GetSortingOrder(GetObject().Position().y);
  orderTable->sortingOrder = order;
  for (SpriteRenderer* card : orderItemGameObjList) card->sortingOrder = ++order;
}

void KitchenWaitingOrderListView::UpdateView() {
  const int orderNum = GetOrderNum();
  numText->text = std::to_string(orderNum);
  numText->GetObject().GetParent()->SetActive(orderNum > 0);
  int place = 0;
  for (SpriteRenderer* card : orderItemGameObjList) card->GetObject().SetActive(place++ < orderNum);
}

int KitchenWaitingOrderListView::GetOrderNum() const {
  return static_cast<int>(facade->orderMgr->GetWaitForChefProcessOrderList().size());
}

Vec2 KitchenWaitingOrderListView::GetLastItemPos() const {
  const int last = static_cast<int>(orderItemGameObjList.size()) - 1;
  return orderItemGameObjList[static_cast<std::size_t>(std::min(GetOrderNum(), last))]
      ->GetObject()
      .Position();
}

}  // namespace Tamber
