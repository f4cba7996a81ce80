#pragma once

#include <map>
#include <memory>
#include <vector>

#include "data/records/attribute_data.h"
#include "framework/big_number.h"

namespace Tamber {

// A guest who is in a showroom now.
struct GuestData {
  virtual ~GuestData() = default;
  int roleId = 0;                   // the character
  int seatIdx = -1;                 // -1 without a seat
  int orderCount = 0;               // orders placed
  std::int64_t enterStateTime = 0;  // milliseconds in the present state
};

struct SmallDishGuestData : GuestData {
  GuestStateEnum state = GuestStateEnum::UNSET;
  GuestAniEnum aniState = GuestAniEnum::STOP;
};

struct GuestTotalData {
  std::vector<std::shared_ptr<GuestAttributeData>> attributeDataList;
  std::int64_t todayFirstMillisecond = 0;  // the day that the daily counts belong to
  // Rich guests served: those who came by themselves and those who were called.
  int countDownKingTotalServeNum = 0;
  int countDownKingTodayServeNum = 0;
  int buyKingTotalServeNum = 0;
  int buyKingTodayServeNum = 0;
  int kingPledge = 0;  // the diamonds that one has cost who still waits at the door
  BigNumber kingDebt;  // the coins that one has yet to pay who was let in
  FIELDS(GuestTotalData, attributeDataList, todayFirstMillisecond, countDownKingTotalServeNum,
         countDownKingTodayServeNum, buyKingTotalServeNum, buyKingTodayServeNum, kingPledge, kingDebt)

  // By showroom, in the order in which they came; not saved, guests come anew.
  std::map<int, std::vector<std::shared_ptr<SmallDishGuestData>>> guestSceneDataMap;
};

}  // namespace Tamber
