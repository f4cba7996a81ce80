#include "scene/store_scene.h"

#include <algorithm>
#include <cmath>

#include "data/constants/store_scene_module_config.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/template.h"
#include "fmt/format.h"

namespace Tamber::inline Scene {

int StoreScene::PosToSceneId(float y) {
  const int nearest = static_cast<int>(std::lround(y / StoreSceneModuleConfig::SCENE_BG_HEIGHT)) + 1;
  return std::clamp(nearest, 1, StoreSceneModuleConfig::SCENE_MAX_COUNT);
}

float StoreScene::SceneIdToPosY(int sceneId) {
  return static_cast<float>(sceneId - 1) * StoreSceneModuleConfig::SCENE_BG_HEIGHT;
}

namespace {

Sprite* FindBackground(int sceneId) {
  return FindSprite(fmt::format("texture/home/scene/scene{0}/scene_{0}", sceneId));
}

Sprite* FindRoad(int sceneId) {
  if (sceneId >= StoreSceneModuleConfig::SHIP_SCENE_ID) return nullptr;
  return FindSprite(fmt::format("texture/home/scene/scene{0}/road_{0}", sceneId));
}

std::string LayoutPath(int sceneId) {
  return fmt::format("StoreScene/StoreSceneLayout/StoreSceneLayout_{}", sceneId);
}

}  // namespace

void StoreScene::Init(int theSceneId) {
  sceneId = theSceneId;
  sceneBg->SetSprite(FindBackground(sceneId));
  road->SetSprite(FindRoad(sceneId));
  Instantiate(LayoutPath(sceneId), &GetObject());
}

void StoreScene::Prepare(int sceneId) {
  for (const Sprite* sprite : {FindBackground(sceneId), FindRoad(sceneId)}) {
    if (sprite) sprite->Prepare(Hurry::SOMETIME);
  }
  PrepareTemplate(LayoutPath(sceneId));
}

}  // namespace Tamber::inline Scene
