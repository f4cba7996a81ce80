// Shortcuts for play scripts: what would take a player days is a line there.
//   cheat coins 5000
#include "app/game_views.h"
#include "engine/program/play_script.h"
#include "engine/types/texts.h"
#include "services/user_svr.h"
#include "shell/window_mgr.h"
#include "windows/reward/get_reward_window.h"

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
  cheats["level_up"] = [](Text level) { gameViews.showLevelUpWindow(std::stoi(level)); };
  // Shows rewards and pays them, with an advertisement for twice as much: "COIN 0 500; DIAMOND 0 30;
  // CAR_MODEL 1 3".
  cheats["reward"] = [](Text list) {
    std::vector<ItemConfig> rewards;
    for (std::string_view item : Split(list, ';')) {
      const auto words = Split(item, ' ');
      ItemConfig reward;
      SetFromText(TypeOf<ItemTypeEnum>(), &reward.type, words.at(0));
      reward.id = std::stoi(std::string(words.at(1)));
      reward.number = BigNumber(std::string(words.at(2)));
      rewards.push_back(reward);
    }
    WindowMgr::instance->Show<GetRewardWindow>(1)->InitWithGetAndAdBtn(rewards, "RacingContestMultiReward",
                                                                       "RacingContestMultiReward", true);
  };
  return true;
}();

}  // namespace

}  // namespace Tamber::inline Manager::inline DebugMgr
