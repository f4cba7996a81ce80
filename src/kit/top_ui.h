#pragma once

#include "engine/objects/object.h"
#include "engine/ui/label.h"
#include "framework/big_number.h"
#include "framework/names.h"

namespace Tamber {

// The player's purse.
class TopUI : public Component {
 public:
  Ref<Label> coinText, diamondText;
  COMPONENT(TopUI, Component, coinText, diamondText)

  void OnCreate() override;

 private:
  void RefreshCoin();
  void RefreshDiamond();

  BigNumber counterShow;  // what the counting coins have reached
  RoutineHandle counterCor;
};

}  // namespace Tamber
