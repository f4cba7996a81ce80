#pragma once

#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "framework/big_number.h"

namespace Tamber {

// What all showrooms together earn in a minute, with a light and an arrow while that changes.
class ProfitEachSecond : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<ProfitEachSecond> instance;
  Ref<Label> profitEachSecond;
  Ref<Image> lightBg, arrowIcon;
  Color increaseEffectColor, decreaseEffectColor;
  COMPONENT(ProfitEachSecond, Component, profitEachSecond, lightBg, arrowIcon, increaseEffectColor,
            decreaseEffectColor)

  void Init();
  void UpdateShowProfit(bool needBgLightAnim);

  void OnCreate() override { instance = this; }

 private:
  void ShowChange(bool isIncrease);
  void StopBgLight();

  BigNumber lastProfitEachSecond;
  TweenHandle lightBgAnimSequence;
  RoutineHandle refreshProfitTextAnim;
};

}  // namespace Tamber
