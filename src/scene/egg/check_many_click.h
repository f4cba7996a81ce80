#pragma once

#include <cstdint>

#include "data/enums/easter_egg_enums.h"
#include "framework/click_mask.h"

namespace Tamber {

// A thing in a showroom behind which somebody has hidden a clue. Some quick taps bring it out, and the thing
// is gone for good. Nobody sees it unless an egg asks for it.
class CheckManyClick : public Component {
 public:
  int limitTimeSecond = 2;  // from the first tap of a series to its last
  int needClickCount = 3;
  EasterEggClueItemEnum easterEggClueItemEnum = EasterEggClueItemEnum::SCENE_1_SMALL_STOOL;
  Ref<ClickMask> clickMask;
  Ref<Object> picture;
  COMPONENT(CheckManyClick, Component, limitTimeSecond, needClickCount, easterEggClueItemEnum, clickMask,
            picture)

  void ClickAction();
  bool CheckClickState();  // whether there is still something to find; shows or hides the thing

  void OnCreate() override;

 private:
  void FinishEasterEggClue();
  void Wobble();
  void ChangeClickState(bool state);

  std::int64_t lastClickTime = 0;  // milliseconds; the first tap of this series
  int clickCount = 0;
};

}  // namespace Tamber
