#pragma once

#include "data/enums/showroom_enums.h"
#include "data/records/staff_data.h"
#include "effects/particle_effect.h"
#include "engine/drawing/sprite_renderer.h"
#include "framework/names.h"

namespace Tamber {

// The work desk of a chef. It glows while he builds in a hurry, and is grey while nobody is hired.
class BbqDesk : public Component {
 public:
  Ref<SpriteRenderer> deskImg;
  Ref<ChefSpeedUpCookEffect> chefSpeedUpCookEffect;
  COMPONENT(BbqDesk, Component, deskImg, chefSpeedUpCookEffect)

  void UpdateData(const BbqDeskData& data);
  void PlaySpeedUpCookEffect();
  void StopCookEffect();

  bool isUnlock = false;
  BbqTableEnum curState = BbqTableEnum::IDLE;
};

}  // namespace Tamber
