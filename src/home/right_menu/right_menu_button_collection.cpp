#include "home/right_menu/right_menu_button_collection.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/showroom_events.h"
#include "app/events/user_events.h"
#include "data/constants/staff_module_config.h"
#include "data/enums/application_enums.h"
#include "engine/platform/log.h"
#include "framework/skeleton_anim_util.h"
#include "home/home_camera_mgr.h"
#include "home/home_change_scene_arrow_holder.h"
#include "services/global_buff_svr.h"
#include "services/store_scene_svr.h"
#include "shell/window_mgr.h"

namespace Tamber {

using enum BtnStateEnum;

void RightMenuButtonCollection::Init() {
  for (Boost* boost : {&doubleEarning, &secretary}) {
    CheckUnlock(*boost);
    (this->*boost->button)->Init(boost->caption, GlobalBuffSvr::INSTANCE->GetBuffRestTimeMs(boost->buff));
    RefreshEventHolder::ON_MAIN_REFRESH_UI.AddListener(this,
                                                       [this, boost](int) { RefreshCountDown(*boost); });
    StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this,
                                                             [this, boost](int) { CheckUnlock(*boost); });
    GlobalBuffEventHolder::ON_BUFF_ENABLE.AddListener(this, [this, boost](GlobalBuffTypeEnum type) {
      if (type == boost->buff) ShowTime(*boost);
    });
  }
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, &RightMenuButtonCollection::RefreshShowState);
  StoreSceneSwitchEventHolder::ON_STORE_SCENE_SWITCH.AddListener(
      this, &RightMenuButtonCollection::RefreshShowState);
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, [this](int) {
    CallLater(HomeChangeSceneArrowHolder::PANEL_SECONDS, [this] { RefreshShowState(); });
  });
}

void RightMenuButtonCollection::RefreshShowState() {
  GetObject().SetActive(HomeCameraMgr::instance->ShowsOpenShowroom());
}

void RightMenuButtonCollection::UseBtn(Boost& boost) {
  AnalysisMgr::SendUserBehaviorEvent(boost.clickEvent);
  if (!StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(boost.function)) return;
  // The red dot goes once the player has looked.
  SetState(boost, GlobalBuffSvr::INSTANCE->CheckBuffEnable(boost.buff) ? WORK : UNLOCK);
  WindowMgr::instance->Show(boost.window, 1);
}

void RightMenuButtonCollection::CheckUnlock(Boost& boost) {
  if (!StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(boost.function)) {
    SetState(boost, LOCK);
  } else {
    SetState(boost, GlobalBuffSvr::INSTANCE->CheckBuffEnable(boost.buff) ? WORK : RED_DOT);
  }
}

void RightMenuButtonCollection::ShowTime(const Boost& boost) {
  (this->*boost.button)->RefreshCountDownTime(GlobalBuffSvr::INSTANCE->GetBuffRestTimeMs(boost.buff));
}

void RightMenuButtonCollection::RefreshCountDown(Boost& boost) {
  CountDownButton& button = *(this->*boost.button);
  if (button.IsCountDown()) {
    ShowTime(boost);
    SetState(boost, WORK);
    if (!button.IsCountDown()) CheckUnlock(boost);
  } else if (boost.state == NONE || boost.state == WORK) {
    LogError("invalid {0}State:{1}", button.GetObject().name, NameOf(boost.state));
    SetState(boost, UNLOCK);
  }
}

void RightMenuButtonCollection::SetState(Boost& boost, BtnStateEnum state) {
  if (std::exchange(boost.state, state) == state) return;
  (this->*boost.button)->GetObject().SetActive(state != LOCK);
  if (state != LOCK) (this->*boost.show)(state);
}

void RightMenuButtonCollection::ShowDoubleEarning(BtnStateEnum state) {
  using Ani = DoubleEarningAniModuleConfig;
  doubleEarningRedDot->SetActive(state == RED_DOT);
  SkeletonAnimUtil::PlayAnim(doubleEarningBtnAni, state == RED_DOT ? Ani::TIP : Ani::STOP, 0);
  doubleEarningEffectObj->SetActive(state == WORK);
  SkeletonAnimUtil::PlayAnim(doubleEarningEffectAni, state == WORK ? Ani::WORK : Ani::STOP, 0);
}

void RightMenuButtonCollection::ShowSecretary(BtnStateEnum state) {
  using Ani = SecretaryAniModuleConfig;
  secretaryBtnRedDot->SetActive(state == RED_DOT);
  enableSecretaryObj->SetActive(state == WORK);
  SkeletonAnimUtil::PlayAnim(enableSecretaryAniCtrl, state == WORK ? Ani::WRITE : Ani::STOP, 0);
  disableSecretaryObj->SetActive(state != WORK);
  SkeletonAnimUtil::PlayAnim(disableSecretaryAniCtrl, state == RED_DOT ? Ani::TIP : Ani::STOP, 0);
}

}  // namespace Tamber
