#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/armature/armature.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/particles/particles.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {

// The film of a launch: night falls over the pad, the control room counts down, and the camera follows the
// rocket through the toll station up to Mars. It has the screen to itself until it is over, or until its
// showroom goes. A tap makes the count-down quicker, and later brings the camera home.
class RocketFlight : public Component {
 public:
  using Action = std::function<void()>;

  Ref<Image> night, fire, flash;
  std::vector<Ref<Image>> searchlights;
  Ref<Particles> smoke, speedLines, dust;
  Ref<Object> space;    // comes down over the showroom as the camera rises
  Ref<Object> tollBar;  // turns up for whoever has paid
  Ref<Object> clerkBubble;
  Ref<LocalizationText> clerkText;
  Ref<Image> mars;
  Ref<Object> branchSign;
  Ref<LocalizationText> branchText;
  Ref<SpriteRenderer> leftBehind;  // comes down when the rocket is gone
  COMPONENT(RocketFlight, Component, night, fire, flash, searchlights, smoke, speedLines, dust, space,
            tollBar, clerkBubble, clerkText, mars, branchSign, branchText, leftBehind)

  RocketFlight();
  ~RocketFlight() override;

  // The action is called when the camera is back and the rocket out of sight. Launches count from 1.
  void Play(Armature& flyingRocket, int theLaunch, Action over);

  void OnFrame() override;
  void OnDestroy() override;

 private:
  class WholeScreen;

  Routine Show();
  void NightFalls();
  Routine CountDown();
  void Ignite();
  Routine Fly();
  void StopAtTheToll();
  void LandOnMars();
  void ComeHome();
  void DropWhatWasLeft();

  TweenHandle Travel(float to, float seconds, Ease ease);
  void ShowWay();

  Ref<Armature> rocket;
  std::pair<std::string, int> usualPlace;  // among all that is painted
  int launch = 1;
  Action complete;
  float way = 0;  // from the pad to Mars, 0 to 1
  double time = 0;
  bool canSkip = false;
  RoutineHandle show, rumble, roar;
  std::unique_ptr<WholeScreen> screen;
};

}  // namespace Tamber
