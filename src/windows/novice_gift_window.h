#pragma once

#include "engine/armature/armature.h"
#include "engine/ui/label.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/count_down_text.h"

namespace Tamber {

// A gift for newcomers, for one advertisement: coins, diamonds and a car model that others save up for. Who
// hesitates too long never sees it again.
class NoviceGiftWindow : public WindowBase {
 public:
  Ref<Armature> modelDb;
  Ref<LocalizationText> modelName;
  Ref<Label> coinNumber, diamondNumber;
  Ref<CountDownText> restTime;
  COMPONENT(NoviceGiftWindow, WindowBase, modelDb, modelName, coinNumber, diamondNumber, restTime)
  METHODS(NoviceGiftWindow, Receive)

  void OnStart() override;

 private:
  void ShowCoins();  // those that he would get now
  void Receive();    // the advertisement was watched
};

}  // namespace Tamber
