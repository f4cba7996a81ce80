#include "windows/test_drive/test_drive_lane.h"

#include "engine/time/game_time.h"
#include "framework/random_util.h"
#include "framework/skeleton_anim_util.h"
#include "services/car_svr.h"
#include "windows/test_drive/test_drive_window.h"

namespace Tamber {

constexpr float SIDE = 700;  // where cars come into view, and leave it

void TestDriveLane::WaitForNext() {
  speed = 0;
  waitSeconds = static_cast<float>(RandomUtil::RandomInclude(1, 10));
  car->GetObject().SetActive(false);
}

void TestDriveLane::SendCar() {
  const auto cars = CarSvr::INSTANCE->GetAllSceneUnlockNormalCar();
  if (cars.empty()) return WaitForNext();
  const int id = RandomUtil::RandomElement(cars)->dishId;
  speed = 2 * SIDE / static_cast<float>(RandomUtil::RandomInclude(1, 10));
  Object& object = car->GetObject();
  object.SetActive(true);
  SkeletonAnimUtil::ChangeSkin(car, std::to_string(id), nullptr, true);
  car->Play(fmt::format("shake{}", TestDriveWindow::GetCarVersion(id, 0)), 0);
  object.SetLocalPosition({SIDE, 0, 0});
}

void TestDriveLane::OnFrame() {
  const auto seconds = static_cast<float>(gameTime.delta);
  if (speed > 0) return Pass(speed * seconds);
  waitSeconds -= seconds;
  if (waitSeconds <= 0) SendCar();
}

void TestDriveLane::Pass(float distance) {
  if (speed == 0) return;
  const float x = car->GetObject().LocalPosition().x - distance;
  car->GetObject().SetLocalPosition({x, 0, 0});
  if (x < -SIDE) WaitForNext();
}

}  // namespace Tamber
