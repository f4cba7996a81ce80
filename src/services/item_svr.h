#pragma once

#include "data/enums/economy_enums.h"
#include "data/records/item_config.h"
#include "engine/types/instance.h"

namespace Tamber {

// Gives and takes what items stand for, through the services that own it.
class ItemSvr {
 public:
  static constexpr Instance<ItemSvr> INSTANCE{};

  // Whether the owning service took the item. Types that nobody can own are logged and count as given.
  bool IncreaseItem(const ItemConfig& itemConfig, bool invokeEvent, CoinIncreaseReasonEnum reasonEnum);
  // Gives all items that can be given; always true.
  bool IncreaseMultipleItem(const std::vector<ItemConfig>& itemConfigList, bool invokeEvent,
                            CoinIncreaseReasonEnum reasonEnum);

  // Only coins and diamonds can be paid with.
  bool CheckItemEnough(ItemTypeEnum typeEnum, int itemId, BigNumber number) const;
  bool CheckItemEnough(const ItemConfig& itemConfig) const;
  bool CheckMultipleItemEnough(const std::vector<ItemConfig>& itemConfigList) const;
  bool ReduceItem(const ItemConfig& itemConfig, CoinReduceReasonEnum reasonEnum);
  bool ReduceMultipleItem(const std::vector<ItemConfig>& itemConfigList, CoinReduceReasonEnum reasonEnum);

  // The language key of the name, or the name itself; "---" for what has none.
  std::string GetItemName(const ItemConfig& config, bool needLocalization) const;
};

}  // namespace Tamber
