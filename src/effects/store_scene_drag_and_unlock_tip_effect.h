#pragma once

#include "engine/objects/object.h"
#include "engine/time/routine.h"
#include "framework/localization_text.h"

namespace Tamber {

ENUMERATION(StoreSceneDragAndUnlockTipDirectionEnum, HORIZONTAL, VERTICAL)

// A finger that shows where to drag: it slides over the screen three times, with an arrow that stretches
// behind it and a line of text. It goes as soon as the player touches the screen himself.
class StoreSceneDragAndUnlockTipEffect : public Component {
 public:
  inline static bool isPlaying = false;  // one hint at a time
  Ref<Object> verObj, verArrowSprite, verFingerSprite;
  Ref<Object> horObj, horArrowSprite, horFingerSprite;
  Ref<LocalizationText> verTipTxt, horTipTxt;
  COMPONENT(StoreSceneDragAndUnlockTipEffect, Component, verObj, verArrowSprite, verFingerSprite, horObj,
            horArrowSprite, horFingerSprite, verTipTxt, horTipTxt)

  void PlayAni(StoreSceneDragAndUnlockTipDirectionEnum directionEnum, const std::string& tipsKey);
  void StopAllAndHide();

  void OnDestroy() override;

 private:
  void Slide(int count);
  Routine CheckHide();

  bool isShowing = true;
  RoutineHandle checkHideCor;
  // Of the direction that is shown.
  Ref<Object> arrowSprite, fingerSprite;
  Vec2 originPos, firstMiddlePos, secondMiddlePos;
};

}  // namespace Tamber
