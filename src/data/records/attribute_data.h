#pragma once

#include <memory>
#include <vector>

#include "data/enums/person_enums.h"

namespace Tamber {

// The level that one attribute of the guests, waiters or chefs has in a showroom.
template <class AttributeId>
struct AttributeData {
  int sceneId = 0;
  AttributeId id{};
  int level = 0;  // from 1
  FIELDS(AttributeData, sceneId, id, level)
};

using GuestAttributeData = AttributeData<GuestAttributeIdEnum>;
using WaiterAttributeData = AttributeData<WaiterAttributeIdEnum>;
using ChefAttributeData = AttributeData<ChefAttributeIdEnum>;

template <class AttributeId>
struct StaffTotalData {
  std::vector<std::shared_ptr<AttributeData<AttributeId>>> attributeDataList;
  FIELDS(StaffTotalData, attributeDataList)
};

using WaiterTotalData = StaffTotalData<WaiterAttributeIdEnum>;
using ChefTotalData = StaffTotalData<ChefAttributeIdEnum>;

}  // namespace Tamber
