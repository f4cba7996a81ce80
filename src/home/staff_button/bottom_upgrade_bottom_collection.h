#pragma once

#include "data/enums/application_enums.h"
#include "home/staff_button/bottom_upgrade_btn.h"

namespace Tamber {

// The three staff buttons at the foot of the home screen.
class BottomUpgradeBottomCollection : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<BottomUpgradeBottomCollection> instance;
  Ref<BottomUpgradeBtn> waiter, chef, guest;
  COMPONENT(BottomUpgradeBottomCollection, Component, waiter, chef, guest)

  void Init();

  // Where fingers and hints point.
  Vec2 GetButtonPosForTutorialWaiterUpgrade() const { return waiter->GetObject().Position(); }
  Vec2 GetButtonPosForTutorialChefUpgrade() const { return chef->GetObject().Position(); }
  Vec2 GetButtonPosForTutorialGuestUpgrade() const { return guest->GetObject().Position(); }

  void OnCreate() override { instance = this; }

 private:
  void OnSceneSwitch(SceneTypeEnum sceneType);
};

}  // namespace Tamber
