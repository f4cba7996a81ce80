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

void StoreScene::Init(int theSceneId) {
  sceneId = theSceneId;
  const std::string folder = fmt::format("texture/home/scene/scene{}/", sceneId);
  sceneBg->SetSprite(FindSprite(fmt::format("{}scene_{}", folder, sceneId)));
  const bool hasRoad = sceneId < StoreSceneModuleConfig::SHIP_SCENE_ID;
  road->SetSprite(hasRoad ? FindSprite(fmt::format("{}road_{}", folder, sceneId)) : nullptr);
  Instantiate(fmt::format("StoreScene/StoreSceneLayout/StoreSceneLayout_{}", sceneId), &GetObject());
  PreparePictures();
}

// The camera comes later: by then all is painted. Armatures see to theirs by themselves.
void StoreScene::PreparePictures() {
  std::vector<Sprite*> sprites;
  for (const SpriteRenderer* renderer : GetObject().AllBelow<SpriteRenderer>(true)) {
    if (renderer->GetSprite()) sprites.push_back(renderer->GetSprite());
  }
  PrepareSprites(sprites);
}

}  // namespace Tamber::inline Scene
