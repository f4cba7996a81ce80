#include "framework/plugins/reward_ad_panel.h"

#include "engine/objects/template.h"
#include "engine/objects/world.h"

namespace Quillon::inline Plugins {

void RewardAdPanel::Show(const std::string& receiver, const std::string& method) {
  if (!shown) {
    shown = Instantiate<RewardAdPanel>(TEMPLATE);
    World::Current().KeepAcrossScenes(&shown->GetObject());
  }
  shown->receiver_ = receiver;
  shown->method_ = method;
}

// Not earlier: who asked for a video expects nothing to happen before it has its answer.
void RewardAdPanel::OnStart() { World::Current().SendMessage(receiver_, method_, "SHOW"); }

void RewardAdPanel::End(std::initializer_list<const char*> answers) {
  if (shown != this) return;  // tapped twice
  shown = nullptr;            // the answers may lead to the next one
  GetObject().Destroy();
  for (const char* answer : answers) World::Current().SendMessage(receiver_, method_, answer);
}

}  // namespace Quillon::inline Plugins
