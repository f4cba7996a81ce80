#include "data/records/item_config.h"

#include <algorithm>

#include "framework/json_util.h"

namespace Tamber {

std::vector<ItemConfig> ItemConfig::GetBagAllNumberItemList() const {
  std::vector<ItemConfig> all;
  for (const ItemConfig& item : itemList) {
    all.push_back({.type = item.type, .id = item.id, .number = item.number * number, .level = item.level});
  }
  return all;
}

std::string ItemConfig::ToString() const { return JsonUtil::ToString(*this); }

void ItemConfigExtensions::AddAndMergeSameItemNumber(std::vector<ItemConfig>& itemList,
                                                     const ItemConfig& newItem) {
  const auto same = std::ranges::find_if(itemList, [&](const ItemConfig& item) {
    return item.type == newItem.type && (item.id == newItem.id || !HasIdentity(item.type));
  });
  if (same != itemList.end()) {
    same->number = same->number + newItem.number;
  } else {
    itemList.push_back(newItem);
  }
}

}  // namespace Tamber
