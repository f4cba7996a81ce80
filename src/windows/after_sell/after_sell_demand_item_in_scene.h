#pragma once

#include <memory>
#include <vector>

#include "data/records/item_config.h"
#include "data/tables/after_sell_config.h"
#include "engine/objects/object.h"
#include "engine/ui/image.h"

namespace Tamber {
class DemandItemInSceneDisplayCtrl;

// A thing that lies in the workshop, for the finger to pick.
class AfterSellDemandItemInScene : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  AfterSellPropIdTypeEnum propId{};
  ItemTypeEnum itemType{};
  Ref<Image> picture;
  COMPONENT(AfterSellDemandItemInScene, Component, propId, itemType, picture)
  METHODS(AfterSellDemandItemInScene, OnItemClick)

  void OnItemClick();
  ItemConfig GetItemConfig() const { return {.type = itemType, .id = static_cast<int>(propId), .number = 1}; }

  void Show();
  void Hide();
  bool isShowing() const { return GetObject().IsSelfActive(); }
  void Refuse();  // nobody needs it

  DemandItemInSceneDisplayCtrl* displayCtrl = nullptr;
};

// All things of one kind, of which some lie about.
class DemandItemInSceneDisplayCtrl {
 public:
  void AddItem(AfterSellDemandItemInScene* itemInScene);
  void RandomShowItemByNum(int needShowItemNum);  // at least so many
  void OnItemShow() { curShowItemNum = std::min(curShowItemNum + 1, maxShowItemNum); }
  void OnItemHide() { curShowItemNum = std::max(curShowItemNum - 1, 0); }

 private:
  std::vector<AfterSellDemandItemInScene*> demandItemInSceneList;
  int maxShowItemNum = 0;
  int curShowItemNum = 0;
};

}  // namespace Tamber
