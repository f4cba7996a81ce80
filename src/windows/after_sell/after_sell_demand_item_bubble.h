#pragma once

#include <functional>
#include <vector>

#include "data/records/item_config.h"
#include "engine/objects/object.h"
#include "engine/ui/image.h"

namespace Tamber {
class AfterSellDemandItemInScene;

// What a guest's car still needs. A thing that was picked flies in, and is ticked off.
class AfterSellDemandItemBubble : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Object> slots;
  std::vector<Ref<Image>> demandItemImgList;  // two in a row
  COMPONENT(AfterSellDemandItemBubble, Component, slots, demandItemImgList)

  void Init(int lane, const std::vector<ItemConfig>& itemConfigList);
  void Show();
  void Hide() { GetObject().SetActive(false); }
  void PlayDemonItemInSceneFlyToBubbleAnim(const AfterSellDemandItemInScene& itemInScene,
                                           std::function<void()> complete);

 private:
  void HideGivenItems();
  void HideIfGiven(std::size_t index);

  int laneId = 0;
  std::vector<ItemConfig> demandItemConfigList;
};

}  // namespace Tamber
