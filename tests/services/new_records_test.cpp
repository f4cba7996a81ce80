#include <gtest/gtest.h>

#include "services/explore_svr.h"
#include "services/racing_car_svr.h"
#include "services/racing_contest_svr.h"
#include "services/racing_support_svr.h"
#include "services/test_drive_svr.h"
#include "test_game.h"

namespace Tamber {
namespace {

TEST(NewRecords, HoldWhatAFeatureBeginsWith) {
  HeadlessGame game;
  EXPECT_EQ(ExploreSvr::INSTANCE->data.nowCanExploreCount, 2);
  EXPECT_EQ(ExploreSvr::INSTANCE->data.canAdExploreCount, 5);
  EXPECT_EQ(TestDriveSvr::INSTANCE->data.lastRefreshTimestampMs, DateUtil::GetCurMillisecond());
  EXPECT_EQ(RacingContestSvr::INSTANCE->data.remainContestNum, 2);
  EXPECT_EQ(RacingContestSvr::INSTANCE->data.currentRandomContestId, -1);
  EXPECT_FALSE(RacingContestSvr::INSTANCE->data.unlockContestIdList.empty());
  EXPECT_EQ(RacingSupportSvr::INSTANCE->data.specialSupportDefaultSelectId,
            RacingCarPartIdEnum::SUPER_ENGINE);
}

TEST(NewRecords, GrowWithTheTables) {
  HeadlessGame game;
  const std::size_t cars = RacingCarSvr::INSTANCE->data.size();
  const auto closed = *RacingCarSvr::INSTANCE->data[1], last = *RacingCarSvr::INSTANCE->data.back();
  ASSERT_GT(cars, 2u);
  RestartWith(
      game, StorageKeyConfig::RACING_CAR,
      fmt::format(R"([{{"id":{0},"state":2,"speed":177}},{{"id":{1},"speed":177}}])", last.id, closed.id));
  const auto& data = RacingCarSvr::INSTANCE->data;
  EXPECT_EQ(data.size(), cars);
  EXPECT_EQ(data[0]->speed, 177) << "it was paid for";
  EXPECT_EQ(data[1]->speed, closed.speed);
  EXPECT_GT(data.back()->speed, 0);
}

}  // namespace
}  // namespace Tamber
