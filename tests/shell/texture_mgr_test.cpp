/*
 * Checks that TextureMgr turns ids from the game's tables into the right pictures. Sprites are
 * compared by their names, which are resource paths, with an empty one for null. One test goes
 * through examples, including ids that share a picture and ids that have none; the other takes the
 * features from the scene table, so a new feature without an icon fails there by name.
 */
#include "shell/texture_mgr.h"

#include <gtest/gtest.h>

#include "data/tables/car_config_accessor.h"
#include "data/tables/scene_config.h"
#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/platform/log.h"

namespace Tamber {
namespace {

std::string PathOf(const Sprite* sprite) { return sprite ? sprite->GetName() : ""; }

TEST(Textures, IdsLeadToTheirPictures) {
  World world;
  const auto* textures = Instantiate<TextureMgr>("Prefab/TextureMgr");
  ASSERT_TRUE(textures);
  // The car pictures depend on this table, so it is filled before the cases ask for them.
  CarConfigAccessor::INSTANCE->Init();
  LogRecord log;
  // The sprites are fetched while this list is built, after log exists, so complaints from the
  // lookups are caught. Arenas 3 and 16 share arena_6, and road 9 and the bag have no picture,
  // which is allowed and must not be logged.
  const std::pair<const Sprite*, const char*> cases[] = {
      {textures->GetCarSprite(12, 5), "texture/home/car/car/car_12_3"},
      {textures->GetCarSprite(35, 5), "texture/home/car/car/car_34_1"},
      {textures->GetCarSkinSprite(1, 1), "texture/home/car/car/car_1_3_1"},
      {textures->GetCarUpgradeButtonIcon(1, 3), "texture/home/car/car_button_icon/car_1_button_icon_2"},
      {textures->GetArenaSprite(3), "texture/home/arena/arena_6"},
      {textures->GetArenaSprite(16), "texture/home/arena/arena_6"},
      {textures->GetArenaSprite(13), "texture/home/arena/arena_13"},
      {textures->GetSceneRoadSprite(8), "texture/home/scene/scene8/road_8"},
      {textures->GetSceneRoadSprite(9), ""},
      {textures->LoadBidDishTableBySceneId(3, true), "texture/home/store_scene/kitchen/big_gridiron_2_2"},
      {textures->LoadBidDishTableBySceneId(2, false), "texture/home/store_scene/kitchen/big_gridiron_1"},
      {textures->GetDecorateSprite(2, SceneDecoratePartEnum::ARCH), "texture/home/decorate/scene2/arch_2"},
      {textures->GetItemSprite(ItemTypeEnum::DIAMOND, 0, -1), "drawings/items/diamond"},
      {textures->GetItemSprite(ItemTypeEnum::CAR, 2, 1), "texture/home/car/car/car_2_1"},
      {textures->GetItemSprite(ItemTypeEnum::FUNCTION, 18, -1), "drawings/icons/explore"},
      {textures->GetItemSprite(ItemTypeEnum::BAG, 1, -1), ""}};
  for (const auto& [sprite, path] : cases) EXPECT_EQ(PathOf(sprite), path);
  // The message is built only when the check fails, so front() is not called on an empty list.
  EXPECT_TRUE(log.lines.empty()) << log.lines.front();

  EXPECT_EQ(textures->GetCarSprite(40, 5), nullptr);
  EXPECT_TRUE(log.Has("GetCarSprite is null:40")) << "a car without a configuration is no reason to fall";
  // Unlike the bag above, a type that the lookup doesn't know is logged.
  EXPECT_EQ(textures->GetItemSprite(ItemTypeEnum::VIP, 0, -1), nullptr);
  EXPECT_TRUE(log.Has("unknown type:VIP"));
  // For signing in, a car is shown by a picture of cash and not by its own.
  EXPECT_EQ(PathOf(textures->GetSigninSprite(ItemTypeEnum::CAR, 3)), "texture/home/coin/cash1");
}

TEST(Textures, EveryFeatureThatOpensHasAnIcon) {
  World world;
  const auto* textures = Instantiate<TextureMgr>("Prefab/TextureMgr");
  SceneConfigAccessor::INSTANCE->Init();
  for (const SceneConfig& scene : SceneConfigAccessor::INSTANCE->GetAllSceneConfig()) {
    for (FunctionTypeEnum feature : scene.unlockFunctionList) {
      EXPECT_TRUE(textures->GetFunctionSprite(feature)) << NameOf(feature);
    }
  }
}

}  // namespace
}  // namespace Tamber
