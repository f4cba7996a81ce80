#include "home/home_ctrl.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/game_views.h"
#include "effects/effect_mgr.h"
#include "engine/platform/log.h"
#include "framework/plugins/analysis_event_token_config.h"
#include "home/car_button/dish_upgrade_button_collection.h"
#include "home/garage/home_racing_bottom_button_collection.h"
#include "home/garage/racing_scene_mgr.h"
#include "home/home_camera_mgr.h"
#include "home/home_change_scene_arrow_holder.h"
#include "home/hot_sell/hot_sell_mgr.h"
#include "home/king/home_big_stomach_king_btn.h"
#include "home/left_menu/left_menu_button_collection.h"
#include "home/opening_steps.h"
#include "home/reputation/reputation_mgr.h"
#include "home/right_menu/right_menu_button_collection.h"
#include "home/staff_button/bottom_upgrade_bottom_collection.h"
#include "home/top/explore_btn.h"
#include "home/top/level_up_btn.h"
#include "home/top/novice_gift_btn.h"
#include "home/top/profit_each_second.h"
#include "home/top/top_user_bar.h"
#include "home/waiter_tips/waiter_head_tips_mgr.h"
#include "home/waiter_tips/waiter_tips.h"
#include "scene/buff_mgr.h"
#include "scene/guest/guest_talk_mgr.h"
#include "scene/king/special_guest_mgr.h"
#include "scene/store_scene_mgr.h"
#include "services/store_scene_svr.h"
#include "services/time_filter_svr.h"
#include "services/tutorial_svr.h"
#include "shell/audio/audio_mgr.h"
#include "shell/main_manager.h"
#include "shell/window_mgr.h"

namespace Tamber {

using namespace OpeningSteps;
using Token = AnalysisEventTokenConfig;

void HomeCtrl::OnCreate() {
  LogInfo("Home");
  instance = this;
  homeUICanvas = Get<Canvas>();
  MainManager::Init("Home");
}

void HomeCtrl::OnStart() {
  if (!MainManager::HasInit()) return;  // start-up comes first, and then this scene anew
  LogMilestone(Token::GL_NU_ENTER_HOME_PAGE, Token::GL_OU_ENTER_HOME_PAGE);
  AnalysisMgr::SendGameLoadEvent("EnterHomePage");
  Init();
}

StoreSceneFacade* HomeCtrl::curFacade() const { return StoreSceneMgr::instance->GetCurInner()->GetFacade(); }
int HomeCtrl::curSceneId() const { return StoreSceneMgr::instance->GetCurSceneStayId(); }

StoreSceneFacade* HomeCtrl::newestFacade() const {
  return StoreSceneMgr::instance->GetNewestInner()->GetFacade();
}
int HomeCtrl::newestSceneId() const { return newestFacade()->GetSceneId(); }

bool HomeCtrl::checkCurStoreSceneUnlock() const {
  return StoreSceneSvr::INSTANCE->CheckSceneIsUnlock(curSceneId());
}

void HomeCtrl::HomeUICanvasClickEnable(bool state) { homeUICanvas->touchable = state; }

void HomeCtrl::Init() {
  WindowMgr::instance->ResetCamera();
  if (!BuffMgr::instance) World::Current().Make("BuffMgr", GetObject().GetParent())->Add<BuffMgr>();
  BuffMgr::instance->Init();
  StoreSceneMgr::instance->Init();
  GuestTalkMgr::instance->Init();
  // The camera's first place decides which showroom is on screen, so everything that asks for that showroom
  // comes later.
  HomeCameraMgr::instance->Init();
  RacingSceneMgr::instance->Init();
  TopUserBar::instance->Init();
  HotSellMgr::instance->Init();
  HomeRacingBottomButtonCollection::instance->Init();
  HomeChangeSceneArrowHolder::instance->Init();
  LeftMenuButtonCollection::instance->Init();
  ExploreBtn::instance->Init();
  DishUpgradeButtonCollection::instance->Init();
  BottomUpgradeBottomCollection::instance->Init();
  ProfitEachSecond::instance->Init();
  ReputationBar::instance->Init();
  ReputationMgr::instance->Init();
  HomeBigStomachKingBtn::instance->Init();
  SpecialGuestMgr::INSTANCE->Init();
  RightMenuButtonCollection::GetInstance()->Init();
  gameViews.watchForTutorials();
  WaitForNewDay();
  LogMilestone(Token::GL_NU_INIT_HOME_FINISH, Token::GL_OU_INIT_HOME_FINISH);
  AnalysisMgr::SendGameLoadEvent("InitHomeFinish");
  if (TimeFilterSvr::INSTANCE->IsFirstTimePlay()) {
    AnalysisMgr::SendGameLoadEvent("StartNewUserAction");
    FirstTimeInit();
  } else {
    AnalysisMgr::SendGameLoadEvent("StartOldUserAction");
    NonFirstTimeInit();
  }
}

void HomeCtrl::FirstTimeInit() {
  startQueue.AddActionList({InitShare, TellWhatWasLost});
  if (MainManager::introducesGame) {
    startQueue.AddActionList({TellOpeningStory, LearnToSell, OfferActivitySignIn, OfferSignIn});
  } else {
    TutorialSvr::INSTANCE->FinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  }
  startQueue.AddActionList({CheckNetwork, LetTipsAndGuestsCome, LetUserOperate});
  startQueue.QueueStart();
}

void HomeCtrl::NonFirstTimeInit() {
  if (!TutorialSvr::INSTANCE->CheckFinishHardTutorial(HardTutorialTypeEnum::BEGINNER)) {
    LogError("user has not finish TutorialBeginner");
    TutorialSvr::INSTANCE->FinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  }
  gameViews.startFingerHints();
  startQueue.AddActionList({InitShare, TellWhatWasLost, OfferActivitySignIn, OfferOfflineEarning, WelcomeBack,
                            OfferRocketLaunchReward, OfferSignIn, CheckNetwork, LetTipsAndGuestsCome,
                            LetUserOperate});
  startQueue.QueueStart();
}

void HomeCtrl::WaitForNewDay() {
  newDayQueue.AddActionList(ForNewDay());
  TimeFilterEventHolder::ON_DAY_CHANGE.AddListener(this, [this] {
    if (!newDayQueue.IsRunning()) newDayQueue.QueueStart();
  });
}

}  // namespace Tamber
