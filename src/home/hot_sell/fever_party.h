#pragma once

#include <vector>

#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/object.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "framework/names.h"

namespace Tamber {

// Makes a party of the showroom, in time with the music: the rim of the screen glows, the floor lies in coloured light,
// beams sweep over the guests, who hop, lamps blink, and now and then everything shakes.
class FeverParty : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<SpriteRenderer> floor;
  std::vector<Ref<Image>> rims, beams;
  Ref<Image> lamps;  // every second one of the sign over it all
  COMPONENT(FeverParty, Component, floor, rims, beams, lamps)

  void LightUp();  // everybody waits for the music
  void Begin();
  void FadeOut();  // and then the object is inactive

  void OnFrame() override;

 private:
  void MoveLights();
  void GlowAtRims() const;
  void SwingBeams() const;
  void LetEverybodyHop() const;

  bool isPlaying = false;
  double time = 0;
  double latestLights = 0;  // when they moved
  int latestBeat = 0;
  float brightness = 0;
  TweenHandle fade;
};

}  // namespace Tamber
