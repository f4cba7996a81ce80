#include <gtest/gtest.h>

#include "engine/objects/world.h"
#include "engine/types/instance.h"
#include "home/praise/praise_item.h"
#include "shell/object_mgr.h"

namespace Tamber {
namespace {

TEST(Praise, CanBeTappedAlsoWhereAnEarlierOneWasMissed) {
  World world;
  auto* pool = world.Make("pool")->Add<ObjectMgr>();
  for (int i = 0; i < 2; ++i) {
    auto* praise = pool->Get<PraiseItem>();
    praise->Init({0, 0});
    const Vec2 mask = praise->clickMask->GetObject().Position();
    EXPECT_LT((mask - Vec2(praise->GetObject().Position())).Length(), 0.01f) << i;
    for (int frame = 0; frame < 60 * 8; ++frame) world.Frame(1.0 / 60);  // nobody picks it up
    EXPECT_EQ(pool->GetUsedCount("PraiseItem"), 0);
  }
  ForgetInstances();
}

}  // namespace
}  // namespace Tamber
