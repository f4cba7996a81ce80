#include <gtest/gtest.h>

#include "data/skeleton_data_loader.h"
#include "engine/armature/armature.h"
#include "engine/armature/figure.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/particles/particles.h"
#include "engine/platform/resources.h"
#include "engine/ui/image.h"
#include "framework/json_util.h"

namespace Tamber {
namespace {

std::vector<std::string> AllTemplates() {
  std::vector<std::string> paths;
  for (const auto& file : std::filesystem::recursive_directory_iterator(ResourceFolder())) {
    const bool isObject = file.path().filename() != "styles.xml";
    if (file.path().extension() != ".xml" || !isObject) continue;
    paths.push_back(file.path().lexically_relative(ResourceFolder()).replace_extension());
  }
  return paths;
}

TEST(Templates, AreSound) {
  World world;
  for (const std::string& path : AllTemplates()) {
    for (const std::string& error : CheckTemplate(path)) ADD_FAILURE() << error;
  }
}

void CheckPicture(const std::string& sprite, const std::string& where) {
  EXPECT_TRUE(sprite.empty() || FindSprite(sprite)) << where << " shows " << sprite;
}

void CheckArmature(const Armature& armature, const std::string& where) {
  if (armature.armature.empty()) return;
  const Figure* figure = FindFigure(armature.armature);
  ASSERT_TRUE(figure) << where << " shows " << armature.armature;
  const std::string& animation = armature.animation;
  EXPECT_TRUE(animation.empty() || figure->GetSkeleton().Find(animation)) << where << " plays " << animation;
}

TEST(Templates, ShowOnlyPicturesAndAnimationsThatExist) {
  World world;
  JsonUtil::ToObject<SkeletonDataLoader>(*ReadResource(SkeletonDataLoader::PATH))->LoadAllData();
  Object* asleep = world.Make("asleep");  // so that no component begins to work
  asleep->SetActive(false);
  for (const std::string& path : AllTemplates()) {
    Object* top = Instantiate(path, asleep);
    ASSERT_TRUE(top) << path;
    const auto where = [&](const Component* component) {
      return path + ": " + component->GetObject().Path();
    };
    for (const Image* image : top->AllBelow<Image>(true)) CheckPicture(image->sprite, where(image));
    for (const SpriteRenderer* picture : top->AllBelow<SpriteRenderer>(true)) {
      CheckPicture(picture->sprite, where(picture));
    }
    for (const Particles* particles : top->AllBelow<Particles>(true)) {
      for (const std::string& sprite : particles->sprites) CheckPicture(sprite, where(particles));
    }
    for (const Armature* armature : top->AllBelow<Armature>(true)) CheckArmature(*armature, where(armature));
    top->Destroy();
  }
}

}  // namespace
}  // namespace Tamber
