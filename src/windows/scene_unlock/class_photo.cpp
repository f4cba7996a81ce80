#include "windows/scene_unlock/class_photo.h"

#include <algorithm>

#include "data/tables/car_config_accessor.h"
#include "data/tables/guest_config.h"
#include "data/tables/scene_config.h"
#include "engine/platform/log.h"
#include "engine/ui/ui_tweens.h"
#include "shell/audio/audio_mgr.h"
#include "shell/texture_mgr.h"

namespace Tamber {

namespace {

constexpr Color DARK{0.2f, 0.16f, 0.28f, 1}, LIGHT{};

}  // namespace

void ClassPhoto::LineUp(int sceneId) {
  photographed = sceneId;
  sceneImage->SetSprite(TextureMgr::instance->GetSceneBgSprite(sceneId));
  sceneImage->SetNativeSize();
  sceneImage->color = DARK;
  const auto& guests = GuestConfigAccessor::INSTANCE->GetAllGuestInfoConfigBySceneId(sceneId);
  for (std::size_t i = 0; i < guestImageList.size(); ++i) {
    guestImageList[i]->GetObject().SetActive(i < guests.size());
    if (i < guests.size()) guestImageList[i]->SetSprite(TextureMgr::instance->GetGuestPic(guests[i].id));
    guestImageList[i]->color = DARK;
  }
  LineUpCars(sceneId);
}

void ClassPhoto::LineUpCars(int sceneId) {
  if (sceneId > std::ssize(carSceneLayoutList)) LogError("场景id大于预设的车展示节点的数目");
  const int layout = std::clamp<int>(sceneId, 1, static_cast<int>(carSceneLayoutList.size()));
  Object* places = carSceneLayoutList[static_cast<std::size_t>(layout - 1)];
  places->SetActive(true);
  const std::vector<Image*> images = places->AllBelow<Image>();
  const auto cars = CarConfigAccessor::INSTANCE->GetAllCarConfigBySceneId(sceneId);
  if (images.size() < cars.size()) LogWarning("预制体中汽车图片数量不足");
  for (std::size_t i = 0; i < images.size(); ++i) {
    images[i]->GetObject().SetActive(i < cars.size());
    if (i >= cars.size()) continue;
    const BaseCarConfig& car = *cars[i];
    images[i]->SetSprite(TextureMgr::instance->GetCarSprite(car.id, car.GetStageId(car.GetMaxLevel())));
    images[i]->SetNativeSize();
    images[i]->color = DARK;
    carImageList.emplace_back(images[i]);
  }
}

void ClassPhoto::SwitchOnTheLight() {
  constexpr float STEP = 0.15f;
  const auto lightUp = [](const std::vector<Ref<Image>>& images, float delay) {
    for (Image* image : images) {
      tween::Colour(image, LIGHT, STEP)->SetDelay(delay);
      delay += STEP;
    }
  };
  tween::Colour(sceneImage.Get(), LIGHT, STEP);
  lightUp(carImageList, 0);
  lightUp(guestImageList, STEP);
}

void ClassPhoto::Take() {
  constexpr float SECONDS = 0.45f, BUMP = 0.04f;
  if (std::exchange(isTaken, true)) return;
  const SceneConfig* config = SceneConfigAccessor::INSTANCE->GetSceneConfig(photographed);
  if (config) caption->SetKeyWithNeedLocalizationParam("scene_total_photo", {config->name});
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, 1);
  flash->SetAlpha(1);
  tween::Fade(flash.Get(), 0, SECONDS);
  tween::PunchScale(&GetObject(), {BUMP, BUMP}, SECONDS, 2);
}

void ClassPhoto::TakeAtOnce() {
  std::vector<Ref<Image>> all = guestImageList;
  all.insert(all.end(), carImageList.begin(), carImageList.end());
  all.push_back(sceneImage);
  for (Image* image : all) {
    tween::Kill(image);
    image->color = LIGHT;
  }
  Take();
}

}  // namespace Tamber
