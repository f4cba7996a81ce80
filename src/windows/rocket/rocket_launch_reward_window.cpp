#include "windows/rocket/rocket_launch_reward_window.h"

#include "app/analysis_mgr.h"
#include "kit/fly_to_purse.h"
#include "services/car_svr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void RocketLaunchRewardWindow::Init(int launchStage) {
  rocketLaunchStage = launchStage;
  letter->SetKeyWithParam(fmt::format("rocket_letter_{}", launchStage));
  for (const ItemConfig& reward : CarSvr::INSTANCE->GetLaunchRocketRewardList()) {
    if (reward.type == ItemTypeEnum::COIN) coinNumText->SetText("x" + reward.number.GetShowString());
    if (reward.type == ItemTypeEnum::DIAMOND) {
      diamondNumText->SetText(fmt::format("x{}", reward.number.GetIntValue()));
    }
  }
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, 1);
  AnalysisMgr::SendUserBehaviorEvent("ShowRocketLaunchRewardWin", {{"launchStage", launchStage}});
}

// The reward is paid before anything flies, so that nothing is lost when the game ends meanwhile. The window
// stays until the diamonds have landed.
void RocketLaunchRewardWindow::OnReceiveBtnClick() {
  constexpr int ICONS = 3;
  AnalysisMgr::SendUserBehaviorEvent("ReceiveRocketLaunchReward", {{"launchStage", rocketLaunchStage}});
  CarSvr::INSTANCE->ReceiveRocketLaunchReward(rocketLaunchStage);
  FlyToPurse(ItemTypeEnum::COIN, *coinImg, ICONS);
  FlyToPurse(ItemTypeEnum::DIAMOND, *diamondImg, ICONS, CloseLater());
}

}  // namespace Tamber
