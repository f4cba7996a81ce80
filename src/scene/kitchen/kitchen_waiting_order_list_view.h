#pragma once

#include <vector>

#include "engine/drawing/sprite_renderer.h"
#include "engine/text/world_text.h"
#include "framework/names.h"

namespace Tamber {

class StoreSceneFacade;

// The board with the orders that wait for a chef: a number, and a card for each until the row is full.
class KitchenWaitingOrderListView : public Component {
 public:
  Ref<WorldText> numText;  // its parent is the badge
  Ref<SpriteRenderer> orderTable;
  std::vector<Ref<SpriteRenderer>> orderItemGameObjList;  // the cards
  COMPONENT(KitchenWaitingOrderListView, Component, numText, orderTable, orderItemGameObjList)

  Ref<StoreSceneFacade> facade;

  void UpdateView();
  int GetOrderNum() const;
  Vec2 GetLastItemPos() const;  // where the next card lands

  void OnCreate() override;
};

}  // namespace Tamber
