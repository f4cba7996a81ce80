#include "tutorial/after_sell_tutorial.h"

#include "app/events/app_events.h"
#include "app/events/feature_events.h"
#include "app/events/showroom_events.h"
#include "engine/objects/world.h"
#include "services/store_scene_svr.h"
#include "services/tutorial_svr.h"

namespace Tamber {

constexpr auto HINT = TutorialPositionEnum::UNLOCK_AFTER_SELL;

void AfterSellTutorial::Init() {
  if (TutorialSvr::INSTANCE->CheckAlreadyFinishSoftTutorial(HINT) || std::exchange(hasInit, true)) return;
  // The menu, which listens, too, has then done its part.
  const auto lookAgain = [this](auto...) {
    finger->Hide();
    CallLater(0, [this] { PointAtButton(); });
  };
  using Menu = LeftMenuButtonCollectionEvent;
  for (auto* change : {&Menu::MENU_FOLD_IN, &Menu::MENU_FOLD_OUT, &Menu::MENU_FOLD_SHOW_BTN_CHANGE}) {
    change->AddListener(this, lookAgain);
  }
  StoreSceneEventHolder::ON_STORE_SCENE_UNLOCK.AddListener(this, lookAgain);
  SceneSwitchEventHolder::ON_SCENE_SWITCH.AddListener(this, lookAgain);
  AfterSellEventHolder::ON_AFTER_SELL_BTN_CLICK.AddListener(this,
                                                            &AfterSellTutorial::OnAfterSellBtnClickEvent);
  PointAtButton();
}

// The folded menu has put the button away, unless something waits there.
void AfterSellTutorial::PointAtButton() {
  Object* button = World::Current().Find("afterSellBtn");
  if (!button || TutorialSvr::INSTANCE->CheckAlreadyFinishSoftTutorial(HINT) ||
      !StoreSceneSvr::INSTANCE->CheckSceneUnlockFunction(FunctionTypeEnum::AFTER_SELL)) {
    return;
  }
  constexpr Vec2 ON_ITS_PICTURE{0, 0.3f};
  finger->Tap(Spot::Near(*button, ON_ITS_PICTURE));
}

void AfterSellTutorial::OnAfterSellBtnClickEvent() {
  if (!finger->IsShown()) return;
  TutorialSvr::INSTANCE->FinishSoftTutorial(HINT);
  finger->Hide();
}

}  // namespace Tamber
