#include "home/quiet_home.h"

#include "home/home_camera_mgr.h"
#include "home/home_change_scene_arrow_holder.h"
#include "home/home_ctrl.h"
#include "home/left_menu/left_menu_button_collection.h"
#include "home/right_menu/right_menu_button_collection.h"
#include "home/top/explore_btn.h"
#include "home/top/novice_gift_btn.h"
#include "home/top/top_user_bar.h"
#include "home/top/user_title_ui.h"
#include "home/waiter_tips/waiter_head_tips_mgr.h"
#include "scene/entrance/guest_line_up_mgr.h"
#include "scene/entrance/information_desk.h"
#include "scene/guest/guest_mgr.h"
#include "scene/guest/guest_talk_mgr.h"
#include "scene/king/special_guest_mgr.h"
#include "scene/staff/task_mgr.h"
#include "scene/store_scene_facade.h"
#include "services/lucky_bag_svr.h"

namespace Tamber {

void QuietHome::Begin() {
  if (isQuiet) return;
  showroom = HomeCtrl::instance->curFacade();
  SetCalm(true);
  LetGuestsSit(false);
  LetWaitersWork(false);
}

void QuietHome::End() {
  if (!isQuiet) return;
  SetCalm(false);
  LetGuestsSit(true);
  LetWaitersWork(true);
}

void QuietHome::SetCalm(bool isCalm) {
  isQuiet = isCalm;
  HomeCameraMgr::instance->LockAll(isCalm);
  HomeChangeSceneArrowHolder::instance->ChangeShowState(!isCalm);
  RightMenuButtonCollection::instance->GetObject().SetActive(!isCalm);
  if (isCalm) {
    LeftMenuButtonCollection::instance->TutorialStartAndHideThis();
  } else {
    LeftMenuButtonCollection::instance->TutorialEndAndShowThis();
  }
  ExploreBtn::instance->GetObject().SetActive(!isCalm);
  TopUserBar::instance->SetTopClick(!isCalm);
  NoviceGiftBtn::instance->SwitchNoviceGiftCountDown(!isCalm);
  UserTitleUI::instance->cantShow = isCalm;
  WaiterHeadTipsMgr::SafeGetIns([=](WaiterHeadTipsMgr& mgr) { mgr.SetCanShow(!isCalm); },
                                isCalm ? "TutorialBeginner.SelfStartTutorial" : "TutorialBeginner.Complte");
  GuestTalkMgr::instance->SetTalkEnable(!isCalm);
  SpecialGuestMgr::INSTANCE->SwitchBigStomachKingCountDown(!isCalm);
  if (isCalm) {
    LuckyBagSvr::INSTANCE->DisableAutoShowLuckyBagWindow();
  } else {
    LuckyBagSvr::INSTANCE->EnableAutoShowLuckyBagWindow();
  }
  if (!showroom) return;
  showroom->guestLineUpMgr->SwitchAutoGenGuestForTutorial(!isCalm);
  showroom->informationDesk->SwitchCanGuestLeaveForTutorial(!isCalm);
}

void QuietHome::LetGuestsSit(bool canSit) {
  if (std::exchange(guestsSit, canSit) == canSit || !showroom) return;
  showroom->guestMgr->SetAllotEnable(canSit);
  if (canSit) showroom->guestMgr->TryAllotSeatToGuest();
}

void QuietHome::LetWaitersWork(bool canWork) {
  if (showroom) showroom->taskMgr->SwitchGenTaskForTutorial(canWork);
}

}  // namespace Tamber
