#include "windows/hot_sell/hot_sell_detail_window.h"

#include "data/constants/ad_names.h"
#include "data/constants/hot_sell_module_config.h"
#include "effects/effect_mgr.h"
#include "kit/count_up.h"
#include "services/user_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void HotSellDetailWindow::Init(BigNumber hotSellEarning) {
  earning = hotSellEarning;
  rewardAdButton->SetMultiple(1 + static_cast<int>(HotSellModuleConfig::HOT_SELL_AD_EXTRACT_MULTI));
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, 1);
  AdMgr::ShowBannerAd(BannerAdControlName::HOT_SELL_REWARD);
  CountUp(*earningText, earning);
}

void HotSellDetailWindow::OnDestroy() { AdMgr::HideBannerAd(BannerAdControlName::HOT_SELL_REWARD); }

void HotSellDetailWindow::ReceiveDouble() {
  const BigNumber bonus = earning * HotSellModuleConfig::HOT_SELL_AD_EXTRACT_MULTI;
  UserSvr::INSTANCE->Earn(bonus, CoinIncreaseReasonEnum::HOT_SELL_DOUBLE_EARNING);
  EffectMgr::instance->PlaySomeCoinFlyFx(0, CloseLater(), moneyIcon->Position());
}

void HotSellDetailWindow::Remove() {
  WindowBase::Remove();
  AdMgr::ShowFullScreenAd(FullScreenAdControlName::CLOSE_HOT_SELL_DETAIL);
}

}  // namespace Tamber
