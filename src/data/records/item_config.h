#pragma once

#include <string>
#include <vector>

#include "data/enums/item_enums.h"
#include "framework/big_number.h"

namespace Tamber {

// An amount of something: a reward, a price or an order. Items are copied, so that changing one never changes
// the table that it came from.
struct ItemConfig {
  ItemTypeEnum type = ItemTypeEnum::COIN;
  int id = 0;  // which one of that type
  BigNumber number{};
  int level = 0;
  std::vector<ItemConfig> itemList{};  // what each one of a BAG holds
  int validityTimeMs = 0;              // how long VIP time lasts
  FIELDS(ItemConfig, type, id, number, level, itemList, validityTimeMs)

  // What all the bags hold together.
  std::vector<ItemConfig> GetBagAllNumberItemList() const;
  std::string ToString() const;
};

struct ItemConfigExtensions {
  // Adds the number to the first entry that is the same thing, or the item to the end.
  static void AddAndMergeSameItemNumber(std::vector<ItemConfig>& itemList, const ItemConfig& newItem);
};

}  // namespace Tamber
