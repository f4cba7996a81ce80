#include "windows/big_stomach_king/big_stomach_king_detail_window.h"

#include "app/events/user_events.h"
#include "data/constants/ad_names.h"
#include "effects/effect_mgr.h"
#include "kit/count_up.h"
#include "services/mall_svr.h"
#include "services/user_svr.h"
#include "shell/ad_mgr.h"
#include "shell/audio/audio_mgr.h"

namespace Tamber {

void BigStomachKingDetailWindow::OnCreate() {
  WindowBase::OnCreate();
  AdMgr::ShowBannerAd(BannerAdControlName::BIG_STOMACH_KING_DETAIL);
  MallEventHolder::ON_VIP_STATE_CHANGE.AddListener(this, [this](bool) { RefreshBtnState(); });
}

void BigStomachKingDetailWindow::OnDestroy() {
  AdMgr::HideBannerAd(BannerAdControlName::BIG_STOMACH_KING_DETAIL);
}

void BigStomachKingDetailWindow::Init(BigNumber bigStomachKingEarning,
                                      BigStomachKingAppearReasonEnum reason) {
  earning = bigStomachKingEarning;
  AudioMgr::instance->PlayEffect(AudioEffectEnum::SPRINKLE_FLOWER, 1);
  adButton->adReason = NameOf(reason);
  adButton->GetObject().SetActive(true);
  RefreshBtnState();
  CountUp(*earningText, earning, "x");
}

// A player who need not watch any advertisement always takes the double payment.
void BigStomachKingDetailWindow::RefreshBtnState() {
  closeBtn->SetActive(!MallSvr::INSTANCE->CheckHadAnyVip());
}

void BigStomachKingDetailWindow::ReceiveAgain() {
  UserSvr::INSTANCE->Earn(earning, CoinIncreaseReasonEnum::FINISH_BIG_STOMACH_KING_ORDER);
  EffectMgr::instance->PlaySomeCoinFlyFx(0, CloseLater());
}

}  // namespace Tamber
