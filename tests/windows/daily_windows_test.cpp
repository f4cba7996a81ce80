#include "app/events/feature_events.h"
#include "data/tables/task_achievement_config.h"
#include "kit/tabs.h"
#include "services/return_reward_svr.h"
#include "services/sign_in_svr.h"
#include "services/task_achievement_svr.h"
#include "services/user_svr.h"
#include "windows/sign_in/sign_in_reward_item.h"
#include "windows/task_achievement/task_achievement_item.h"
#include "windows/task_achievement/task_achievement_views.h"
#include "windows/window_test.h"

namespace Tamber {
namespace {

constexpr double DAY = 24 * 60 * 60;

std::int64_t Diamonds() { return UserSvr::INSTANCE->GetDiamond(); }

TEST_F(WindowTest, TheCalendarPaysOnceADayAndAtTheFirstTap) {
  for (const int number : {1, 2, 3}) {
    Open("SevenSignInRewardWindow");
    game.Play(1);
    const std::int64_t before = Diamonds();
    EXPECT_TRUE(Tap("receiveBtn"));
    Tap("receiveBtn");  // a second finger
    EXPECT_EQ(Diamonds() - before, number == 1   ? 20
                                   : number == 3 ? 30
                                                 : 0)
        << "a car model on the second day";
    EXPECT_EQ(SignInSvr::INSTANCE->GetAlreadyReceivedDay(), number);
    for (int i = 0; i < 10 && !WindowMgr::instance->NoWindow(); ++i) {
      game.Play(2);
      Tap("maskBtn");
      Tap("closeButton");
    }
    EXPECT_TRUE(WindowMgr::instance->NoWindow()) << number;
    Open("SevenSignInRewardWindow");
    game.Play(1);
    EXPECT_FALSE(Tap("receiveBtn"));
    EXPECT_TRUE(Tap("closeBtn"));
    game.Play(1);
    game.Pause(DAY);
  }
}

TEST_F(WindowTest, TheCalendarMakesRoomForWhatIsInTheBagOfTheSeventhDay) {
  for (int day = 1; day < 7; ++day) {
    SignInSvr::INSTANCE->ReceiveSignInReward();
    game.Pause(DAY);
  }
  const Ref<WindowBase> calendar = Open("SevenSignInRewardWindow");
  game.Play(1);
  EXPECT_TRUE(Tap("receiveBtn"));
  game.Play(0.2);
  EXPECT_TRUE(calendar);
  game.Play(4);
  EXPECT_FALSE(calendar);
  EXPECT_EQ(WindowMgr::instance->GetObject().AllBelow<SignInRewardItem>().size(), 2U);
}

TEST_F(WindowTest, WhoeverQuitsWhileHeIsWelcomedBackHasHisRewardAlready) {
  game.Pause(10 * DAY);
  ASSERT_TRUE(ReturnRewardSvr::INSTANCE->HasReturnReward());
  const std::int64_t before = Diamonds();
  Open("ReturnRewardWindow");
  game.Play(0.5);
  EXPECT_EQ(Diamonds() - before, 100);
  EXPECT_TRUE(Tap("closeBtn"));
  game.Play(0.5);
  EXPECT_FALSE(WindowMgr::instance->NoWindow()) << "the diamonds are still on their way";
  game.Play(3);
  EXPECT_EQ(Diamonds() - before, 100);
  EXPECT_TRUE(WindowMgr::instance->NoWindow());
}

TEST_F(WindowTest, TasksThatCanBeTakenStandFirstAndArePaidOnce) {
  TaskAchievementSvr& svr = *TaskAchievementSvr::INSTANCE;
  const auto task = svr.GetAllTaskData().front();
  const auto Titles = [] {
    std::vector<std::string> titles;
    for (const TaskItem* row : WindowMgr::instance->GetObject().AllBelow<TaskItem>()) {
      titles.push_back(row->title->key);
    }
    return titles;
  };
  const std::string title = TaskAchievementConfigAccessor::INSTANCE->GetTaskConfig(task->id)->title;
  Open("TaskAchievementWindow");
  game.Play(0.5);
  EXPECT_EQ(Titles().front(), "task_title_finish");
  svr.AddProcess(task->category, task->conditionKey, task->totalProgress);
  EXPECT_EQ(Titles().front(), title);

  const std::int64_t before = Diamonds();
  EXPECT_TRUE(Tap("receiveBtn"));
  EXPECT_EQ(Diamonds() - before, task->reward.number.GetIntValue());
  EXPECT_EQ(Titles().front(), "task_title_finish") << "what was taken stands last";
  EXPECT_FALSE(svr.ReceiveTaskReward(task->id));

  for (const auto& other : svr.GetAllTaskData()) {
    svr.AddProcess(other->category, other->conditionKey, other->totalProgress);
  }
  EXPECT_EQ(Titles().front(), "task_title_finish") << "also when all can be taken";
}

TEST_F(WindowTest, AScrolledListOfAchievementsGlidesBackToItsTopAsOne) {
  const Object& window = Open("TaskAchievementWindow")->GetObject();
  window.GetBelow<Tabs>()->Open(1);
  game.Play(0.5);
  RowList& list = *window.GetBelow<AchievementView>()->list;
  const float top = list.content->Position().y;
  list.SetNormalizedPosition({0, 0.5f});
  const float way = list.content->Position().y - top;
  EXPECT_GT(way, 1);
  TaskAchievementHolder::ACHIEVEMENT_FINISH.Invoke(0);
  for (const auto* row : list.GetObject().AllBelow<AchievementItem>()) {
    EXPECT_NEAR(row->GetSeenHeight() - row->GetObject().Position().y, way, 0.001f) << row->title->key;
  }
  game.Play(0.5);
  for (const auto* row : list.GetObject().AllBelow<AchievementItem>()) {
    EXPECT_EQ(row->GetSeenHeight(), row->GetObject().Position().y);
  }
}

}  // namespace
}  // namespace Tamber
