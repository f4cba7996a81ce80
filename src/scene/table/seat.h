#pragma once

#include "data/enums/showroom_enums.h"
#include "engine/types/geometry.h"
#include "scene/order/order_data.h"

namespace Tamber {

class GuestBase;
class SeatItem;
class Table;

// Where everybody stands at one seat.
struct SeatConfig {
  int seatIdInScene = 0;
  int seatOrderInTable = 0;
  Vec2 tablePos, seatPos;
  Vec2 guestPos, waiterPos;
  bool guestFlipX = false, waiterFlipX = false;

  SeatConfig(int seatId, int seatOrder, Vec2 tablePosition, Vec2 seatPosition);
  bool CheckHideByLeftUI() const;  // the unfolded menu would cover the guest
};

// A place beside a car, for one buyer at a time.
struct Seat {
  SeatConfig config;
  Ref<Table> table;
  Ref<GuestBase> guest;
  OrderPtr curOrderData;
  SeatStateEnum seatState = SeatStateEnum::CLEAN;
  Ref<SeatItem> seatItem;  // lies there until somebody has cleaned the place

  Seat(const SeatConfig& theConfig, Table* theTable);

  int SeatIdInScene() const { return config.seatIdInScene; }
  int TableId() const;
  Vec2 GuestPos() const { return config.guestPos; }
  Vec2 WaiterPos() const { return config.waiterPos; }
  Vec2 WaiterCleanPos() const { return config.waiterPos; }
  bool GuestFlipX() const { return config.guestFlipX; }
  bool WaiterFlipX() const { return config.waiterFlipX; }
  bool IsClean() const { return seatState == SeatStateEnum::CLEAN; }
  bool IsVacancy() const;

  void GuestChoose(GuestBase* guestCome);
  void SetOrderDataAfterChooseGuestSeat(const OrderPtr& orderData) { curOrderData = orderData; }
  void GuestLeave(const GuestBase* guestLeave);
  void SetDish(const OrderPtr& orderData);  // the buyer has his car
  void PutItem(SeatItem* item);             // which the player may tap, in place of a waiter
  void SetClean();

 private:
  void OnItemClick();
};

}  // namespace Tamber
