#include <map>

#include "data/tables/car_config_accessor.h"
#include "engine/drawing/sprite.h"
#include "engine/ui/image.h"
#include "windows/handbook/handbook_item.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

// The album is drawn by hand, page by page.
TEST(Handbook, HasEveryVersionOfEveryCarOnTheRightPage) {
  HeadlessGame game;
  Object* asleep = World::Current().Make("asleep");  // so that no component begins to work
  asleep->SetActive(false);
  const Object* pages = Instantiate("Prefab/Window/Handbook/HandbookWindow", asleep)->Find("sceneViewList");
  std::map<std::string, int> pictures;
  for (const auto& page : pages->Children()) {
    for (const auto* item : page->AllBelow<HandbookItem>(true)) ++pictures[item->Get<Image>()->sprite];
  }
  for (const NormalCarConfig* car : CarConfigAccessor::INSTANCE->GetAllNormalCarConfigList()) {
    for (int version = 1; version <= 3; ++version) {
      const std::string picture =
          fmt::format("texture/home/car/handbook_car/{}/handbook_car_{}_{}", car->sceneId, car->id, version);
      EXPECT_EQ(pictures[picture], 1) << picture;
      EXPECT_TRUE(FindSprite(picture + "_planned")) << picture;
    }
  }
}

}  // namespace
}  // namespace Tamber
