#include "windows/return_reward_window.h"

#include "app/analysis_mgr.h"
#include "kit/fly_to_purse.h"
#include "services/return_reward_svr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

// The reward is paid as the window opens, which only shows it.
void ReturnRewardWindow::OnStart() {
  constexpr int MINUTE_MS = 60000;
  figure->SetPartVisible("sign", false);  // the heart would rise over the title
  ReturnRewardSvr& svr = *ReturnRewardSvr::INSTANCE;
  returnNum = svr.GetReturnNum();
  for (const ItemConfig& reward : svr.GetReturnRewardList()) {
    const std::string number = "x" + reward.number.GetShowString(0);
    if (reward.type == ItemTypeEnum::COIN) coinNumText->SetText(number);
    if (reward.type == ItemTypeEnum::DIAMOND) diamondNumText->SetText(number);
    if (reward.type == ItemTypeEnum::BUFF_EFFECT) {
      const int minutes = reward.number.GetIntValue() / MINUTE_MS;
      buffEnableTimeText->SetNonLocalizationParam({std::to_string(minutes)});
    }
  }
  svr.ReceiveReward();
  AnalysisMgr::SendUserBehaviorEvent("ShowReturnRewardWin", {{"returnNum", returnNum}});
}

void ReturnRewardWindow::OnReceiveBtnClick() {
  constexpr int ICONS = 3;
  AnalysisMgr::SendUserBehaviorEvent("ReceiveReturnReward", {{"returnNum", returnNum}});
  AudioMgr::instance->PlayItemEffect(ItemTypeEnum::DIAMOND, 1);
  FlyToPurse(ItemTypeEnum::COIN, *coinImg, ICONS);
  FlyToPurse(ItemTypeEnum::DIAMOND, *diamondImg, ICONS, CloseLater());
}

}  // namespace Tamber
