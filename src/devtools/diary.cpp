#include "devtools/diary.h"

#include <fmt/format.h>

#include "app/events/feature_events.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "engine/platform/log.h"
#include "engine/program/play_script.h"
#include "engine/time/game_time.h"
#include "engine/types/texts.h"
#include "home/waiter_tips/waiter_tips.h"
#include "shell/window_mgr.h"

namespace Tamber {

void Diary::Begin(const std::string& names) {
  auto* diary = WindowMgr::instance->GetObject().Add<Diary>();
  for (std::string_view name : Split(names, ' ')) diary->things.emplace_back(name);
}

void Diary::OnStart() {
  CallEvery(0.2, 0.2, [this] { Look(); });
  UserEventHolder::ON_LEVEL_CHANGE.AddListener(this,
                                               [](int level) { Write(fmt::format("level {}", level)); });
  TaskAchievementHolder::TASK_FINISH.AddListener(this, [](auto&&...) { Write("a task is done"); });
  CarEventHolder::CAR_UNLOCK_EVENT.AddListener(
      this, [](int, int car) { Write(fmt::format("car {} is unlocked", car)); });
  StoreSceneEventHolder::ON_STORE_SCENE_ALL_CONDITION_FINISHED.AddListener(
      this, [](int showroom) { Write(fmt::format("showroom {} is ready", showroom)); });
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(
      this, [](int showroom) { Write(fmt::format("showroom {} opens", showroom)); });
}

void Diary::Look() {
  std::string windows;
  for (const auto& window : WindowMgr::instance->GetShowingWindowList()) {
    if (window) windows = window->GetObject().name;
  }
  See("window", windows);
  const WaiterTips* waiter = WaiterTips::instance;
  See("hint", waiter && waiter->IsShowing() ? waiter->contentText->GetObject().Get<Label>()->GetText() : "");
  for (const std::string& thing : things) See(thing, FindVisible(thing) ? "is there" : "");
}

void Diary::See(const std::string& name, const std::string& text) {
  std::string& before = seen[name];
  if (before != text && !text.empty()) Write(name + " " + text);
  before = text;
}

void Diary::Write(const std::string& event) {
  const int second = static_cast<int>(gameTime.now);
  LogInfo("diary {0}:{1} {2}", second / 60, fmt::format("{:02}", second % 60), event);
}

}  // namespace Tamber
