#pragma once

#include <string>
#include <vector>

#include "engine/objects/object.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "framework/names.h"

namespace Quillon {

// Plays the part of a rewarded video: lies above everything, takes all taps, and lets the player watch it or
// leave. It counts as watched when its bar is full, and ends by itself when nobody answers. It runs while game
// time stands still.
class RewardAdPanel : public Component {
 public:
  static constexpr const char* TEMPLATE = "Prefab/Window/RewardAdPanel";

  Ref<Object> body, screen;
  Ref<Image> bar;  // how much of the video is over
  Ref<Button> watched, skip;
  std::vector<std::string> spots;  // the templates of all videos, which take turns
  COMPONENT(RewardAdPanel, Component, body, screen, bar, watched, skip, spots)
  METHODS(RewardAdPanel, Watch, Skip)

  // What happens is sent as texts to that method of the named object.
  static void Show(const std::string& receiver, const std::string& method);

  void Watch();
  void Skip();
  void Fail() { End({"PLAY_FAILED*no signal"}); }  // nothing of it can be seen

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

 private:
  void End(std::initializer_list<const char*> answers);

  inline static Ref<RewardAdPanel> shown;
  std::string receiverName, methodName;
  float GetTime() const;  // of the video, in seconds

  double shownAt = 0;  // in real time
};

}  // namespace Quillon
