#include "scene/home_screen.h"

#include "data/tables/car_config_accessor.h"
#include "engine/objects/object.h"
#include "services/car_svr.h"

namespace Tamber {

HomeScreen* HomeScreen::current = nullptr;

HomeScreen& HomeScreen::Current() {
  static HomeScreen none;
  return current ? *current : none;
}

void HomeScreen::Use(HomeScreen* screen) { current = screen; }

HomeScreen::~HomeScreen() {
  if (current == this) current = nullptr;
}

void HomeScreen::ClickCarButton(int carId) {
  const BaseCarConfig* car = CarConfigAccessor::INSTANCE->GetCarConfig(carId);
  if (car) CarSvr::INSTANCE->UnlockNormalCar(car->sceneId, carId, true);
}

void HomeScreen::ClickCarButtonByAd(int carId) {
  const BaseCarConfig* car = CarConfigAccessor::INSTANCE->GetCarConfig(carId);
  if (car) CarSvr::INSTANCE->UnlockNormalCar(car->sceneId, carId, false);
}

void HomeScreen::OfferBigStomachKing(const BigStomachKingOffer& offer) {
  offer.considered();
  offer.accepted();
}

}  // namespace Tamber
