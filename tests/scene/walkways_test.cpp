#include <gtest/gtest.h>

#include <cmath>
#include <set>
#include <utility>

#include "data/constants/store_scene_module_config.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/sprite_renderer.h"
#include "scene/egg/check_many_click.h"
#include "scene/kitchen/bbq_desk.h"
#include "scene/kitchen/kitchen_mgr.h"
#include "scene/path/store_scene_path_mgr.h"
#include "scene/store_scene_layout.h"
#include "services/store_scene_svr.h"
#include "simulation/live/live_showrooms.h"

namespace Tamber {
namespace {

// The floor below a standing thing: its picture's lower rim, without the corners.
class Footprint {
 public:
  explicit Footprint(const SpriteRenderer& picture) : name(picture.GetSprite()->GetName()) {
    constexpr float UNITS_PER_PIXEL = 0.01f;
    const Object& object = picture.GetObject();
    const float scale = object.GetParent()->LocalScale().x * object.LocalScale().x;
    const Vec2 size = picture.GetSprite()->GetSize() * (UNITS_PER_PIXEL * scale);
    middle = Vec2(object.Position()) - Vec2{0, size.y / 2 - DEPTH / 2};
    halfWidth = size.x * 0.4f;
  }
  bool IsCrossed(Vec2 from, Vec2 to) const {
    constexpr int STEPS = 100;
    for (int i = 0; i <= STEPS; ++i) {
      const Vec2 away = from + (to - from) * (static_cast<float>(i) / STEPS) - middle;
      if (std::abs(away.x) < halfWidth && std::abs(away.y) < DEPTH / 2) return true;
    }
    return false;
  }

  std::string name;

 private:
  static constexpr float DEPTH = 0.15f;
  Vec2 middle;
  float halfWidth = 0;
};

std::vector<Footprint> FindFurniture(const StoreSceneFacade& showroom) {
  std::vector<Footprint> found;
  const KitchenMgr& kitchen = *showroom.kitchenMgr;
  found.emplace_back(*kitchen.dishTable->GetObject().GetBelow<SpriteRenderer>());
  found.emplace_back(*kitchen.kitchenWaitingOrderListView->orderTable);
  for (const BbqDesk* desk : kitchen.chefHolder->AllBelow<BbqDesk>()) {
    found.emplace_back(*desk->deskImg);
  }
  for (const auto* thing : showroom.sceneLayout->GetObject().AllBelow<CheckManyClick>(true)) {
    found.emplace_back(*thing->picture->Get<SpriteRenderer>());
  }
  return found;
}

using Leg = std::pair<const PathPoint*, const PathPoint*>;

// All that lie on a way between two places where somebody stays: seats, doors, the table with the keys.
std::set<Leg> FindLegs(const StoreScenePathMgr& paths) {
  std::vector<PathPoint*> places = paths.GetObject().AllBelow<PathPoint>(true);
  std::erase_if(places, [](const PathPoint* point) { return point->type == PathPointTypeEnum::MAIN_PATH; });
  std::set<Leg> legs;
  for (const PathPoint* from : places) {
    for (const PathPoint* to : places) {
      const PathPointList* way = paths.GetPointToPointPath(from, to);
      for (std::size_t i = 1; way && i < way->size(); ++i) legs.emplace((*way)[i - 1], (*way)[i]);
    }
  }
  return legs;
}

TEST(Walkways, LeadThroughNoFurniture) {
  HeadlessGame game;
  StoreSceneSvr::INSTANCE->unlockSceneForFree = true;
  const LiveShowrooms live(game);
  for (int id = 1; id <= StoreSceneModuleConfig::SCENE_MAX_COUNT; ++id) {
    if (id > 1) StoreSceneSvr::INSTANCE->UnlockStoreScene(id);
    live.Column().ChangeStoreScene(id);
    const auto legs = FindLegs(*live.Current().storeScenePathMgr);
    EXPECT_FALSE(legs.empty());
    for (const Footprint& thing : FindFurniture(live.Current())) {
      for (const auto& [from, to] : legs) {
        EXPECT_FALSE(thing.IsCrossed(from->GetRanPos(), to->GetRanPos()))
            << thing.name << " in showroom " << id << ", between " << from->ToString() << " and "
            << to->ToString();
      }
    }
  }
}

}  // namespace
}  // namespace Tamber
