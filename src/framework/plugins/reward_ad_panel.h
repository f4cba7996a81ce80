#pragma once

#include <string>

#include "engine/ui/image.h"
#include "framework/names.h"

namespace Quillon::inline Plugins {

// Plays the part of a rewarded video: lies above everything, takes all taps, and lets the player choose how
// it ends. It runs while game time stands still.
class RewardAdPanel : public Component {
 public:
  static constexpr const char* TEMPLATE = "Prefab/Window/RewardAdPanel";

  Ref<Object> body, rays, car;
  Ref<Image> bar;  // how much of the video is over
  COMPONENT(RewardAdPanel, Component, body, rays, car, bar)
  METHODS(RewardAdPanel, Watch, Skip, Fail)

  // What happens is sent as texts to that method of the named object.
  static void Show(const std::string& receiver, const std::string& method);

  void Watch() { End({"PLAY_SUCCESS", "CLOSE"}); }
  void Skip() { End({"SKIP", "CLOSE"}); }
  void Fail() { End({"PLAY_FAILED*the player chose it"}); }

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

 private:
  void End(std::initializer_list<const char*> answers);

  inline static Ref<RewardAdPanel> shown;
  std::string receiver_, method_;
  double shownAt_ = 0;  // in real time
};

}  // namespace Quillon::inline Plugins
