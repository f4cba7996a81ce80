#include "tutorial/after_sell_tutorial.h"

#include <gtest/gtest.h>

#include "app/events/app_events.h"
#include "app/events/feature_events.h"
#include "engine/objects/template.h"
#include "services/test_game.h"
#include "services/tutorial_svr.h"

namespace Tamber {
namespace {

// The finger follows the menu's button, until that is tapped beneath it.
TEST(AfterSellHint, PointsWhileTheButtonCanBeSeen) {
  HeadlessGame game;
  Object* button = World::Current().Make("afterSellBtn");
  auto* hint = World::Current().Make("hint")->Add<AfterSellTutorial>();
  hint->finger = Instantiate<TutorialFinger>("Prefab/Tutorial/Finger", &hint->GetObject());
  const auto isShown = [&] {
    game.Play(0.5);
    return hint->finger->IsShown();
  };
  const auto isFinished = [] {
    return TutorialSvr::INSTANCE->CheckAlreadyFinishSoftTutorial(TutorialPositionEnum::UNLOCK_AFTER_SELL);
  };
  hint->Init();
  EXPECT_FALSE(isShown()) << "the workshop is closed";
  OpenShowrooms(4);
  EXPECT_TRUE(isShown());
  button->SetActive(false);
  LeftMenuButtonCollectionEvent::MENU_FOLD_IN.Invoke();
  EXPECT_FALSE(isShown());
  AfterSellEventHolder::ON_AFTER_SELL_BTN_CLICK.Invoke();
  EXPECT_FALSE(isFinished());
  button->SetActive(true);
  LeftMenuButtonCollectionEvent::MENU_FOLD_OUT.Invoke();
  EXPECT_TRUE(isShown());
  AfterSellEventHolder::ON_AFTER_SELL_BTN_CLICK.Invoke();
  EXPECT_TRUE(isFinished());
  LeftMenuButtonCollectionEvent::MENU_FOLD_OUT.Invoke();
  EXPECT_FALSE(isShown());
}

}  // namespace
}  // namespace Tamber
