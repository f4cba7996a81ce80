#include "windows/lucky_bag_window.h"

#include "app/analysis_mgr.h"
#include "app/events/app_events.h"
#include "app/events/user_events.h"
#include "data/constants/ad_names.h"
#include "data/tables/daily_reward_config.h"
#include "engine/platform/log.h"
#include "kit/fly_to_purse.h"
#include "services/lucky_bag_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

static constexpr int ICONS = 3;

void LuckyBagWindow::Init() {
  isFilled = true;
  coinBtnNumText->SetText(LuckyBagSvr::INSTANCE->GetLuckyBagCoinNumber().GetShowString());
  diamondBtnNumText->SetText(std::to_string(LuckyBagConfigAccessor::INSTANCE->GetDiamondRewardNumber()));
  for (const auto& text : {coinBtnCountDownTimeText, diamondBtnCountDownTimeText}) {
    text->Start([] { return LuckyBagSvr::INSTANCE->GetRefreshTimeCountDown(); });
  }
  RefreshCountDown();
  if (coinBtn->GetObject().IsSelfActive())
    AnalysisMgr::SendShowAdRewardBtnEvent(RewardAdControlName::LUCKY_BAG);
}

void LuckyBagWindow::OnStart() {
  if (isFilled) return;
  LogError("目前不应该展示福袋窗口！");
  Remove();
}

void LuckyBagWindow::AddEvent() {
  RefreshEventHolder::ON_COUNT_DOWN_REFRESH_UI.AddListener(this, &LuckyBagWindow::RefreshCountDown);
  MallEventHolder::ON_VIP_STATE_CHANGE.AddListener(this, [this](bool isVip) {
    if (isVip) Remove();
  });
}

void LuckyBagWindow::OnCloseBtnClick() {
  Close();
  AdMgr::HideBannerAd(BannerAdControlName::LUCKY_BAG);
}

void LuckyBagWindow::RefreshCountDown() {
  const bool isWaiting = LuckyBagSvr::INSTANCE->DuringReceiveCooling();
  for (const Ref<RewardAdButton>& button : {coinBtn, diamondBtn}) button->GetObject().SetActive(!isWaiting);
  for (const auto& text : {coinBtnCountDownTimeText, diamondBtnCountDownTimeText}) text->Refresh();
}

void LuckyBagWindow::ReceiveCoin() {
  if (!LuckyBagSvr::INSTANCE->ReceiveCoin()) return;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, AudioMgr::DEFAULT_VOLUME);
  FlyToPurse(ItemTypeEnum::COIN, *coinBag, ICONS);
  RefreshCountDown();
}

void LuckyBagWindow::ReceiveDiamond() {
  constexpr float BETWEEN_SOUNDS = 0.1f;
  if (!LuckyBagSvr::INSTANCE->ReceiveDiamond()) return;
  AudioMgr::instance->PlayRepeatEffect(AudioEffectEnum::GET_DIAMOND, ICONS, BETWEEN_SOUNDS,
                                       AudioMgr::DEFAULT_VOLUME);
  FlyToPurse(ItemTypeEnum::DIAMOND, *diamondBag, ICONS);
  RefreshCountDown();
}

}  // namespace Tamber
