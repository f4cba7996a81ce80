#include "scene/home_screen.h"

#include "data/tables/car_config_accessor.h"
#include "engine/objects/object.h"
#include "scene/decorate/scene_decorate_item.h"
#include "services/car_svr.h"

namespace Tamber::inline Scene {

HomeScreen* HomeScreen::current = nullptr;

HomeScreen& HomeScreen::Current() {
  static HomeScreen none;
  return current ? *current : none;
}

void HomeScreen::Use(HomeScreen* screen) { current = screen; }

HomeScreen::~HomeScreen() {
  if (current == this) current = nullptr;
}

void HomeScreen::PlayChefUnlockEffect(Vec2, Object* chef, int, const Action& complete) {
  chef->SetActive(true);
  complete();
}

void HomeScreen::ShowWaiterUnlockEffect(Vec2, Object*, const Action& midComplete, const Action& allComplete) {
  midComplete();
  allComplete();
}

void HomeScreen::ShowCarModelUnlockEffect(Object*, Vec2, const Action& complete) { complete(); }

void HomeScreen::PlaySceneDecorateUnlockEffect(SceneDecorateItem& item, const Action& complete) {
  item.PlayShakeAni(1, complete);
}

void HomeScreen::ClickCarButton(int carId) {
  const BaseCarConfig* car = CarConfigAccessor::INSTANCE->GetCarConfig(carId);
  if (car) CarSvr::INSTANCE->UnlockNormalCar(car->sceneId, carId, true);
}

void HomeScreen::ClickCarButtonByAd(int carId) {
  const BaseCarConfig* car = CarConfigAccessor::INSTANCE->GetCarConfig(carId);
  if (car) CarSvr::INSTANCE->UnlockNormalCar(car->sceneId, carId, false);
}

}  // namespace Tamber::inline Scene
