#include "home/staff_button/bottom_upgrade_bottom_collection.h"

#include "app/events/app_events.h"

namespace Tamber {

void BottomUpgradeBottomCollection::Init() {
  for (BottomUpgradeBtn* button : {waiter.Get(), chef.Get(), guest.Get()}) button->Init();
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, &BottomUpgradeBottomCollection::OnSceneSwitch);
}

// The garage has buttons of its own.
void BottomUpgradeBottomCollection::OnSceneSwitch(SceneTypeEnum sceneType) {
  GetObject().SetActive(sceneType == SceneTypeEnum::STORE_SCENE);
}

}  // namespace Tamber
