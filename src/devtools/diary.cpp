/*
 * Two sources feed the diary: listeners that OnStart adds to game events, and Look, which checks
 * windows, hints and the chosen things five times a second. Events go straight to Write, while
 * Look passes through See, which lets only changes by. Begin attaches the component to the window
 * manager's object and must be called for anything to be noted.
 */
#include "devtools/diary.h"

#include <fmt/format.h>

#include <tuple>

#include "app/events/feature_events.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/tables/car_config_accessor.h"
#include "engine/drawing/screen.h"
#include "engine/platform/log.h"
#include "engine/program/play_script.h"
#include "engine/time/game_time.h"
#include "engine/types/string_util.h"
#include "home/waiter_tips/waiter_tips.h"
#include "services/car_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

void Diary::Begin(const std::string& names) {
  auto* diary = WindowMgr::instance->GetObject().Add<Diary>();
  for (std::string_view name : Split(names, ' ')) diary->things.emplace_back(name);
}

void Diary::OnStart() {
  CallEvery(0.2, 0.2, [this] { Look(); });
  // The text has a place for the last thing that the event tells.
  const auto note = [this](auto& event, const char* text) {
    event.AddListener(this, [this, text](auto... facts) {
      // Listeners differ in how many values they get, and just the last one is printed: an event
      // that sends 3 and 7 gives 7. The cast to int lets enums through as well.
      const auto last = std::get<sizeof...(facts) - 1>(std::tuple(facts...));
      Write(fmt::format(fmt::runtime(text), static_cast<int>(last)));
    });
  };
  note(UserEventHolder::ON_LEVEL_CHANGE, "level {}");
  note(TaskAchievementHolder::TASK_FINISH, "task {} is done");
  note(CarEventHolder::CAR_UNLOCK_EVENT, "car {} is there");
  note(ChefEventHolder::CHEF_NUM_UPGRADE_EVENT, "engineer {} is there");
  note(WaiterEvent::WAITER_NUM_UPGRADE_EVENT, "a new salesman is in showroom {}");
  note(GuestEventHolder::ON_NEW_SCENE_DECORATE_PART_UNLOCK, "decoration {} is there");
  note(StoreSceneEventHolder::ON_STORE_SCENE_ALL_CONDITION_FINISHED, "showroom {} is ready");
  note(StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK, "showroom {} opens");
  CarEventHolder::CAR_UPGRADE_EVENT.AddListener(this, [this](int, int car) {
    // The event brings the car but not its level, so that is looked up here.
    const int level = CarSvr::INSTANCE->GetNormalCarOrRocketData(car)->level;
    if (CarConfigAccessor::INSTANCE->GetCarConfig(car)->GetStageIndex(level) == 1) {
      Write(fmt::format("car {} has a new look", car));
    }
  });
}

void Diary::Look() {
  std::string windows;
  for (const auto& window : WindowMgr::instance->GetShowingWindowList()) {
    // Later entries overwrite earlier ones, so the last window in the list is the one noted. With
    // no window the text stays empty.
    if (window) windows = window->GetObject().name;
  }
  See("window", windows);
  const WaiterTips* waiter = WaiterTips::instance;
  See("hint", waiter && waiter->IsShowing() ? waiter->contentText->GetObject().Get<Label>()->GetText() : "");
  for (const std::string& thing : things) See(thing, FindVisible(thing) ? "is there" : "");
}

void Diary::See(const std::string& name, const std::string& text) {
  // An empty text is stored though not written, which is why something that goes away and comes
  // back is noted again: "", "is there", "is there", "", "is there" writes two lines.
  std::string& before = seen[name];
  if (before != text && !text.empty()) Write(name + " " + text);
  before = text;
}

// The picture is taken when the thing has arrived.
void Diary::Write(const std::string& event) {
  constexpr double ARRIVAL = 0.9;
  // Whole seconds are taken now and captured by value, so the picture carries the time of its log
  // line although it is taken later: 125.7 gives 2:05 and diary_02_05.png.
  const int second = static_cast<int>(gameTime.now);
  LogInfo("diary {0}:{1} {2}", second / 60, fmt::format("{:02}", second % 60), event);
  CallLater(ARRIVAL,
            [second] { screen.SavePicture(fmt::format("diary_{:02}_{:02}.png", second / 60, second % 60)); });
}

}  // namespace Tamber
