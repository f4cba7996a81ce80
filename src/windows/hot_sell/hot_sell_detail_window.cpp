#include "windows/hot_sell/hot_sell_detail_window.h"

#include "data/constants/ad_names.h"
#include "data/constants/hot_sell_module_config.h"
#include "effects/effect_mgr.h"
#include "engine/time/tween_functions.h"
#include "services/user_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void HotSellDetailWindow::Init(BigNumber hotSellEarning) {
  earning = hotSellEarning;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, 1);
  AdMgr::ShowBannerAd(BannerAdControlName::HOT_SELL_REWARD);
  CountUp();
}

void HotSellDetailWindow::OnDestroy() { AdMgr::HideBannerAd(BannerAdControlName::HOT_SELL_REWARD); }

void HotSellDetailWindow::CountUp() {
  constexpr float SECONDS = 1.2f, SWELL = 0.25f;
  tween::Number(
      this, 0, 1, SECONDS,
      [this](float share) { earningText->SetText((share < 1 ? earning * share : earning).GetShowString(3)); })
      ->SetEase(Ease::OUT_CUBIC)
      ->OnComplete([this] {
        AudioMgr::instance->PlayEffect(AudioEffectEnum::GET_COIN, 1);
        tween::PunchScale(&earningText->GetObject(), {SWELL, SWELL}, 0.5f, 4);
      });
}

void HotSellDetailWindow::ReceiveDouble() {
  const BigNumber bonus = earning * HotSellModuleConfig::HOT_SELL_AD_EXTRACT_MULTI;
  UserSvr::INSTANCE->IncreaseExp(bonus);
  UserSvr::INSTANCE->IncreaseCoin(bonus, CoinIncreaseReasonEnum::HOT_SELL_DOUBLE_EARNING, true);
  Close();
  EffectMgr::instance->PlaySomeCoinFlyFx(0, {}, moneyIcon->Position());
}

void HotSellDetailWindow::Remove() {
  WindowBase::Remove();
  AdMgr::ShowFullScreenAd(FullScreenAdControlName::CLOSE_HOT_SELL_DETAIL);
}

}  // namespace Tamber
