#include "windows/test_drive/test_drive_lane.h"

#include "engine/time/tween_functions.h"
#include "framework/random_util.h"
#include "framework/skeleton_anim_util.h"
#include "services/car_svr.h"
#include "windows/test_drive/test_drive_window.h"

namespace Tamber {

namespace {

int DrawSeconds() { return RandomUtil::RandomInclude(1, 10); }

}  // namespace

void TestDriveLane::WaitForNext() {
  car->GetObject().SetActive(false);
  CallLater(DrawSeconds(), [this] { SendCar(); });
}

void TestDriveLane::SendCar() {
  constexpr float SIDE = 700;  // where cars come into view, and leave it
  const auto cars = CarSvr::INSTANCE->GetAllSceneUnlockNormalCar();
  if (cars.empty()) return WaitForNext();
  const int id = RandomUtil::RandomElement(cars)->dishId;
  Object* object = &car->GetObject();
  object->SetActive(true);
  SkeletonAnimUtil::ChangeSkin(car, std::to_string(id), nullptr, true);
  car->Play(fmt::format("shake{}", TestDriveWindow::GetCarVersion(id, 0)), 0);
  object->SetLocalPosition({SIDE, 0, 0});
  tween::LocalMove(object, {-SIDE, 0, 0}, static_cast<float>(DrawSeconds()))
      ->SetEase(Ease::LINEAR)
      ->OnComplete([this] { WaitForNext(); });
}

}  // namespace Tamber
