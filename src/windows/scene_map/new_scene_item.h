#pragma once

#include "data/tables/scene_config.h"
#include "engine/particles/particles.h"
#include "engine/ui/image.h"
#include "framework/localization_text.h"

namespace Tamber {

class NewSceneMap;

// A showroom on the world map: in the mist, open for a visit, or in the light of the newest one.
class NewSceneItem : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<LocalizationText> sceneName;
  Ref<Image> sceneImg;  // also a button
  Ref<Image> sceneTitleImg;
  Ref<Particles> unlockParticle;
  COMPONENT(NewSceneItem, Component, sceneName, sceneImg, sceneTitleImg, unlockParticle)

  void SetParent(NewSceneMap* map) { parent = map; }
  void Init(const SceneConfig& sceneCfg, int highestId);
  void SetLightImg();
  void PlayUnlockEffect() { unlockParticle->Play(); }

 private:
  void InitUnlockView();
  void SetLockImg();
  void SetUnlockImg();
  void GoThere();

  const SceneConfig* sceneConfig = nullptr;
  Ref<NewSceneMap> parent;
};

}  // namespace Tamber
