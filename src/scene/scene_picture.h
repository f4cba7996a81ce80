#pragma once

#include <string>

#include "engine/objects/component.h"
#include "framework/names.h"

namespace engine {
class Sprite;
}

namespace Tamber::inline Scene {

// Dresses its object's picture for the showroom in which it stands, so that all showrooms share their
// furniture's templates:
//   <SpriteRenderer name="fan" with="ScenePicture" picture="fan"/>
class ScenePicture : public Component {
 public:
  std::string picture;
  COMPONENT(ScenePicture, Component, picture)

  static Sprite* Find(const std::string& picture, int sceneId);
  static void Prepare(int sceneId);  // paints all of that showroom in the background

  void OnCreate() override;
};

}  // namespace Tamber::inline Scene
