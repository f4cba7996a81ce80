#include "scene/table/seat.h"

#include "app/game_views.h"
#include "scene/person/person_base.h"
#include "scene/store_scene_facade.h"
#include "scene/table/seat_item.h"
#include "scene/table/table.h"

namespace Tamber {

// The buyer stands outside, the waiter between him and the car.
SeatConfig::SeatConfig(int seatId, int seatOrder, Vec2 tablePosition, Vec2 seatPosition)
    : seatIdInScene(seatId), seatOrderInTable(seatOrder), tablePos(tablePosition), seatPos(seatPosition) {
  const bool isRight = seatPos.x >= tablePos.x;
  const float outwards = isRight ? 0.25f : -0.25f;
  guestPos = seatPos + Vec2{outwards, 0.2f};
  waiterPos = seatPos + Vec2{-outwards, seatPos.y >= tablePos.y ? 0.3f : 0};
  guestFlipX = guestPos.x < tablePos.x;
  waiterFlipX = waiterPos.x < guestPos.x;
}

bool SeatConfig::CheckHideByLeftUI() const { return gameViews.isBlockByLeftMenu(guestPos); }

Seat::Seat(const SeatConfig& theConfig, Table* theTable) : config(theConfig), table(theTable) {}

int Seat::TableId() const { return table->TableId(); }

bool Seat::IsVacancy() const { return !guest && IsClean(); }

void Seat::GuestChoose(GuestBase* guestCome) {
  if (guestCome) guest = guestCome;
}

void Seat::GuestLeave(const GuestBase* guestLeave) {
  if (guest.Get() == guestLeave) guest = nullptr;
}

void Seat::SetDish(const OrderPtr& orderData) {
  curOrderData = orderData;
  seatState = SeatStateEnum::HAD_DISH;
}

void Seat::PutItem(SeatItem* item) {
  if (!item || seatItem) return;
  seatItem = item;
  seatItem->Init(curOrderData);
  seatItem->clickMask->GetObject().SetActive(true);
  seatItem->SetPos(config.seatPos);
  seatItem->AddClickEvent([this] { OnItemClick(); });
}

void Seat::OnItemClick() {
  if (curOrderData && curOrderData->facade) curOrderData->facade->dirtyPlateClickEvent.Invoke(curOrderData);
  SetClean();
}

void Seat::SetClean() {
  seatState = SeatStateEnum::CLEAN;
  if (!seatItem) return;
  std::exchange(seatItem, nullptr)->Remove();
  curOrderData = nullptr;
}

}  // namespace Tamber
