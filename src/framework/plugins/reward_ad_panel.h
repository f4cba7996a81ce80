#pragma once

#include <string>

#include "engine/objects/component.h"
#include "framework/names.h"

namespace Quillon::inline Plugins {

// Plays the part of a rewarded video: lies above everything, takes all taps, and lets the player choose how
// it ends. It runs while game time stands still.
class RewardAdPanel : public Component {
 public:
  static constexpr const char* TEMPLATE = "Prefab/Window/RewardAdPanel";
  COMPONENT(RewardAdPanel, Component)
  METHODS(RewardAdPanel, Watch, Skip, Fail)

  // What happens is sent as texts to that method of the named object.
  static void Show(const std::string& receiver, const std::string& method);

  void Watch() { End({"PLAY_SUCCESS", "CLOSE"}); }
  void Skip() { End({"SKIP", "CLOSE"}); }
  void Fail() { End({"PLAY_FAILED*the player chose it"}); }

  void OnStart() override;

 private:
  void End(std::initializer_list<const char*> answers);

  inline static Ref<RewardAdPanel> shown;
  std::string receiver_, method_;
};

}  // namespace Quillon::inline Plugins
