#pragma once

#include "data/enums/economy_enums.h"
#include "data/records/item_config.h"
#include "engine/types/instance.h"

namespace Tamber::inline Service {

// Gives and takes whatever an item stands for, through the services that own it.
class ItemSvr {
 public:
  static constexpr Instance<ItemSvr> INSTANCE{};

  bool IncreaseItem(const ItemConfig& /*itemConfig*/, bool /*invokeEvent*/,
                    CoinIncreaseReasonEnum /*reasonEnum*/) {
    return false;
  }
  // Gives what can be given; the answer is always true.
  bool IncreaseMultipleItem(const std::vector<ItemConfig>& /*itemConfigList*/, bool /*invokeEvent*/,
                            CoinIncreaseReasonEnum /*reasonEnum*/) {
    return true;
  }
  bool CheckItemEnough(const ItemConfig& /*itemConfig*/) { return false; }
  bool CheckItemEnough(ItemTypeEnum /*typeEnum*/, int /*itemId*/, BigNumber /*number*/) { return false; }
  bool CheckMultipleItemEnough(const std::vector<ItemConfig>& /*itemConfigList*/) { return false; }
  bool ReduceItem(const ItemConfig& /*itemConfig*/, CoinReduceReasonEnum /*reasonEnum*/) { return false; }
  bool ReduceMultipleItem(const std::vector<ItemConfig>& /*itemConfigList*/,
                          CoinReduceReasonEnum /*reasonEnum*/) {
    return false;
  }
  std::string GetItemName(const ItemConfig& /*config*/, bool /*needLocalization*/) { return "---"; }
};

}  // namespace Tamber::inline Service
