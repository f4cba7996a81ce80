/*
 * Lets the game rules ask for the saved game id, which is an empty string when there is no user.
 */
#include "app/game_rules.h"
#include "app/game_views.h"
#include "services/user_svr.h"

namespace Tamber {

namespace {

const Answers answers([](GameViews&) {
  gameRules.getSavedGameId = [] {
    const auto user = UserSvr::INSTANCE->GetUserDataIfNullLoadFromLocalStorage();
    return user ? user->gameId : std::string();
  };
});

}  // namespace

}  // namespace Tamber
