#pragma once

#include "data/enums/person_enums.h"
#include "scene/order/order_data.h"

namespace Tamber {

// Something that a waiter has to do for an order.
struct WaiterTask {
  WaiterTaskTypeEnum taskType{};
  OrderPtr orderData;
};

using TaskPtr = std::shared_ptr<WaiterTask>;

}  // namespace Tamber
