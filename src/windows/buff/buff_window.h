#pragma once

#include "data/enums/economy_enums.h"
#include "data/enums/function_type_enum.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/reward_ad_button.h"

namespace Tamber {

// The base of the windows that switch on a boost of all showrooms, for a quarter of an hour or that much
// more. The first time is free, then it costs an advertisement. Where the game can be shared, telling friends
// does instead, once a day.
class BuffWindow : public WindowBase, public IHasCloseBtn {
 public:
  Ref<RewardAdButton> rewardAdButton;
  Ref<Object> freeBtn, shareBtn;
  FIELDS_OF(BuffWindow, WindowBase, rewardAdButton, freeBtn, shareBtn)
  METHODS(BuffWindow, Enable, OnShareBtnClick)

  void OnStart() override;
  void OnCloseBtnClick() override { Close(); }

 protected:
  struct Boost {
    GlobalBuffTypeEnum type;
    FunctionTypeEnum function;
    int ms;                // how long it lasts
    const char* shareKey;  // under which sharing is reported
    bool isFirstTimeFree = true;
  };
  virtual Boost GetBoost() const = 0;
  virtual void ShowTime(const std::string& /*time*/) {}  // how long it lasts, in words

 private:
  void OfferToShare(const Boost& boost);
  void OnShareBtnClick();
  void Enable();
};

}  // namespace Tamber
