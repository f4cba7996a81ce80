#include "windows/after_sell/after_sell_car.h"

#include "data/constants/table_module_config.h"
#include "data/tables/after_sell_config.h"
#include "engine/time/tween_functions.h"
#include "services/after_sell_svr.h"
#include "windows/car_look.h"

namespace Tamber {

namespace {

using enum AfterSellPropIdTypeEnum;

// The part of the drawing that shows what a car lacks without that thing.
struct Ailment {
  AfterSellPropIdTypeEnum cure;
  const char* part;
};
constexpr Ailment AILMENTS[] = {
    {CAR_GLASS, "crack"},      {ENGINE_OIL, "steam"},     {TYRE, "bricks"}, {WRENCH, "pipe"},
    {HYDRAULIC_GIANT, "dent"}, {STORAGE_BATTERY, "lids"}, {BRUSH, "mud"},   {CAR_WASHING_MACHINE, "leaves"},
    {DETERGENT, "stains"},     {TOWEL, "dust"},
};

bool Lacks(const AfterSellTotalData::GuestData& guest, AfterSellPropIdTypeEnum cure) {
  const auto isCure = [=](const ItemConfig& item) { return item.id == static_cast<int>(cure); };
  return std::ranges::any_of(guest.demandList, isCure) && !std::ranges::any_of(guest.collectPropList, isCure);
}

}  // namespace

void AfterSellCar::Suffer(const GuestData& guest, AfterSellCarLaneTypeEnum laneType) {
  const std::string state = laneType == AfterSellCarLaneTypeEnum::WASH
                                ? TableAniModuleConfig::CAR_ANI_NAME_DIRTY
                                : TableAniModuleConfig::CAR_ANI_NAME_BAD;
  carDBAnim->Show(std::to_string(guest.carId));
  carDBAnim->Play(state + std::to_string(GetCarLook(guest.carId)), 0);
  ailments->GetObject().SetActive(true);
  ailments->Show("ailing_" + std::to_string(guest.carId));
  ailments->Play(state, 0);
  ShowAilments(guest);
}

void AfterSellCar::Call(bool isCalling) {
  constexpr double EVERY = 1.8;
  call->SetActive(isCalling);
  calling.Stop();
  if (isCalling) calling = CallEvery(0, EVERY, [this] { tween::PunchScale(call, {0.25f, 0.25f}, 0.6f, 3); });
}

void AfterSellCar::ShowAilments(const GuestData& guest) {
  for (const Ailment& ailment : AILMENTS) {
    const bool isSeen = Lacks(guest, ailment.cure);
    carDBAnim->SetPartVisible(ailment.part, isSeen);
    ailments->SetPartVisible(ailment.part, isSeen);
  }
  carDBAnim->SetPartVisible("wheel_front", !Lacks(guest, TYRE));
}

void AfterSellCar::Heal(const GuestData& guest) {
  ShowAilments(guest);
  relief->Play();
  tween::Kill(&GetObject(), true);
  tween::PunchScale(&GetObject(), {0.12f, -0.1f}, 0.5f, 4);
}

void AfterSellCar::Soap() {
  isSoaped = true;
  ailments->Play("soaped", 0, true);
}

void AfterSellCar::Recover(const GuestData& guest) {
  carDBAnim->Show(std::to_string(guest.carId));
  carDBAnim->Play("stop" + std::to_string(GetCarLook(guest.carId)), 0);
  ailments->GetObject().SetActive(false);
}

void AfterSellCar::Shine() {
  shine->Play();
  if (std::exchange(isSoaped, false)) lastSuds->Play();
  tween::PunchScale(&GetObject(), {0.15f, 0.15f}, 0.6f, 4);
}

}  // namespace Tamber
