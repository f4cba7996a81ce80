#pragma once

#include "data/constants/feature_module_config.h"
#include "data/enums/feature_enums.h"
#include "engine/objects/component.h"
#include "framework/names.h"

namespace Tamber {

// Lets one guest at a time open a talk with the player, and the next one only after a pause. Whoever may asks
// for the place, begins, and gives it back.
class GuestTalkMgr : public Component {
 public:
  inline static Ref<GuestTalkMgr> instance;
  COMPONENT(GuestTalkMgr, Component)

  void Init();
  bool TryCreateGuestTalkBubble();          // takes the place if it is free
  bool CheckCreateGuestTalkBubble() const;  // only asks
  void TalkStart() { stateEnum = GuestTalkStateEnum::TALKING; }
  void TalkFinished() { stateEnum = GuestTalkStateEnum::COUNT_DOWN; }
  void TalkTryCancel();  // before it has begun
  void TalkCdFinished();

  void SetTalkEnable(bool state) { talkEnable += state ? 1 : -1; }  // each off needs its own on

  void OnCreate() override { instance = this; }

 private:
  void Refresh(int ms);

  GuestTalkStateEnum stateEnum = GuestTalkStateEnum::COUNT_DOWN;
  int talkInterval = GuestTalkModuleConfig::GUEST_TALK_BUBBLE_INTERVAL;  // what is left of the pause
  int talkEnable = 1;
};

}  // namespace Tamber
