#include "framework/plugins/reward_ad_panel.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/time/ease.h"
#include "engine/time/game_time.h"
#include "engine/time/wall_clock.h"
#include "engine/ui/touch_system.h"
#include "framework/plugins/ad_actor.h"

namespace Quillon {

namespace {

constexpr float VIDEO_SECONDS = 4;
constexpr float PATIENCE = 10;  // in seconds after it, as the game stands still meanwhile

}  // namespace

void RewardAdPanel::Show(const std::string& receiver, const std::string& method) {
  if (!shown) {
    shown = Instantiate<RewardAdPanel>(TEMPLATE);
    World::Current().KeepAcrossScenes(&shown->GetObject());
  }
  shown->receiverName = receiver;
  shown->methodName = method;
}

void RewardAdPanel::OnCreate() {
  shownAt = gameTime.realNow;
  touchSystem.modal = &GetObject();
  // The videos take turns, and each run of the game begins with another one.
  static auto next = static_cast<std::size_t>(wallClock.UtcMs() / 1000);
  if (!spots.empty()) Instantiate(spots[next++ % spots.size()], screen);
  OnFrame();
}

// SHOW is not sent earlier, as the caller expects nothing to happen before his request has returned.
void RewardAdPanel::OnStart() { World::Current().SendMessage(receiverName, methodName, "SHOW"); }

float RewardAdPanel::GetTime() const { return static_cast<float>(gameTime.realNow - shownAt); }

void RewardAdPanel::OnFrame() {
  constexpr float APPEAR_SECONDS = 0.3f, SEEN_SECONDS = 0.5f, NUDGE = 0.05f, NUDGES_A_SECOND = 1.2f;
  const float time = GetTime(), over = time - VIDEO_SECONDS;
  const float size = 0.6f + 0.4f * Apply(Ease::OUT_BACK, std::min(time / APPEAR_SECONDS, 1.0f));
  body->SetLocalScale({size, size, 1});
  bar->fillAmount = std::min(time / VIDEO_SECONDS, 1.0f);
  watched->interactable = over >= 0;
  skip->interactable = time >= SEEN_SECONDS;  // a tap that was under way gives nothing up
  const float nudge =
      over < 0 ? 1 : 1 + NUDGE * std::abs(std::sin(over * NUDGES_A_SECOND * std::numbers::pi_v<float>));
  watched->GetObject().SetLocalScale({nudge, nudge, 1});
  for (AdActor* actor : screen->AllBelow<AdActor>()) actor->Act(time);
  if (over >= PATIENCE) Watch();
}

void RewardAdPanel::Watch() {
  if (GetTime() >= VIDEO_SECONDS) End({"PLAY_SUCCESS", "CLOSE"});
}

// Whoever has seen all of it gets his reward, whichever button he takes.
void RewardAdPanel::Skip() {
  if (GetTime() >= VIDEO_SECONDS) return Watch();
  End({"SKIP", "CLOSE"});
}

void RewardAdPanel::End(std::initializer_list<const char*> answers) {
  if (shown != this) return;  // tapped twice
  shown = nullptr;            // the answers may lead to the next one
  GetObject().Destroy();
  for (const char* answer : answers) World::Current().SendMessage(receiverName, methodName, answer);
}

}  // namespace Quillon
