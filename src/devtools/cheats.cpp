// Shortcuts for play scripts: what would take a player days is a line there.
//   cheat coins 5000
#include "engine/program/play_script.h"
#include "services/user_svr.h"
#include "shell/window_mgr.h"

namespace Tamber::inline Manager::inline DebugMgr {

namespace {

using Text = const std::string&;

const bool areKnown = [] {
  auto& cheats = PlayScript::cheats;
  cheats["coins"] = [](Text number) {
    UserSvr::INSTANCE->IncreaseCoin(BigNumber(number), CoinIncreaseReasonEnum::UNKNOWN, false);
  };
  cheats["diamonds"] = [](Text number) { UserSvr::INSTANCE->IncreaseDiamond(std::stoi(number)); };
  cheats["level"] = [](Text number) { UserSvr::INSTANCE->CheatQuickUpgradeLevel(std::stoi(number)); };
  // Something costs so much more than the player has.
  cheats["short_of_coins"] = [](Text number) {
    WindowMgr::instance->ShowCoinNotEnoughToast(UserSvr::INSTANCE->GetCoin() + BigNumber(number));
  };
  return true;
}();

}  // namespace

}  // namespace Tamber::inline Manager::inline DebugMgr
