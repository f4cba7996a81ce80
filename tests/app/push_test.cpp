/*
 * Checks for which times reminders are set up when the game is paused, using a table served from a
 * string and a wall clock set to chosen hours. The notification lines in the log tell the planned
 * times.
 */
#include <gmock/gmock.h>

#include "app/push_mgr.h"
#include "engine/platform/log.h"
#include "engine/time/wall_clock.h"
#include "framework/config_util.h"
#include "framework/date_util.h"

namespace Tamber {
namespace {

TEST(Push, RemindersAreDueWhenThePlayerShouldReturn) {
  const auto loadStored = std::exchange(ConfigUtil::LoadStored, [](const std::string&) -> std::string {
    return R"([{"id":1,"type":0,"regularDailyPushTimeArr":[12,20.5],"pushContentArr":["daily"]},
               {"id":2,"type":1,"regularOncePushTime":24,"pushContentArr":["new"]},
               {"id":3,"type":2,"regularOncePushTime":8,"pushContentArr":["offline"]}])";
  });
  const auto setClock = [](int day, int hour) {
    wallClock.SetUtc(DateUtil::GetUtcMillisecond(DateUtil::GetMillisecondByDateTime({2026, 3, day, hour})));
  };
  PushMgr push;
  push.OnPause();
  setClock(1, 9);
  push.Init();
  // Type 0 takes the next of its hours on the same day, type 1 counts 24 hours from Init at 9:00,
  // and type 2 counts 8 hours from the pause. On day 2 at 21:00 the first two have passed and are
  // left out, so only 05:00 remains.
  const std::tuple<int, int, std::vector<const char*>> cases[] = {
      {1, 10, {"03/01/2026 12:00:00", "03/02/2026 09:00:00", "03/01/2026 18:00:00"}},
      {1, 13, {"03/01/2026 20:30:00", "03/02/2026 09:00:00", "03/01/2026 21:00:00"}},
      {2, 21, {"03/03/2026 05:00:00"}}};
  for (const auto& [day, hour, plans] : cases) {
    setClock(day, hour);
    LogRecord log;
    push.OnPause();
    std::erase_if(log.lines, [](const std::string& line) {
      return line.find("SetupNotification") == std::string::npos;
    });
    ASSERT_EQ(log.lines.size(), plans.size());
    for (std::size_t i = 0; i < plans.size(); ++i) EXPECT_THAT(log.lines[i], testing::HasSubstr(plans[i]));
  }
  wallClock.FollowSystem();
  ConfigUtil::LoadStored = loadStored;
}

}  // namespace
}  // namespace Tamber
