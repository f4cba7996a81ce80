#include "scene/scene_picture.h"

#include <fmt/format.h>

#include "engine/drawing/sprite.h"
#include "engine/drawing/sprite_renderer.h"
#include "scene/store_scene_facade.h"

namespace Tamber::inline Scene {

Sprite* ScenePicture::Find(const std::string& picture, int sceneId) {
  return FindSprite(fmt::format("texture/home/scene/scene{0}/{1}_{0}", sceneId, picture));
}

void ScenePicture::Prepare(int sceneId) {
  for (const char* picture : {"engineer_table", "info_desk", "key_table", "order_board", "order_card",
                              "queue_board", "belt", "fan", "fan_blades", "fan_guard"}) {
    if (const Sprite* sprite = Find(picture, sceneId)) sprite->Prepare(Hurry::SOMETIME);
  }
}

void ScenePicture::OnCreate() {
  const auto* facade = GetObject().GetAbove<StoreSceneFacade>();
  Get<SpriteRenderer>()->SetSprite(Find(picture, facade ? facade->GetSceneId() : 1));
}

}  // namespace Tamber::inline Scene
