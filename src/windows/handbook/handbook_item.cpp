#include "windows/handbook/handbook_item.h"

#include <algorithm>

#include "data/tables/car_config_accessor.h"
#include "engine/drawing/sprite.h"
#include "engine/types/string_util.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "services/car_svr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

void HandbookItem::TryShowLockOrUnlockImg(int scene) {
  sceneId = scene;
  if (!std::exchange(hasCheckUnlock, true)) ReallyTryShowLockOrUnlockImg();
}

void HandbookItem::ReallyTryShowLockOrUnlockImg() {
  auto* itemImg = Get<Image>();
  const std::string name = itemImg->sprite.substr(itemImg->sprite.rfind('/') + 1);
  const std::vector<std::string_view> parts = Split(name, '_');
  const std::size_t first = parts[0] == "handbook" ? 2 : 1;
  const int carId = std::stoi(std::string(parts.at(first)));
  const int stageId = std::stoi(std::string(parts.at(first + 1)));

  const bool isBuilt = CarSvr::INSTANCE->CheckCarVersionUnlock(carId, stageId);
  if (!isBuilt) itemImg->sprite += "_planned";
  itemImg->color = isBuilt ? normalColor : maskColor;
  if (Object* floor = GetObject().GetParent()->Find("floor")) floor->SetActive(isBuilt);
  if (CheckIsRocket(carId)) {
    FitRocketHandBook(carId, stageId);
  } else if (const Sprite* sprite = TextureMgr::instance->GetHandbookCarSprite(sceneId, carId, stageId)) {
    Rect& rect = *GetObject().GetRect();
    const Vec2 room = rect.GetSize(), size = sprite->GetSize();
    rect.SetSize(size * std::min(room.x / size.x, room.y / size.y));
  }
}

void HandbookItem::OnStart() {
  if (!caption) return;
  constexpr std::string_view DOT = "·";
  const std::size_t dot = caption->text.find(DOT);
  if (dot != std::string::npos) caption->SetText(caption->text.substr(dot + DOT.size()));
}

bool HandbookItem::CheckIsRocket(int carId) {
  const CarConfigAccessor& cars = *CarConfigAccessor::INSTANCE;
  const RocketCarConfig* rocket = cars.GetSingleRocket();
  if (rocket && carId >= rocket->id && carId < rocket->id + rocket->GetTotalLaunchStage()) {
    return rocket->carType == CarTypeEnum::ROCKET;
  }
  const BaseCarConfig* car = cars.GetCarConfig(carId);
  return car && car->carType == CarTypeEnum::ROCKET;
}

// A rocket that is nearly finished has no ninth picture.
void HandbookItem::FitRocketHandBook(int carId, int stageId) {
  constexpr int FILTERED_STAGE = 9;
  const RocketCarConfig& rocket = *CarConfigAccessor::INSTANCE->GetSingleRocket();
  const int launchStage = CarConfigAccessor::INSTANCE->GetLaunchStageByRocketShowId(carId);
  const int current =
      rocket.GetStageIdByLaunchStageAndLevel(launchStage, CarSvr::INSTANCE->GetRocketData(rocket.id)->level);
  const bool isLeftOut =
      (launchStage == 1 && current == 7) || (launchStage == 2 && current >= 4 && current <= 8);
  if (stageId == FILTERED_STAGE && isLeftOut) GetObject().SetActive(false);
}

}  // namespace Tamber
