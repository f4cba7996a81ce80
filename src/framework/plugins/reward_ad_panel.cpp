#include "framework/plugins/reward_ad_panel.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/objects/template.h"
#include "engine/objects/world.h"
#include "engine/time/ease.h"
#include "engine/time/game_time.h"
#include "engine/ui/touch_system.h"

namespace Quillon::inline Plugins {

void RewardAdPanel::Show(const std::string& receiver, const std::string& method) {
  if (!shown) {
    shown = Instantiate<RewardAdPanel>(TEMPLATE);
    World::Current().KeepAcrossScenes(&shown->GetObject());
  }
  shown->receiver_ = receiver;
  shown->method_ = method;
}

void RewardAdPanel::OnCreate() {
  shownAt_ = gameTime.realNow;
  touchSystem.modal = &GetObject();
  OnFrame();
}

// Not earlier: who asked for a video expects nothing to happen before it has its answer.
void RewardAdPanel::OnStart() { World::Current().SendMessage(receiver_, method_, "SHOW"); }

void RewardAdPanel::OnFrame() {
  constexpr float APPEAR_SECONDS = 0.3f, VIDEO_SECONDS = 6, RAYS_DEGREES_A_SECOND = 14, HOPS_A_SECOND = 1.5f;
  const auto time = static_cast<float>(gameTime.realNow - shownAt_);
  const float size = 0.6f + 0.4f * Apply(Ease::OUT_BACK, std::min(time / APPEAR_SECONDS, 1.0f));
  const float hop = std::abs(std::sin(time * HOPS_A_SECOND * std::numbers::pi_v<float>));
  body->SetLocalScale({size, size, 1});
  rays->SetLocalRotation({0, 0, -time * RAYS_DEGREES_A_SECOND});
  car->SetLocalScale({1 - 0.04f * hop, 1 + 0.06f * hop, 1});
  bar->fillAmount = std::min(time / VIDEO_SECONDS, 1.0f);
}

void RewardAdPanel::End(std::initializer_list<const char*> answers) {
  if (shown != this) return;  // tapped twice
  shown = nullptr;            // the answers may lead to the next one
  GetObject().Destroy();
  for (const char* answer : answers) World::Current().SendMessage(receiver_, method_, answer);
}

}  // namespace Quillon::inline Plugins
