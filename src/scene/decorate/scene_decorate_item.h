#pragma once

#include <functional>
#include <vector>

#include "data/constants/decorate_item_ani_module_config.h"
#include "engine/armature/armature.h"
#include "engine/objects/object.h"
#include "framework/names.h"

namespace Tamber {

class StoreSceneFacade;

// Something that a showroom earns with its guests: hidden until its level is reached, and greeted when it
// comes.
class AbsSceneDecorateItem : public Component {
 public:
  SceneDecoratePartEnum partEnum{};
  FIELDS_OF(AbsSceneDecorateItem, Component, partEnum)

  virtual void Init(StoreSceneFacade* theFacade);
  virtual void Show(bool state) = 0;
  int GetSceneId() const;

 protected:
  virtual void PlayUnlock() = 0;

  Ref<StoreSceneFacade> facade;
};

// A carpet, an arch or a greeter, of which some showrooms have more than one piece.
class SceneDecorateItem : public AbsSceneDecorateItem {
 public:
  Ref<Armature> decorateAniCtrl;
  std::vector<Ref<Armature>> extendAniCtrlList;
  COMPONENT(SceneDecorateItem, AbsSceneDecorateItem, decorateAniCtrl, extendAniCtrlList)

  void Init(StoreSceneFacade* theFacade) override;
  void Show(bool state) override;
  void PlayStandAni(int playTime = 0) { Play(DecorateItemAniModuleConfig::STAND_ANI_NAME, playTime); }
  void PlayFlyAni(int playTime) { Play(DecorateItemAniModuleConfig::FLY_ANI_NAME, playTime); }
  void PlayStopAni(int playTime) { Play(DecorateItemAniModuleConfig::STOP_ANI_NAME, playTime); }
  // Falls into its place.
  void PlayShakeAni(int playTime, std::function<void()> complete);

 protected:
  void PlayUnlock() override;

 private:
  void Play(const char* animation, int playTime);
  void ShowExtendPart(bool state);
  void ShakeExtendPart(std::function<void()> complete);
};

// Waiters who belong to the furniture.
class SceneDecorateItemWithoutAni : public AbsSceneDecorateItem {
 public:
  COMPONENT(SceneDecorateItemWithoutAni, AbsSceneDecorateItem)

  void Show(bool state) override { GetObject().SetActive(state); }

 protected:
  void PlayUnlock() override;
};

}  // namespace Tamber
