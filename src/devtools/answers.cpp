/*
 * Tells the game whether advertisements are mocked; without a cheat menu they aren't.
 */
#include "app/game_views.h"
#include "devtools/cheat_menu.h"

namespace Tamber {

namespace {

const Answers answers([](GameViews& views) {
  views.isMockAdOn = [] { return CheatMenu::instance && CheatMenu::instance->mockAd; };
});

}  // namespace

}  // namespace Tamber
