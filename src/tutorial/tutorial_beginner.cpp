#include "tutorial/tutorial_beginner.h"

#include <memory>

#include "app/analysis_mgr.h"
#include "app/events/showroom_events.h"
#include "data/tables/scene_config.h"
#include "engine/platform/log.h"
#include "home/home_ctrl.h"
#include "home/hot_sell/hot_sell_mgr.h"
#include "home/hot_sell/hot_sell_star_item.h"
#include "scene/entrance/guest_line_up_mgr.h"
#include "scene/guest/demand_item.h"
#include "scene/guest/guest.h"
#include "scene/kitchen/chef.h"
#include "scene/kitchen/kitchen_mgr.h"
#include "scene/store_scene_facade.h"
#include "services/store_scene_svr.h"
#include "services/tutorial_svr.h"
#include "shell/window_mgr.h"
#include "tutorial/game_tutorial.h"
#include "tutorial/tutorial_mgr.h"

namespace Tamber {

using enum GuestStateEnum;

namespace {

void Report(const char* step) { AnalysisMgr::SendNewUserBehaviorEvent(step); }

// Where the words stand: in the middle, so far above the thing that they are about, or below it.
Spot Beside(Spot thing, float distance) {
  return [=] { return Vec2{0, thing().y + distance}; };
}

// What the second showroom waits for, as the goodbye names it.
std::vector<std::string> ListGoals() {
  using enum SceneUnlockConditionKeyEnum;
  const auto find = [](SceneUnlockConditionKeyEnum key) {
    const auto* goal =
        StoreSceneSvr::INSTANCE->FindNextGoal(StoreSceneSvr::INSTANCE->GetHighestLevelSceneId(), {key});
    return goal ? *goal : SceneUnlockConditionConfig();
  };
  std::vector<std::string> goals;
  for (const int number : {find(USER_LEVEL).number, find(DISH_LEVEL).number, find(DISH_LEVEL).level,
                           find(CHEF_UNLOCK_NUMBER).number, find(GUEST_REFRESH_TIME_LEVEL).number}) {
    goals.push_back(std::to_string(number));
  }
  return goals;
}

}  // namespace

void TutorialBeginner::SelfStartTutorial() {
  Report("StartNewUserGuide");
  AnalysisMgr::SendGameEvent("NewUserGuideStart");
  HomeCtrl::instance->quiet.Begin();
  gameTutorial->StartHardTutorial();
  showroom = HomeCtrl::instance->curFacade();
  StartRoutine(Lead());
}

Routine TutorialBeginner::Lead() {
  co_await Greet();
  co_await TakeOrder();
  co_await HurryKitchen();
  co_await PickUpStar();
  co_await CallNextGuest();
  co_await SayGoodbye();
  Complete();
}

// ---- The steps ----

Routine TutorialBeginner::Greet() {
  tutorialGuest = showroom->guestLineUpMgr->CreateOneGuestForTutorial();
  if (tutorialGuest) {
    tutorialGuest->canAngry = false;
    spotlight.On(&tutorialGuest->GetObject());
  }
  const Spot line = showroom->guestLineUpMgr->GetPosition();
  gameTutorial->FocusByWorldPos(line, {}, FocusShape::BLACK);
  gameTutorial->ShowTipsLocal(Beside(line, 3.4f), "tutorial_begin_1", false);
  co_await WaitForTap();
  Report("FinishNewUserGuideStepOne");
  HideStep();
  HomeCtrl::instance->quiet.LetGuestsSit(true);
}

Routine TutorialBeginner::TakeOrder() {
  while (!HasComeTo(WAIT_PLACE_ORDER)) co_await NextFrame();
  co_await WaitForFreeScreen();
  if (DemandItem* wish = HasComeTo(WAIT_COOK_DISH) ? nullptr : tutorialGuest->GetDemandItem()) {
    spotlight.On(&tutorialGuest->GetObject());
    spotlight.On(&wish->GetObject());
    constexpr Vec2 CORNER{0.28f, -0.2f};  // beside his face
    PointAt(Spot::Near(wish->clickMask->GetObject()), CORNER, "tutorial_begin_2", -4);
  }
  while (!HasComeTo(WAIT_COOK_DISH)) co_await NextFrame();
  Report("FinishNewUserGuideStepTwo");
  HideStep();
}

// Pressing the kitchen helps only once the order has flown to a mechanic.
Routine TutorialBeginner::HurryKitchen() {
  constexpr double FLIGHT_SECONDS = 1.5;
  co_await Seconds(FLIGHT_SECONDS);
  HomeCtrl::instance->quiet.LetWaitersWork(true);
  co_await WaitForFreeScreen();
  const OrderPtr order = tutorialGuest ? tutorialGuest->orderData : nullptr;
  const auto isBuilt = [=, this] {
    return !order || HasComeTo(EAT_DISH) || order->orderStateEnum >= OrderStateEnum::WAIT_FOR_SERVE_DISH;
  };
  if (!isBuilt()) {
    const KitchenMgr& kitchen = *showroom->kitchenMgr;
    const Spot area = kitchen.GetClickAreaPos();
    const Vec2 size = kitchen.GetClickAreaSize() * PIXELS_PER_UNIT;
    Object& mechanic = kitchen.chefList.front()->GetObject();
    spotlight.On(&mechanic);
    gameTutorial->FocusByWorldPos(area, size, FocusShape::BLACK);
    gameTutorial->ShowLightBoard(area, size, FocusShape::ROUND_BOX);
    gameTutorial->ShowGameTutorialMaskLayer();
    gameTutorial->ShowTipsLocal(Beside(area, -3.5f), "tutorial_begin_3", false);
    gameTutorial->ShowPressFingerInTopLayer(Spot::Near(mechanic));
  }
  while (!isBuilt()) co_await NextFrame();
  Report("FinishNewUserGuideStepThree");
  HideStep();
}

Routine TutorialBeginner::PickUpStar() {
  while (!HasComeTo(EAT_DISH)) co_await NextFrame();
  co_await WaitForFreeScreen();
  HomeCtrl::instance->quiet.LetWaitersWork(false);
  HotSellMgr::instance->HoldBackStars(true);
  const Vec2 from = tutorialGuest ? Vec2(tutorialGuest->personUI->Position()) : Vec2();
  if (HotSellStarItem* star = HotSellMgr::instance->CreateStarForTutorial(from)) {
    const auto isTaken = std::make_shared<bool>(false);
    star->onStarGetClick.AddListener(this, [isTaken] { *isTaken = true; });
    spotlight.On(&star->GetObject());
    PointAt(star->GetDropPos(), {}, "tutorial_begin_4", -4, {"10"});
    while (!*isTaken) co_await NextFrame();
    LogInfo("点击星星");
  }
  Report("FinishNewUserGuideStepFour");
  HideStep(true);
}

Routine TutorialBeginner::CallNextGuest() {
  co_await WaitForFreeScreen();
  const GuestLineUpMgr& line = *showroom->guestLineUpMgr;
  const auto isTapped = std::make_shared<bool>(false);
  GuestLineUpEventHolder::ON_LINE_UP_GET_CLICK.AddListener(this, [isTapped] { *isTapped = true; });
  spotlight.On(line.boardTs);
  constexpr Vec2 BELOW_NUMBER{0, -0.25f};
  PointAt(Spot::Near(line.queueClickMask->GetObject()), BELOW_NUMBER, "tutorial_begin_6", 4.4f);
  while (!*isTapped) co_await NextFrame();
  Report("FinishNewUserGuideStepSix");
  HideStep(true);
}

Routine TutorialBeginner::SayGoodbye() {
  gameTutorial->FocusByAnchoredPosition(Vec2(), {}, FocusShape::BLACK);
  gameTutorial->ShowGameTutorialMaskLayer();
  gameTutorial->ShowTipsLocal(Vec2(0, 1), "tutorial_begin_7", false, ListGoals());
  co_await WaitForTap();
}

void TutorialBeginner::Complete() {
  Report("FinishNewUserGuideStepSeven");
  TutorialSvr::INSTANCE->FinishHardTutorial(HardTutorialTypeEnum::BEGINNER);
  Report("FinishNewUserGuide");
  HotSellMgr::instance->HoldBackStars(false);
  HomeCtrl::instance->quiet.End();
  TutorialMgr::OnSoftTutorial();
  if (completeAction) completeAction();
  TutorialComplete();
}

// ---- What they have in common ----

void TutorialBeginner::PointAt(const Spot& place, Vec2 touch, const char* words, float distance,
                               const std::vector<std::string>& params) {
  constexpr Vec2 SIZE{150, 150};
  gameTutorial->FocusByWorldPos(place, SIZE, FocusShape::BLACK);
  gameTutorial->ShowLightBoard(place, SIZE, FocusShape::CIRCLE);
  gameTutorial->ShowGameTutorialMaskLayer();
  gameTutorial->ShowTipsLocal(Beside(place, distance), words, false, params);
  gameTutorial->ShowClickFingerInTopLayer([=] { return place() + touch; });
}

Routine TutorialBeginner::WaitForTap() {
  const auto isTapped = std::make_shared<bool>(false);
  gameTutorial->ShowEveryWhereClickLayer([isTapped] { *isTapped = true; }, false);
  while (!*isTapped) co_await NextFrame();
  gameTutorial->HideEveryWhereClickLayer();
}

// The player may have opened a window while nothing was asked of him.
Routine TutorialBeginner::WaitForFreeScreen() {
  while (!WindowMgr::instance->NoWindow()) co_await NextFrame();
}

bool TutorialBeginner::HasComeTo(GuestStateEnum state) const {
  return !tutorialGuest || tutorialGuest->GetState() >= state;
}

void TutorialBeginner::HideStep(bool staysDark) {
  spotlight.Off();
  gameTutorial->HideTips1();
  gameTutorial->HideTopFinger();
  gameTutorial->HideFocus();
  if (!staysDark) gameTutorial->HideGameTutorialMaskLayer();
}

}  // namespace Tamber
