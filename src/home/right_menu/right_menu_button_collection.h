#pragma once

#include "data/enums/economy_enums.h"
#include "data/enums/function_type_enum.h"
#include "engine/armature/armature.h"
#include "engine/objects/object.h"
#include "home/right_menu/count_down_button.h"

namespace Tamber {

// What a button of the menu shows: nothing yet, ready, ready and unnoticed, or at work.
ENUMERATION(BtnStateEnum, NONE, LOCK, UNLOCK, RED_DOT, WORK)

// The two boosts of all showrooms, at the right rim of the home screen.
class RightMenuButtonCollection : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  inline static Ref<RightMenuButtonCollection> instance;
  static RightMenuButtonCollection* GetInstance() { return instance; }

  Ref<CountDownButton> doubleEarningCountDownBtn, secretaryCountDownBtn;
  Ref<Object> doubleEarningRedDot, doubleEarningEffectObj;
  Ref<Armature> doubleEarningBtnAni, doubleEarningEffectAni;
  Ref<Object> secretaryBtnRedDot, enableSecretaryObj, disableSecretaryObj;
  Ref<Armature> enableSecretaryAniCtrl, disableSecretaryAniCtrl;
  COMPONENT(RightMenuButtonCollection, Component, doubleEarningCountDownBtn, secretaryCountDownBtn,
            doubleEarningRedDot, doubleEarningEffectObj, doubleEarningBtnAni, doubleEarningEffectAni,
            secretaryBtnRedDot, enableSecretaryObj, disableSecretaryObj, enableSecretaryAniCtrl,
            disableSecretaryAniCtrl)
  METHODS(RightMenuButtonCollection, UseDoubleEarningBtn, UseSecretaryBtn)

  void Init();
  void Hide() { GetObject().SetActive(false); }
  void Show() { GetObject().SetActive(true); }

  // As if the button was tapped.
  void UseDoubleEarningBtn() { UseBtn(doubleEarning); }
  void UseSecretaryBtn() { UseBtn(secretary); }

  void OnCreate() override { instance = this; }

 private:
  // One of the two buttons.
  struct Boost {
    GlobalBuffTypeEnum buff;
    FunctionTypeEnum function;
    const char* caption;
    const char* clickEvent;
    const char* window;
    Ref<CountDownButton> RightMenuButtonCollection::*button;
    void (RightMenuButtonCollection::*show)(BtnStateEnum state);
    BtnStateEnum state = BtnStateEnum::NONE;
  };

  void RefreshShowState();
  void UseBtn(Boost& boost);
  void CheckUnlock(Boost& boost);
  void ShowTime(const Boost& boost);
  void RefreshCountDown(Boost& boost);
  void SetState(Boost& boost, BtnStateEnum state);
  void ShowDoubleEarning(BtnStateEnum state);
  void ShowSecretary(BtnStateEnum state);

  Boost doubleEarning{GlobalBuffTypeEnum::DOUBLE_EARNING,
                      FunctionTypeEnum::DOUBLE_EARNING_BUFF,
                      "home_ui_double_earning",
                      "ClickHomeDoubleEarn",
                      "DoubleEarnBuffWindow",
                      &RightMenuButtonCollection::doubleEarningCountDownBtn,
                      &RightMenuButtonCollection::ShowDoubleEarning};
  Boost secretary{GlobalBuffTypeEnum::SECRETARY,
                  FunctionTypeEnum::SECRETARY,
                  "home_ui_secretary",
                  "ClickHomeSecretary",
                  "SecretaryBuffWindow",
                  &RightMenuButtonCollection::secretaryCountDownBtn,
                  &RightMenuButtonCollection::ShowSecretary};
};

}  // namespace Tamber
