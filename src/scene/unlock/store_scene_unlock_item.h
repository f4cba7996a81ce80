#pragma once

#include <vector>

#include "data/tables/scene_config.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "framework/localization_text.h"

namespace Tamber {

class StoreSceneConditionItem;
class StoreSceneUnlockContentItem;

// Lies over a locked showroom: what is still to be done for it, what it will bring, and the button that opens
// it.
class StoreSceneUnlockItem : public Component {
 public:
  static constexpr int MAX_SHOW_CONTENT_ITEM_NUM = 8;

  Ref<LayoutGroup> conditionHolder, contentHolder;
  Ref<LocalizationText> title;
  Ref<Button> unlockBtn, infoBtn;
  Ref<Object> adBtn;
  Ref<Image> unlockBtnImg;
  std::string canUnlockSprite, canNotUnlockSprite;
  Ref<Object> teachHand;
  Ref<Object> body;
  Ref<Image> dusk;  // in which the showroom lies
  COMPONENT(StoreSceneUnlockItem, Component, conditionHolder, contentHolder, title, unlockBtn, adBtn, infoBtn,
            unlockBtnImg, canUnlockSprite, canNotUnlockSprite, teachHand, body, dusk)
  METHODS(StoreSceneUnlockItem, OnInfoBtnClick, TryUnlockScene)

  MulticastEvent<> onMaskRemove;  // the showroom is open

  void Init(int sceneId);
  void Remove();

 private:
  void SetUnlockCondition();
  void SetUnlockContent();
  void AddEvent();
  void Refresh(int configId);
  void UnlockStateRefresh();
  void UnlockAniState(bool state);
  void LiftDusk();  // and then it goes back to the pool
  void Free();
  void TryUnlockScene();
  void OnInfoBtnClick();

  int unlockSceneId = 0;
  const SceneConfig* config = nullptr;
  std::vector<Ref<StoreSceneConditionItem>> conditionItemList;
  std::vector<Ref<StoreSceneUnlockContentItem>> contentItemList;
  TweenHandle pulse;
};

}  // namespace Tamber
