/*
 * Holds the saved state of the after-sell service: lanes with their progress, and guests with
 * their demands, timing and rewards. The two lists are separate, and a guest refers to its lane by
 * number, not by pointer. Since the entries are shared pointers, a copy of the whole record still
 * shares its lanes and guests with the original.
 */
#pragma once

#include <memory>
#include <vector>

#include "data/enums/feature_enums.h"
#include "data/records/item_config.h"

namespace Tamber {

// The service lanes and who is on them. Times are milliseconds.
struct AfterSellTotalData {
  struct LaneData {
    int id = 0;
    int level = 0;
    bool unlock = false;
    int todayFinishGuestNum = 0;
    std::int64_t nextGuestRefreshTimestampMs = 0;
    std::int64_t refreshGuestCountDownTimeMs = 0;
    FIELDS(LaneData, id, level, unlock, todayFinishGuestNum, nextGuestRefreshTimestampMs,
           refreshGuestCountDownTimeMs)
  };

  struct GuestData {
    int id = 0;  // the character
    // Matches the id of a LaneData, not its index in the list.
    int laneId = 0;
    int carId = 0;
    std::vector<ItemConfig> demandList{};  // props
    std::vector<ItemConfig> collectPropList{};
    // Starts with the member numbered 0, as the empty braces zero it.
    AfterSellGuestStateEnum state{};
    std::int64_t startWaitTimestampMs = 0;  // of the work
    std::int64_t endWaitTimestampMs = 0;
    float coinProfitMultiple = 0;
    std::vector<ItemConfig> rewardList{};
    std::int64_t restWaitTimeMs = 0;
    FIELDS(GuestData, id, laneId, carId, demandList, collectPropList, state, startWaitTimestampMs,
           endWaitTimestampMs, coinProfitMultiple, rewardList, restWaitTimeMs)
  };

  std::vector<std::shared_ptr<LaneData>> laneDataList;
  std::vector<std::shared_ptr<GuestData>> guestDataList;
  std::int64_t lastRefreshTimestampMs = 0;
  // Fields are saved through this list, as in the nested records; a new member has to be added
  // here, too.
  FIELDS(AfterSellTotalData, laneDataList, guestDataList, lastRefreshTimestampMs)
};

}  // namespace Tamber
