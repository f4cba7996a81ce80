#pragma once

#include "scene/abstract_store_scene_component.h"

namespace Tamber {

// Watches whether the newest showroom has everything that can be bought before the next one opens. From then
// on its people hurry, until the player moves on.
class SkillFullLevelMgr : public AbstractStoreSceneComponent {
 public:
  COMPONENT(SkillFullLevelMgr, AbstractStoreSceneComponent)

  void Init() override;

 private:
  void RefreshFullLevelValue();
  void CheckSoon();
  void Check();
  void CheckEnd();
  void Celebrate();
  void StartLevel();
  void IgnoreUpgrades();
};

}  // namespace Tamber
